namespace Zentoria.Toolkit.Display;

/// <summary>Covers everything while a place or a slot is loaded.</summary>
[AssetPath("Singletons/LoadingScreen")]
public sealed class LoadingScreen : SingletonFromAsset<LoadingScreen>
{
    [Authored] SceneObject _content = null!;

    public void StartLoading() => Show();

    public void Show() => _content.Active = true;

    public void StopLoading() => Hide();

    public void Hide() => _content.Active = false;

    public bool IsVisible() => _content.ActiveInHierarchy;
}
