using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;

namespace Zentoria.Exams.Battles;

/// <summary>A test with lives: each wrong answer costs one.</summary>
public sealed class BattleTest(IEnumerable<DictionaryEntry> testedEntries, BattleTestConfigData config, TestMaterial material)
    : LanguageTest(JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(config, testedEntries, material), config.RetryPerQuestion), IFailableTest
{
    /// <summary>Of the time that all questions allow, what most people need.</summary>
    const float usualPace = .6f;

    readonly BattleTestConfigData config = config;

    /// <summary>Each answer has its share in what the player will probably reach. Only a mistake takes some away.</summary>
    public int ScoreSoFar { get; private set; }

    /// <summary>No question is left, or no life.</summary>
    public bool IsDecided => AreAllQuestionsAnswered() || GetRemainingAttemptNumber() <= 0;

    public override bool AnswerCurrentQuestion(string? answer)
    {
        var isCorrect = base.AnswerCurrentQuestion(answer);
        // What speed brings beyond three stars comes with the result: one mistake takes it away.
        var score = (int)(GetShareFinished() * Math.Min(GetExpectedScore(), BattleScoreUtils.FullScore));
        ScoreSoFar = isCorrect ? Math.Max(score, ScoreSoFar) : Math.Min(score, ScoreSoFar);
        return isCorrect;
    }

    public override float GetDurationSeconds() => this.config.DurationMultiplier * base.GetDurationSeconds();

    public int GetRemainingAttemptNumber() => this.config.InitLife - GetWrongAnswersCount();

    public int GetTotalAttemptNumber() => this.config.InitLife;

    public bool IsFailed() => GetStars() == 0;

    /// <summary>Nothing before the end, nor without a life left. A long rest before the last answer takes nothing that was won.</summary>
    public int GetScore() =>
        IsFinished && GetRemainingAttemptNumber() > 0 && AreAllQuestionsAnswered()
            ? Math.Max(ScoreSoFar, ComputeFinishedTestScore((float)(TestFinishTime - TestStartTime))) : 0;

    public int GetStars() => BattleScoreUtils.GetStarsNumberFromScore(GetScore());

    public float GetShareFinished() => TotalQuestions == 0 ? 0 : GetUniqueQuestionFinishedCount() / (float)TotalQuestions;

    /// <summary>What somebody reaches who answers the rest at a usual pace, so that no single answer moves it much.</summary>
    public int GetExpectedScore()
    {
        if (IsFinished) return GetScore();
        if (GetShareFinished() == 0 || GetRemainingAttemptNumber() <= 0) return 0;
        var seconds = (float)(App.Current.Time.Time - TestStartTime) + (1 - GetShareFinished()) * usualPace * GetDurationSeconds();
        return BattleScoreUtils.GetScoreFromBattle(seconds, GetDurationSeconds(), TotalQuestions, TotalQuestions, GetWrongAnswersCount());
    }

    public int ComputeFinishedTestScore(float duration) =>
        BattleScoreUtils.GetScoreFromBattle(duration, GetDurationSeconds(), GetUniqueQuestionFinishedCount(), TotalQuestions, GetWrongAnswersCount());
}
