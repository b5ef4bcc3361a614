using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Shows on the bar beside it how far the next scene is.</summary>
[Requires(typeof(IProgressBar))]
public sealed class SceneLoadingProgressBarView : Component
{
    protected override void OnCreated() => SceneLoader.Instance?.LoadingProgress.Subscribe(Get<IProgressBar>()!.SetValue).AddTo(this);
}
