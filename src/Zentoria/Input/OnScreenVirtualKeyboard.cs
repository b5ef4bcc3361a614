using Zentoria.Toolkit.Triggers;

namespace Zentoria.Input;

/// <summary>The game's own keyboard for those who play without one.</summary>
[AssetPath("Singletons/OnScreenVirtualKeyboard")]
public sealed class OnScreenVirtualKeyboard : SingletonFromAsset<OnScreenVirtualKeyboard>, IOpenable
{
    readonly Subject<Unit> onAskToClose = new();

    [Authored] SceneObject _content = null!;

    public bool Active => _content.ActiveInHierarchy;

    /// <summary>The keyboard never closes itself: the screen that holds it does.</summary>
    public Observable<Unit> OnAskToClose => onAskToClose;

    public void Show(bool show) => _content.Active = show;

    public void AskToClose() => onAskToClose.OnNext(Unit.Default);
}
