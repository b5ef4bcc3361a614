using Zentoria.Dictionary.Sentences;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>What the lessons on one topic say, and which sentences they show: one row a lesson.</summary>
public sealed class LessonTopicTable : DataAsset
{
    const string sentencesColumn = "Sentences";

    [Authored] string _table = "";
    [Authored] GameTextDictionaryVariable _titles = null!;
    [Authored] GameTextDictionaryVariable _pages = null!;
    [Authored] TextFormatter? _pageFormatter = null;
    [Authored] ExempleSentencesDictionary _sentences = null!;

    TextTable? rows;

    public ExempleSentencesDictionary Sentences => _sentences;

    TextTable Rows => rows ??= TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, "tables", _table + ".tsv"));

    public GameText GetTitle(string key) => new(key, _titles);

    public GameText GetPage(string key) => new(key, _pages, _pageFormatter);

    /// <summary>Fails for a lesson without a row.</summary>
    public string[] GetSentenceKeys(string key) =>
        Rows.Cell(key, sentencesColumn).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>One translated column of the table as texts.</summary>
public sealed class LessonTopicTextData : CSVLocalizedDictionaryData
{
    const int silent = 0;

    protected override object GenerateDictionaryEntry(string key, string row) =>
        new LocalizedEntry(key, GetLocalizedContent(LocalizationData.TranslationHeaderKey, SplitContent(row)), silent);
}
