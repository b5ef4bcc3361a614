using Zentoria.Interface.Popups;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Lessons.Views;

/// <summary>Whoever comes to learn words with the voices off is offered, once, to play without hearing.</summary>
public sealed class PlayWithoutHearingOffer : Component
{
    [Authored] PopupBlueprint _popup = null!;
    [Authored] GameText _offer = new();
    [Authored] GameText _accept = new();
    [Authored] GameText _decline = new();

    static bool AreVoicesOff => AudioOptions.Instance.Mute.Value || AudioOptions.Instance.VoiceVolume.Value == 0;

    protected override void OnEnabled()
    {
        var options = AccessibilityOptions.Instance;
        if (!AreVoicesOff || options.HearingImpairedMode.Value || options.WasHearingImpairedModeOffered.Value) return;
        options.WasHearingImpairedModeOffered.Value = true;
        PopupManager.Instance!.Create(_popup)
            .SetDescription(_offer)
            .SetConfirmationButtonText(_accept)
            .SetConfirmAction(() => options.HearingImpairedMode.Value = true)
            .SetCancelButtonText(_decline)
            .Show();
    }
}
