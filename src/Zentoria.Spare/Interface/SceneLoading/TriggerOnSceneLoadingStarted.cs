using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Fires once, when the game begins to load a certain scene.</summary>
public sealed class TriggerOnSceneLoadingStarted : BaseTrigger
{
    [Authored] SceneReferenceHolder _scene = null!;

    protected override void OnStart() =>
        SceneLoader.Instance?.OnSceneLoadingStarted.Where(path => path == _scene.Path).Take(1).Subscribe(_ => Trigger()).AddTo(this);
}
