using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;

namespace Zentoria.Exams.Battles;

/// <summary>A test with lives: each wrong answer costs one.</summary>
public sealed class BattleTest(IEnumerable<DictionaryEntry> testedEntries, BattleTestConfigData config, TestMaterial material)
    : LanguageTest(JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(config, testedEntries, material), config.RetryPerQuestion), IFailableTest
{
    readonly BattleTestConfigData _config = config;

    public override float GetDurationSeconds() => _config.DurationMultiplier * base.GetDurationSeconds();

    public int GetRemainingAttemptNumber() => _config.InitLife - GetWrongAnswersCount();

    public int GetTotalAttemptNumber() => _config.InitLife;

    public bool IsFailed() => GetStars() == 0;

    /// <summary>Nothing before the end, nor without a life left.</summary>
    public int GetScore() =>
        IsFinished && GetRemainingAttemptNumber() > 0 && AreAllQuestionsAnswered() ? ComputeFinishedTestScore((float)(TestFinishTime - TestStartTime)) : 0;

    public int GetStars() => BattleScoreUtils.GetStarsNumberFromScore(GetScore());

    /// <summary>The share that the answers so far have in the score of somebody who goes on like this.</summary>
    public int GetScoreSoFar()
    {
        if (IsFinished) return GetScore();
        var share = GetUniqueQuestionFinishedCount() / (float)TotalQuestions;
        if (!(share > 0) || GetRemainingAttemptNumber() <= 0) return 0;
        var seconds = (float)(App.Current.Time.Time - TestStartTime) / share;
        return (int)(share * BattleScoreUtils.GetScoreFromBattle(seconds, GetDurationSeconds(), TotalQuestions, TotalQuestions, GetWrongAnswersCount()));
    }

    public int ComputeFinishedTestScore(float duration) =>
        BattleScoreUtils.GetScoreFromBattle(duration, GetDurationSeconds(), GetUniqueQuestionFinishedCount(), TotalQuestions, GetWrongAnswersCount());
}
