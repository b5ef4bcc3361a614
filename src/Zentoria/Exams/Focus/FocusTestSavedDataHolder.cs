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
    readonly Subject<LanguageTest> _onFocusTestDone = new();
    int _grammarCount;
    int _conjugationCount;
    int _kanjiCount;
    int _vocabularyCount;

    public int TotalFocusTestCount => _grammarCount + _conjugationCount + _kanjiCount + _vocabularyCount;
    public Observable<LanguageTest> OnFocusTestDone => _onFocusTestDone;

    public void FocusTestCompleted(LanguageTest languageTest)
    {
        switch (languageTest)
        {
            case FocusGrammarTest: _grammarCount++; break;
            case FocusConjugationTest: _conjugationCount++; break;
            case FocusKanjiTest: _kanjiCount++; break;
            case FocusVocabularyTest: _vocabularyCount++; break;
            default: return;
        }
        _onFocusTestDone.OnNext(languageTest);
        Save();
    }

    protected override void ClearContent() => _grammarCount = _conjugationCount = _kanjiCount = _vocabularyCount = 0;

    protected override void Load(SerializableFocusTestSavedData record) =>
        (_conjugationCount, _grammarCount, _kanjiCount, _vocabularyCount) = (record.C, record.G, record.K, record.V);

    protected override SerializableFocusTestSavedData ToSerializableData() => new() { C = _conjugationCount, G = _grammarCount, K = _kanjiCount, V = _vocabularyCount };
}

/// <summary>Counts the focus tests of the screen it is on.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class FocusTestCountSaver : Component
{
    [Authored] FocusTestSavedDataHolder _focusTestSavedData = null!;

    protected override void OnStart() => Get<TestDataContainer>()!.OnTestFinished.Subscribe(_focusTestSavedData.FocusTestCompleted).AddTo(this);
}
