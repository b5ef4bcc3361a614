using System.Globalization;
using System.Text;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Toasts;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Files;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Statistics;

/// <summary>What the player knows of each word, as a table for other programs.</summary>
public static class WordStatsCSVGenerationUtils
{
    const char separator = ';';
    const string dayFormat = "yyyy-MM-dd";

    public static string[] GetWordStatsCSVHeader() =>
        ["word", "altDef", "unlocked", "lastReview", "mastery", "isDifficult", "isMastered", "nReviews", "nMistakes"];

    public static string GenerateWordStatsCSV(LearningWordsSaveDataHolder saveData, JapaneseWordDictionary dictionary)
    {
        var table = new StringBuilder().AppendLine(string.Join(separator, GetWordStatsCSVHeader()));
        foreach (var word in saveData.GetAll())
            if (dictionary.Get(word.Key) is { } entry) table.AppendLine(GenerateWordStatsCSVRow(word, entry));
        return table.ToString();
    }

    public static string GenerateWordStatsCSVRow(WordToLearn wordToLearn, DictionaryEntry entry)
    {
        var answers = wordToLearn.GetAnswers().ToArray();
        var mastery = wordToLearn.GetReviewHistory().LastOrDefault()?.FloatMasteryLevel ?? 0;
        return string.Join(separator, entry.Word.Word, Cell(entry.ShortDefinition?.ToString() ?? entry.Meaning.WithoutBBCode()),
            Day(wordToLearn.DiscoveredDate), answers is [.., var last] ? Day(last.Date) : "",
            $"{mastery:F2}", wordToLearn.IsDifficultWord(), wordToLearn.IsMastered(), answers.Length,
            answers.Count(static x => !x.Success));
    }

    static string Day(DateTime utc) => utc.ToLocalTimeZone().ToString(dayFormat, CultureInfo.InvariantCulture);

    /// <summary>In quotes where it would end the cell otherwise.</summary>
    static string Cell(string text) => text.AsSpan().ContainsAny(separator, '"', '\n') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;
}

/// <summary>Saves the table among the player's documents, or offers it as an e-mail.</summary>
public sealed class PlayerStatsExporterButton : BasicButton
{
    const string exportFolderName = "Zentoria";
    const float messageSec = 2;

    [Authored] LearningWordsSaveDataHolder _learningWordSavedData = null!;
    [Authored] CharacterNameSavedDataHolder _playerNameSavedData = null!;
    [Authored] JapaneseWordDictionary _japaneseDictionary = null!;
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameText _savedText = new();
    [Authored] GameColor _savedColor = null!;

    protected override void ClickAction() => ExportStats();

    public void ExportStats()
    {
        var content = WordStatsCSVGenerationUtils.GenerateWordStatsCSV(_learningWordSavedData, _japaneseDictionary);
        var name = _playerNameSavedData.CharacterName;
        var time = App.Current.Services.Get<TimeProvider>();
        var file = string.Create(CultureInfo.InvariantCulture,
            $"Zentoria_Stats_{FileUtils.SanitizeFileName(name)}_{time.GetLocalNow():yyyy-MM-dd_HH-mm-ss}.csv");
        if (FileUtils.TrySaveFileInDocumentsOfSystem(file, exportFolderName, content, out var path))
        {
            MicroMessageManager.Instance?.Create(_microMessage)
                .SetText(_savedText.Replace("#VALUE", Path.Combine(Path.GetFileName(Path.GetDirectoryName(Path.GetDirectoryName(path)))!, exportFolderName)))
                .SetTextColor(_savedColor.Color).Show(messageSec);
            Utils.RevealInFileBrowser(path);
        }
        else Utils.SendEmail("", $"[Zentoria Stats] Stats of {name} - {time.GetUtcNow():d}", content);
    }
}
