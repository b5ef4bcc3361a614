using Zentoria.Engine.Content;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Japanese;

/// <summary>Every word the game teaches.</summary>
static class WordTable
{
    public static IReadOnlyList<JapaneseWord> Words { get; } = Load();

    static List<JapaneseWord> Load()
    {
        var table = TextTable.Load(Path.Combine(ContentFolder.Find(), "tables", "words.tsv"));
        return table.Keys.Select(key => new JapaneseWord(table.Cell(key, "Word"), table.Cell(key, "Furigana"), table.Cell(key, "Furigana2"))).ToList();
    }
}
