using Zentoria.Toolkit.Pause;

namespace Zentoria.Interface.Screens;

public sealed class ScreenOpenerOnUnfocus : Component, IScreenOpener
{
    [Authored] UIScreen _screen = null!;

    public void OpenScreen() => _screen.OpenWithReplace();

    protected override void OnEnabled() =>
        ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Quiet(1).Where(static isAway => isAway)
            .Subscribe(_ => OpenScreen()).AddToEnabled(this);
}
