using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Summary;

/// <summary>The result that a test screen leaves to the summary.</summary>
public sealed class LanguageTestResultVariable : ReactiveVariable<LanguageTestResult?>;

/// <summary>Puts the summary in place of the test when a result is there. Who stops before the first answer has nothing to look at.</summary>
[Requires(typeof(TestDataContainer)), Requires(typeof(UIScreenDisplayer))]
public sealed class TestSummaryPanelOpener : Component
{
    [Authored] UIScreen _testSummaryScreen = null!;
    [Authored] LanguageTestResultVariable _resultVariable = null!;

    protected override void OnStart() => Get<TestDataContainer>()!.TestResult.Changes.Subscribe(x => OpenTestSummary(x!)).AddTo(this);

    public void OpenTestSummary(LanguageTestResult result)
    {
        _resultVariable.SetValue(result);
        if (result.AnsweredQuestions > 0) _testSummaryScreen.OpenWithReplace();
        else Get<UIScreenDisplayer>()!.Screen.Close();
    }
}

/// <summary>What the views of the summary show.</summary>
[Requires(typeof(WordListDataContainer))]
public sealed class TestSummaryDataContainer : Component
{
    readonly ObservableValue<LanguageTestResult?> testResult = new();

    public ReadOnlyValue<LanguageTestResult?> TestResult => testResult;
    public DictionaryEntry[] AnsweredWords => [.. testResult.Value?.MistakesFirst.OfType<DictionaryEntry>() ?? []];

    public void SetResult(LanguageTestResult result)
    {
        testResult.SetValue(result);
        Get<WordListDataContainer>()!.SetWordList(AnsweredWords);
    }
}

[Requires(typeof(TestSummaryDataContainer))]
public sealed class TestSummaryDataSetterFromVariable : Component
{
    [Authored] LanguageTestResultVariable _resultVariable = null!;

    protected override void OnStart()
    {
        var data = Get<TestSummaryDataContainer>()!;
        _resultVariable.Property.Where(static x => x is not null).Subscribe(x => data.SetResult(x!)).AddTo(this);
    }
}
