using Zentoria.Save.Holders;

namespace Zentoria.Exams.Focus;

/// <summary>Finished focus tests: conjugation, grammar, kanji, vocabulary.</summary>
public sealed class SerializableFocusTestSavedData
{
    public int C;
    public int G;
    public int K;
    public int V;
}

public sealed class FocusTestSavedDataHolder : JsonBasedSaveData<SerializableFocusTestSavedData>
{
    readonly Subject<LanguageTest> onFocusTestDone = new();
    int grammarCount;
    int conjugationCount;
    int kanjiCount;
    int vocabularyCount;

    public int TotalFocusTestCount => grammarCount + conjugationCount + kanjiCount + vocabularyCount;
    public Observable<LanguageTest> OnFocusTestDone => onFocusTestDone;

    public void FocusTestCompleted(LanguageTest languageTest)
    {
        switch (languageTest)
        {
            case FocusGrammarTest: grammarCount++; break;
            case FocusConjugationTest: conjugationCount++; break;
            case FocusKanjiTest: kanjiCount++; break;
            case FocusVocabularyTest: vocabularyCount++; break;
            default: return;
        }
        onFocusTestDone.OnNext(languageTest);
        Save();
    }

    protected override void ClearContent() => grammarCount = conjugationCount = kanjiCount = vocabularyCount = 0;

    protected override void Load(SerializableFocusTestSavedData record) =>
        (conjugationCount, grammarCount, kanjiCount, vocabularyCount) = (record.C, record.G, record.K, record.V);

    protected override SerializableFocusTestSavedData ToSerializableData() =>
        new() { C = conjugationCount, G = grammarCount, K = kanjiCount, V = vocabularyCount };
}

/// <summary>Counts the focus tests of the screen it is on.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class FocusTestCountSaver : Component
{
    [Authored] FocusTestSavedDataHolder _focusTestSavedData = null!;

    protected override void OnStart() => Get<TestDataContainer>()!.OnTestFinished.Subscribe(_focusTestSavedData.FocusTestCompleted).AddTo(this);
}
