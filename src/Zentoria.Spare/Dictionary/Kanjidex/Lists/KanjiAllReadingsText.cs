namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiAllReadingsText : KanjiText
{
    const string separator = "、";

    protected override bool IsHiddenWhenEmpty => true;

    protected override string GetText(KanjiModel kanji) =>
        string.Join(separator,
            kanji.Readings.OrderBy(static x => x.Type).Select(static x => string.Concat(x.Reading.Where(static y => !char.IsWhiteSpace(y)))));
}
