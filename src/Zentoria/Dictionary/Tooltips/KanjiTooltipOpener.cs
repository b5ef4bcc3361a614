using System.Globalization;
using System.Text;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Options;

namespace Zentoria.Dictionary.Tooltips;

/// <summary>Explains the kanji of a word over the word's own tooltip.</summary>
public sealed class KanjiTooltipOpener : InTextTooltipOpener
{
    public const string TooltipTag = "KanjiTooltip";

    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] KanjidexDictionary _kanjiDictionary = null!;

    /// <summary>Names and a few words have kanji that nobody learns here.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Get<Text>()!.IsLinkIdle = x => !GameOptions.Instance.WordTooltip.Value || _kanjiDictionary.Get(x) is null;
    }

    protected override void Open(string linkId)
    {
        if (_kanjiDictionary.Get(linkId) is not { } kanji) return;
        // A lesson explains its word before it counts as met.
        var isKnown = _wordSavedData.IsKanjiUnlocked(kanji.Kanji) || GetInParents<TooltipModelContainer>()?.Value is { IsExplained: true };
        Show(Create(TooltipTag)?.SetIsSubTooltip(true).FillTooltipWithKanji(kanji, isKnown));
    }
}

/// <summary>Explains words in lists of words, where a link is the key alone.</summary>
public sealed class DictionaryEntryInTextTooltipOpener : InTextTooltipOpener
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] Optional<string> _tooltipTag = default;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override void Open(string linkId)
    {
        if (_dictionary.Get(linkId) is { } entry) Show(Create(_tooltipTag.Or(""))?.FillTooltipWithEntry(entry, isKnown: true, _furiganaSaveData));
    }
}

/// <summary>Explains kanji in lists of kanji.</summary>
public sealed class KanjiEntryInTextTooltipOpener : InTextTooltipOpener
{
    [Authored] KanjidexDictionary _dictionary = null!;
    [Authored] Optional<string> _tooltipTag = default;

    protected override void Open(string linkId)
    {
        if (_dictionary.Get(linkId) is { } kanji) Show(Create(_tooltipTag.Or(""))?.SetText(kanji.Meaning).SetTitle(kanji.Kanji.ToString()));
    }
}

/// <summary>Explains parts of kanji; a link is the number of the character in hexadecimal.</summary>
public sealed class KanjiRadicalInTextTooltipOpened : InTextTooltipOpener
{
    [Authored] KanjiRadicalDictionary _dictionary = null!;
    [Authored] Optional<string> _tooltipTag = default;

    protected override void Open(string linkId)
    {
        if (!int.TryParse(linkId, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number) || !Rune.IsValid(number)) return;
        if (_dictionary.Get(new Rune(number).ToString()) is { } radical)
            Show(Create(_tooltipTag.Or(""))?.SetTitle($"{radical.Radical} ({radical.Japanese})").SetText(radical.Meaning));
    }
}
