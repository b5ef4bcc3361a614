using SkiaSharp;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Charts;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Utilities;
using Text = Zentoria.Engine.Canvas.Text;

namespace Zentoria.Dictionary.Statistics;

/// <summary>How well the player knows the words of the game, as slices.</summary>
[Requires(typeof(PieChartDataContainer))]
public sealed class JapaneseMasteryGeneralGraphView : Component
{
    static readonly LearningStatus[] slices =
        [LearningStatus.Mastered, LearningStatus.Learning, LearningStatus.Difficult, LearningStatus.ToReviewToday, LearningStatus.New,
            LearningStatus.NotDiscovered];

    [Authored] LearningWordsSaveDataHolder _wordsWithDueDate = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] LearningStatusDataLibrary _library = null!;

    protected override void OnEnabled() => Get<PieChartDataContainer>()!.SetData(GetData(), Array.ConvertAll(slices, x => _library.GetMaterial(x)!));

    /// <summary>Every word counts once, by what matters most about it.</summary>
    public double[] GetData()
    {
        var counts = Array.ConvertAll(slices, x => (double)_wordsWithDueDate.GetElementsCount(x, allowOverlap: false));
        counts[1] = _wordsWithDueDate.Count - counts[0] - counts[2] - counts[3] - counts[4];
        counts[5] = Math.Max(0, _wordDictionary.GetUnlockableWordCount() - _wordsWithDueDate.Count);
        return counts;
    }
}

/// <summary>How the chosen word has grown, or all of them together.</summary>
[Requires(typeof(AxisDataContainer))]
public sealed class WordStatsGraphSetter : Component
{
    const float masteryLineThickness = 5, graphThickness = 5;

    [Authored] SKColor _masteryLineColor = default;
    [Authored] SKColor _progressLineColor = default;
    [Authored] SceneObject _noDataObject = null!;
    [Authored] LearningWordsSaveDataHolder _learningData = null!;
    [Authored] SRSData _srs = null!;
    [Authored] Text _from = null!;
    [Authored] Text _until = null!;
    [Authored] Text _latest = null!;
    [Authored] Text _most = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    Axis Axis => Get<AxisDataContainer>()!.Axis;

    protected override void OnEnabled()
    {
        if (GetInParents<WordListDataContainer>() is { } words) words.SelectedWord.Subscribe(RefreshGraph).AddToEnabled(this);
        else RefreshGraph(null);
    }

    public void RefreshGraph(DictionaryEntry? selectedWord)
    {
        Axis.Clear();
        foreach (var text in new[] { _from, _until, _latest, _most }) text.Value = "";
        if (selectedWord is null) DisplayLineChartForAllWords();
        else if (_learningData.Get(selectedWord.Key) is { } word) DisplayLineChartForWord(word);
        else _noDataObject.Active = true;
    }

    void DisplayLineChartForWord(WordToLearn word)
    {
        _noDataObject.Active = word.IsNew();
        if (word.IsNew()) return;
        var (dates, values) = (new List<DateTime> { word.DiscoveredDate }, new List<double> { 0 });
        // It stays as it is until the next review.
        foreach (var review in word.GetReviewHistory())
        {
            dates.AddRange(review.Date, review.Date);
            values.AddRange(values[^1], review.FloatMasteryLevel);
        }
        Draw(dates, values, word.GetMaxedMasteryPoints(isPrevious: false), _srs.MaxMasteryLevel);
    }

    void DisplayLineChartForAllWords()
    {
        var (dates, values) = _learningData.GetTotalMasteryProgress();
        _noDataObject.Active = dates is null;
        if (dates is null) return;
        // Whole days or months begin before the first word, and end after the last review.
        var (first, last) = (_learningData.GetAll().Min(static x => x.DiscoveredDate), _learningData.GetAll().Max(static x => x.LastReviewedDate));
        Draw(Array.ConvertAll(dates, x => x < first ? first : x > last ? last : x), values!,
            _learningData.GetTotalMasteryPoints(), _learningData.Count * _srs.MaxMasteryLevel);
    }

    /// <param name="grown">What the plants have grown, as it is also counted elsewhere. The line follows every review, down as well.</param>
    void Draw(IReadOnlyList<DateTime> dates, IReadOnlyList<double> values, int grown, int most)
    {
        var today = App.Current.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime;
        Axis.HLine(most, _masteryLineColor, masteryLineThickness, -1, "");
        Axis.LineChart([.. dates, today], [.. values, values[^1]], _progressLineColor, graphThickness, -1, "");
        (_from.Value, _until.Value) = (Day(dates[0]), Day(today));
        (_latest.Value, _most.Value) = (grown.ToCultureString(), most.ToCultureString());
    }

    string Day(DateTime utc) => utc.ToLocalTimeZone().ToLocalizedString(_currentLanguage.Value!, "d");
}

/// <summary>Names the chosen word over its chart, or says that the chart is about all of them.</summary>
public sealed class WordStatsTitleView : Component
{
    [Authored] DictionaryEntryDataContainer _wordTitle = null!;
    [Authored] SceneObject _titleText = null!;

    protected override void OnEnabled() => GetInParents<WordListDataContainer>()!.SelectedWord.Subscribe(word =>
    {
        _wordTitle.Object.Active = word is not null;
        _titleText.Active = word is null;
        if (word is not null) _wordTitle.SetValue(word);
    }).AddToEnabled(this);
}
