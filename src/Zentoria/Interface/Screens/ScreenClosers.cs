using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Interface.Screens;

/// <summary>Closes the screen that it stands on.</summary>
public sealed class CloseThisScreenButton : BasicButton
{
    UIScreen screen = null!;

    protected override void OnCreated() => screen = this.ClosestScreen();

    protected override void ClickAction() => screen.Close();
}

public sealed class CloseAllScreenButton : BasicButton
{
    [Authored] UIScreenStack _stack = null!;

    protected override void ClickAction() => _stack.CloseAll();
}

/// <summary>Closes what lies above a screen.</summary>
public sealed class CloseAllScreenUntilButton : BasicButton
{
    [Authored] UIScreen _screen = null!;

    protected override void ClickAction() => _screen.CloseAllScreenUntilMe();
}

public sealed class OnScreenVirtualKeyboardScreenCloser : Component
{
    [Authored] UIScreen _keyboardScreen = null!;

    protected override void OnStart() =>
        GetInParents<OnScreenVirtualKeyboard>()!.OnAskToClose.Subscribe(_ => _keyboardScreen.Close()).AddTo(this);
}

public static class ClosestScreenExtensions
{
    /// <summary>The screen that a component stands on.</summary>
    public static UIScreen ClosestScreen(this Component component) => component.GetInParents<UIScreenDisplayer>()?.Screen
        ?? throw new InvalidOperationException(
            $"{component.Object.HierarchyName}: {component.GetType().Name} belongs to a screen, but no UIScreenDisplayer stands above it.");
}
