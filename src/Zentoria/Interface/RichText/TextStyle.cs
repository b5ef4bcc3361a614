namespace Zentoria.Interface.RichText;

/// <summary>The styles that the game's texts use; each has a line of its name in <c>content/text/styles-*.tsv</c>.</summary>
public enum TextStyle
{
    None = 0,
    NotImportant = 1,
    Important = 2,
    Town = 3,
    NPC = 4,
    Quest = 5,
    Feature = 6,
    WordElement = 7,
    Hiragana = 8,
    Katakana = 9,
    Kanji = 10,
    Tooltip = 11,
    Meaning = 12,
    Reading = 13,
    TestElementHighlight = 14,
    SpecialPatrons = 15,
    Conjugation = 16,
}
