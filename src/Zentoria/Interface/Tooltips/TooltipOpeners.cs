using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Explains the marked words of the text beside it.</summary>
public sealed class LocalizationTooltipInTextOpener : InTextTooltipOpener
{
    const string tooltipTag = "LocalizationTooltip";

    [Authored] GameTextDictionaryVariable _localizationDictionary = null!;

    protected override void Open(string linkId)
    {
        if (!linkId.StartsWith(TooltipLinkFormatter.LinkPrefix, StringComparison.Ordinal)) return;
        if (_localizationDictionary.GetText(linkId.Replace(TooltipLinkFormatter.LinkPrefix, "")) is { } entry)
            Show(Create(tooltipTag)?.SetText(entry.GetText()));
    }
}

public sealed class GameTextTooltipOpenerButton : BasicButton
{
    const string defaultTooltipTag = "TextTooltipButton";

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] GameText _text = new();
    [Authored] Optional<string> _tooltipTag = default;
    [Authored] Optional<int> _overrideOffset = default;

    protected override void ClickAction() => TooltipManager.Instance?.Create(_tooltip)
        .SetText(_text)
        .SetVerticalOffset(_overrideOffset.TryGet(out var offset) ? offset : Object.Rect().Height)
        .SetTag(_tooltipTag.Or(defaultTooltipTag))
        .Show();
}

/// <summary>Reports which explanations players ask for.</summary>
public sealed class TooltipLogger : Component
{
    protected override void OnStart() =>
        TooltipManager.Instance?.TooltipOpenedObservable.Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent("Tooltip", x.Tag)).AddTo(this);
}
