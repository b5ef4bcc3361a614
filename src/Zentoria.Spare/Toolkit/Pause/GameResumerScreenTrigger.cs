/*
 * Shows the resume screen when the player comes back after the game lost focus or was paused.
 */
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Pause;

public sealed class GameResumerScreenTrigger : Component
{
    [Authored] bool _onlyOnMobile = true;

    bool needToShow;

    protected override void OnStart()
    {
        if (_onlyOnMobile && !Utils.IsMobilePlateform(true)) return;
        ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Subscribe(left =>
        {
            // A return counts only after a departure, so a first notification of false shows
            // nothing. The option is read at each return.
            if (!left && needToShow && !GameResumerScreenOptions.Instance.Disabled.Value) GameResumerScreen.Instance?.Show();
            needToShow = left;
        }).AddTo(this);
    }
}
