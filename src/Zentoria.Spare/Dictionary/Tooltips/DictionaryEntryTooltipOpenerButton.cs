using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Dictionary.Tooltips;

/// <summary>Explains the word of the container above.</summary>
public sealed class DictionaryEntryTooltipOpenerButton : BasicButton
{
    public const string DefaultTooltipTag = "DictionaryEntryTooltipButton";

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] Optional<string> _tooltipTag = default;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    DictionaryEntryDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<DictionaryEntryDataContainer>()!;

    protected override void ClickAction()
    {
        if (data.Value is not { } entry) return;
        TooltipManager.Instance?.Create(_tooltip).FillTooltipWithEntry(entry, isKnown: true, _furiganaSaveData)
            .SetVerticalOffset(Object.Rect().Height).SetTag(_tooltipTag.Or(DefaultTooltipTag)).Show();
    }
}
