using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;

namespace Zentoria.Exams.Battles;

/// <summary>Prepares a new test whenever a battle starts, also for another try.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class BattleTestGenerator : Component
{
    [Authored] WordsSavedDataHolder _savedWords = null!;
    [Authored] LearningWordsSaveDataHolder? _wordsDueDate = null;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated() => testData = Get<TestDataContainer>()!;

    protected override void OnStart()
    {
        var battle = GetInParents<BattleDataContainer>()!;
        battle.BattleStateProp.Where(static x => x == BattleState.Started).Subscribe(_ => PrepareAndSetWordsForBattle(battle.BattleData!)).AddTo(this);
    }

    public void PrepareAndSetWordsForBattle(BattleData battleData)
    {
        var (prefecture, maxGroup) = (battleData.Prefecture, battleData.GroupMax);
        var forms = _conjugationSavedData.GetUnlockedFormsForTest();
        var words = BattleTestGenerationUtils.GetWordsForBattle(battleData, _wordDictionary, forms, _wordsDueDate);
        // Words that no lesson teaches would give wrong choices away, or frighten.
        var choices = _wordDictionary.GetWordsUpToPrefecture(prefecture, maxGroup, includeProperNoun: false)
            .Where(x => x.IsElligibleForTest(prefecture, maxGroup) && !DictionaryEntry.IsBonus(x.Key)).ToArray();
        var material = new TestMaterial(
            choices,
            _savedWords.GetKanjiDictionaryUpToPrefectureAndGroup(prefecture, maxGroup),
            _exempleSentences.GetUnlockedExempleSentences(prefecture, maxGroup),
            _savedWords.GetCharKanaUpToPrefectureAndGroup(prefecture, maxGroup),
            _dictionaries, forms);
        testData.SetTest(new BattleTest(words, battleData.TestConfig, material));
    }
}
