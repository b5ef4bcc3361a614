using Zentoria.Engine.Canvas.Looks;
using Zentoria.Exams.Questions;

namespace Zentoria.Exams.Battles;

/// <summary>What a battle asks, and how hard it is.</summary>
public sealed class BattleTestConfigData : DataAsset, IJapaneseTestConfig
{
    [Authored] Material? _backgroundMaterial = null;
    [Authored] int _wordsMaxTestedNumber = 30;
    [Authored] int _initialLifeNumber = 3;
    /// <summary>Of the time that the questions are expected to take.</summary>
    [Authored] float _durationMultiplier = 2;
    /// <summary>The share of words that come from around the place of the battle.</summary>
    [Authored] float _wordsFromPrefecturePrc = 0.33f;
    [Authored] int _maxParasiteBlocksInSentenceQuestions = 2;
    [Authored] bool _allowGrammar = true;
    [Authored] bool _onlyKanji = false;
    [Authored] bool _onlyConjugation = false;
    [Authored] TestQuestionType _questionTypes = 0;

    TestQuestionType[]? questionTypesArray;

    public int WordMaxTestedNumber => _wordsMaxTestedNumber;
    public int InitLife => _initialLifeNumber;
    public float DurationMultiplier => _durationMultiplier;
    public Material? BackgroundMaterial => _backgroundMaterial;
    public bool AllowGrammar => _allowGrammar;
    public bool OnlyKanji => _onlyKanji;
    public bool OnlyConjugation => _onlyConjugation;
    public int WordsFromCurrentPrefectureCount => (int)MathF.Round(_wordsFromPrefecturePrc * _wordsMaxTestedNumber, MidpointRounding.ToEven);
    public TestQuestionType[] AllowedQuestions => questionTypesArray ??= [.. Enum.GetValues<TestQuestionType>().Where(x => _questionTypes.HasFlag(x))];
    public int MaxParasiteBlockInSentence => _maxParasiteBlocksInSentenceQuestions;
    public int RetryPerQuestion => 0;
}
