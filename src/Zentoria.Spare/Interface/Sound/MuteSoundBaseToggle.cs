using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Toggles;

namespace Zentoria.Interface.Sound;

/// <summary>Switches a sound; its speaker and its colour tell whether it is on.</summary>
public abstract class MuteSoundBaseToggle : ReactiveToggle
{
    [Authored] Image _speakerImage = null!;
    [Authored] Sprite? _muteSprite = null;
    [Authored] Sprite? _notMuteSprite = null;
    [Authored] GameColor _muteColor = null!;
    [Authored] GameColor _notMuteColor = null!;
    [Authored] GameColorApplier _backgroundColorApplier = null!;

    protected abstract void EnableSound(bool isEnable);

    public void RefreshView()
    {
        var isOn = EnableProperty.Value;
        _speakerImage.Sprite = isOn ? _notMuteSprite : _muteSprite;
        _backgroundColorApplier.OverrideColor(isOn ? _notMuteColor : _muteColor);
    }

    protected override void SetEnabled(bool isEnabled)
    {
        EnableSound(isEnabled);
        RefreshView();
    }

    protected override void OnStart() => RefreshView();
}
