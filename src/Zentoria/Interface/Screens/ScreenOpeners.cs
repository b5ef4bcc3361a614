using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Screens;

public interface IScreenOpener
{
    void OpenScreen();
}

public sealed class ScreenOpener : TriggerableAction, IScreenOpener
{
    [Authored] UIScreen _screen = null!;
    [Authored] bool _replace = false;

    public override void Trigger(SceneObject? source) => OpenScreen();

    public void OpenScreen() => _screen.Open(_replace);
}

/// <summary>Opens a screen by clicking its button, so that whoever waits for the button also hears of its key.</summary>
public sealed class ScreenOpenerByButton : Component, IScreenOpener
{
    [Authored] Button _button = null!;

    public void OpenScreen() => _button.Click();
}

/// <summary>Opens a screen when it is enabled, and can close it again when it is disabled.</summary>
public sealed class ScreenOpenerOnEnable : Component, IScreenOpener
{
    [Authored] UIScreen _screen = null!;
    [Authored] bool _closeOnDisable = false;

    public void OpenScreen() => _screen.Open();

    protected override void OnEnabled() => OpenScreen();

    protected override void OnDisabled()
    {
        if (_closeOnDisable) _screen.Close();
    }
}

public sealed class OpenScreenButton : BasicButton, IScreenOpener
{
    [Authored] UIScreen _screen = null!;
    [Authored] bool _replace = false;
    [Authored] bool _delayFrame = false;
    /// <summary>What stands in the world may be seen while somebody speaks, but leads nowhere then.</summary>
    [Authored] UIScreenStack? _onlyWhileEmpty = null;

    public void OpenScreen()
    {
        if (_onlyWhileEmpty is null or { IsEmpty: true }) _screen.Open(_replace);
    }

    protected override void ClickAction() => Later.Frames(_delayFrame ? 1 : 0, OpenScreen).AddTo(this);
}

static class ScreenOpening
{
    public static void Open(this UIScreen screen, bool replace)
    {
        if (replace) screen.OpenWithReplace();
        else screen.Open();
    }
}
