using Zentoria.Input;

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
