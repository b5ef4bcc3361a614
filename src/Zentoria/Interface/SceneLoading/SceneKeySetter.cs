using Zentoria.Toolkit.Analytics;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Tells the analytics platform where the player is.</summary>
public sealed class SceneKeySetter : Component
{
    protected override void OnStart() => SceneLoader.Instance?.OnSceneLoaded
        .Subscribe(static path => AnalyticsManager.CurrentPlatform.SetCustomKey("Scene", Path.GetFileNameWithoutExtension(path))).AddTo(this);
}
