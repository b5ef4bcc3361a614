using System.Globalization;
using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Game.Stamps;

/// <summary>Shows every new stamp for a moment.</summary>
public sealed class HankoUnlockFeedbackView : Component
{
    const string translationKey = "Hanko/Unlock";

    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] HankoSavedDataHolder _savedData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;

    protected override void OnStart() => _savedData.OnHankoUnlocked.Subscribe(Announce).AddTo(this);

    void Announce(HankoData hanko) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(new LocalizedString(translationKey).ToString()).SetTextColor(_color).SetImage(hanko.Image).SetSound(_featureUnlockedSound).Show();
}

public sealed class HankoUnlockedCountTextView : BasicText
{
    [Authored] HankoSavedDataHolder _savedData = null!;

    protected override void OnEnabled() => SetText(_savedData.Count.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Shows one stamp of the book, or its empty room.</summary>
public sealed class HankoUnlockedDisplayView : Component
{
    [Authored] HankoData _hanko = null!;
    [Authored] HankoSavedDataHolder _hankoSavedData = null!;
    [Authored] SceneObject _lockedObject = null!;
    [Authored] Image _hankoImage = null!;

    protected override void OnEnabled() => RefreshView(_hanko);

    public void RefreshView(HankoData hanko)
    {
        var isUnlocked = _hankoSavedData.IsUnlocked(hanko);
        _lockedObject.Active = !isUnlocked;
        _hankoImage.Sprite = hanko.Image;
        _hankoImage.Enabled = isUnlocked;
        // Pressed, a stamp tells of its place. One that is still to be found would give that away.
        if (Get<Button>() is { } button) button.Interactable = isUnlocked;
    }
}

public sealed class HankoTooltipOpenerButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] HankoData _hanko = null!;

    protected override void ClickAction() => TooltipManager.Instance!.Create(_tooltip).SetText(_hanko.Description).Show();
}
