using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Explains the marked words of the text beside it.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public sealed class LocalizationTooltipInTextOpener : Component
{
    const string tooltipTag = "LocalizationTooltip";

    [Authored] GameTextDictionaryVariable _localizationDictionary = null!;
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] float _verticalOffset = 60;

    protected override void OnStart() => Get<TextMeshLinkSelector>()!.OnLinkClicked.Subscribe(x => Open(x.LinkInfo.Id!)).AddTo(this);

    void Open(string id)
    {
        if (!id.StartsWith(TooltipLinkFormatter.LinkPrefix, StringComparison.Ordinal)) return;
        if (_localizationDictionary.GetText(id.Replace(TooltipLinkFormatter.LinkPrefix, "")) is not { } entry) return;
        TooltipManager.Instance?.Create(_tooltip).SetVerticalOffset(_verticalOffset).SetTag(tooltipTag).SetText(entry.GetText()).Show();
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
