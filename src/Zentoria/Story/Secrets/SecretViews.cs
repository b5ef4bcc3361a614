using System.Globalization;
using SkiaSharp;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Secrets;

public sealed class SecretDiscoveredCountView : BasicText
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    protected override void OnEnabled() => SetText(_secretSavedData.Count.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Praises whoever finds a secret.</summary>
public sealed class SecretDiscoveredFeedbackView : Component
{
    [Authored] GameText _messageText = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;
    [Authored] Sprite? _image = null;

    protected override void OnStart() => _secretSavedData.OnSecretDiscovered.Subscribe(_ => Announce()).AddTo(this);

    void Announce() => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(_messageText).SetTextColor(_color).SetSound(_featureUnlockedSound).SetImage(_image).Show();
}

/// <summary>Adds the letters on the lids of the tins, with gaps for those that are still hidden.</summary>
public sealed class TinLidsTextFormatter : TextFormatter
{
    const char gap = '・';

    [Authored] string _lids = "";
    [Authored] SecretDataList _tins = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    public override string ProcessString(string originalString)
    {
        var tin = 0;
        var letters = string.Concat(_lids.Select(x => x == ' ' || _secretSavedData.IsSecretFound(_tins.Value[tin++]) ? x : gap));
        return $"{originalString}<br><br><nobr><size=130%>{letters}</size></nobr>";
    }
}
