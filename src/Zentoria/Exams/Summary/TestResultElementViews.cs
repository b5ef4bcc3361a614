using SkiaSharp;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Exams.Summary;

/// <summary>Shows beside a word whether it was known: a shape and a colour.</summary>
[Requires(typeof(Image))]
public class TestResultElementAnswerIndicatorView : Component
{
    [Authored] GameColor _rightColor = null!;
    [Authored] GameColor _wrongColor = null!;
    [Authored] Sprite _right = null!;
    [Authored] Sprite _wrong = null!;

    protected override void OnCreated() =>
        GetInParents<DictionaryEntryDataContainer>()!.Property.Where(static x => x is not null).Subscribe(x => RefreshView(x!)).AddTo(this);

    public virtual LanguageTestResult? GetTestResult() => GetInParents<TestDataContainer>()!.TestResult.Value;

    public bool IsWrong(DictionaryEntry entry) => GetTestResult()?.MadeMistakeOn(entry) ?? false;

    public SKColor GetColor(DictionaryEntry entry) => (IsWrong(entry) ? _wrongColor : _rightColor).Color;

    public void RefreshView(DictionaryEntry entry)
    {
        var image = Get<Image>()!;
        image.Color = GetColor(entry);
        image.Sprite = IsWrong(entry) ? _wrong : _right;
    }
}

/// <summary>What a word means and, struck out, what the player took it for.</summary>
public class TestResultMeaningTextView : BasicText
{
    protected override void OnStart() =>
        GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : GetText(x))).AddTo(this);

    public virtual LanguageTestResult? GetTestResult() => GetInParents<TestDataContainer>()!.TestResult.Value;

    string GetText(DictionaryEntry word) => GetTestResult()?.MistakenFor(word) is { Length: > 0 } answer ? $"{word.Meaning}<br><s>{answer}</s>" : word.Meaning;
}

/// <summary>How much better the player knows the words of a test than before it.</summary>
public class TestResultMasteryPointsEarntTextView : BasicText
{
    const string localizationKey = "Screen/Book/TestSummary/MasteryPointsEarnt";

    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] bool _onlyNumber = false;
    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnStart() => GetLanguageTestResultProperty().Subscribe(x => SetText(GetText(x))).AddTo(this);

    public virtual Observable<LanguageTestResult?> GetLanguageTestResultProperty() => GetInParents<TestDataContainer>()!.TestResult;

    public int GetNewMasteryPointsEarnt(LanguageTestResult? result) => result?.AnsweredTopics.OfType<DictionaryEntry>()
        .Select(x => _wordsDueDate.Get(x.Key)).OfType<WordToLearn>().Where(static x => x.RecentlyEarntMasteryPoint())
        .Sum(static x => x.GetMaxedMasteryPoints(isPrevious: false) - x.GetMaxedMasteryPoints(isPrevious: true)) ?? 0;

    public string GetText(LanguageTestResult? result)
    {
        var points = GetNewMasteryPointsEarnt(result);
        if (points == 0) return "";
        if (_onlyNumber) return $"+{points}";
        return _texts.GetText(localizationKey)?.GetText().Replace("#VALUE", $"{points}") ?? "";
    }
}
