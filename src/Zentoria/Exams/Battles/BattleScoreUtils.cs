namespace Zentoria.Exams.Battles;

public static class BattleScoreUtils
{
    public const int FullScore = 1500;
    const int oneStar = 750, twoStars = 1125;
    const float slowScore = 825;

    /// <summary>Fast players earn more, mistakes set a limit, and who fails half of the questions earns nothing.</summary>
    public static int GetScoreFromBattle(float testDuration, float testStandardDuration, int questionsFinished, int totalQuestions, int mistakes)
    {
        var ratio = (questionsFinished - mistakes) / (float)totalQuestions;
        if (!(ratio > 0.5f)) return 0;
        var pace = testStandardDuration / testDuration * ratio * 0.5f;
        var limit = mistakes switch { >= 2 => 0.65f, 1 => 0.9f, _ => float.MaxValue };
        var score = pace < 0.55f ? slowScore : Math.Min(pace, limit) * FullScore;
        return (int)Math.Round((double)score, MidpointRounding.ToEven);
    }

    public static int GetStarsNumberFromScore(int score) => score switch
    {
        >= FullScore => 3,
        >= twoStars => 2,
        >= oneStar => 1,
        _ => 0,
    };
}
