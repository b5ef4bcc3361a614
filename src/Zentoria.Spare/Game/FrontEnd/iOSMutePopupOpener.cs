using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.FrontEnd;

/// <summary>Tells the player that the phone is silent, as soon as it is.</summary>
public sealed class iOSMutePopupOpener : Component
{
    [Authored] PopupBlueprint _popup = null!;

    /// <summary>What knows the switch at the side of the phone.</summary>
    public interface ISwitch
    {
        ReadOnlyValue<bool> IsMuted { get; }
    }

    static bool ShouldCheck => Utils.IsIOS(true) && iOSMutePreference.IsWanted;

    protected override void OnCreated()
    {
        if (!ShouldCheck) Destroy();
    }

    protected override void OnStart() => Get<ISwitch>()?.IsMuted.Where(static x => x).Take(1).Subscribe(_ => Show()).AddTo(this);

    void Show() => PopupManager.Instance!.Create(_popup)
        .SetConfirmationButtonText(new LocalizedString("Basic/DontShowAgain"))
        .SetCancelButtonText(new LocalizedString("Basic/Ok"))
        .SetDescription(new LocalizedString("iOS/SilentMode"))
        .SetConfirmAction(static () => iOSMutePreference.SetCheckPreference(false))
        .Show();
}
