using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Opens a scene beside the present one, without any cover.</summary>
public sealed class AdditionalSceneOpener : TriggerableAction
{
    [Authored] SceneReferenceHolder _scene = null!;
    [Authored] bool _asynchrone = false;

    public override void Trigger(SceneObject? source)
    {
        if (App.Current.Scenes.IsLoaded(_scene.Path)) return;
        if (_asynchrone) App.Current.Scenes.Load(_scene.Path, SceneLoadMode.Additive);
        else App.Current.Scenes.LoadNow(_scene.Path);
    }
}
