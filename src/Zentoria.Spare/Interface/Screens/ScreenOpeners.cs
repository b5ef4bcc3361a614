using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Interface.Screens;

/// <summary>Opens the screen made for the first device that is there.</summary>
public sealed class ScreenOpenerOnEnableAccordingToController : Component
{
    [Authored] CoupleScreenController[] _candidates = [];
    [Authored] UIScreen _defaultScreen = null!;
    [Authored] bool _openWithReplace = false;

    protected override void OnEnabled()
    {
        var found = _candidates.FirstOrDefault(static x => InputUtils.IsNativeControllerEnabled(x.Controller));
        (found?.Screen ?? _defaultScreen).Open(_openWithReplace);
    }
}

public sealed record CoupleScreenController(UIScreen Screen, NativeControllers Controller);

public sealed class ScreenOpenerOnUnfocus : Component, IScreenOpener
{
    [Authored] UIScreen _screen = null!;

    public void OpenScreen() => _screen.OpenWithReplace();

    protected override void OnEnabled() =>
        ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Quiet(1).Where(static isAway => isAway)
            .Subscribe(_ => OpenScreen()).AddToEnabled(this);
}

public sealed class MultipleScreensButton : Component, IScreenOpener
{
    [Authored] UIScreen[] _screens = [];

    public void OpenScreen()
    {
        foreach (var screen in _screens) screen.Open();
    }
}

public sealed class OpenMultipleScreensButton : BasicButton, IScreenOpener
{
    [Authored] UIScreen[] _screens = [];

    public void OpenScreen()
    {
        foreach (var screen in _screens) screen.Open();
    }

    protected override void ClickAction() => OpenScreen();
}
