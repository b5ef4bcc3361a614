using System.Globalization;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Talks;

namespace Zentoria.Exams.Battles;

/// <summary>Lets talks, and whatever else the story is made of, begin battles and ask how they ended: <c>battle father</c>, <c>won father</c>.</summary>
public sealed class TalkBattles : Component
{
    [Authored] BattleDataList _battles = null!;
    [Authored] BattleSavedDataHolder _won = null!;
    [Authored] LostBattlesSavedDataHolder _lost = null!;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("battle", key => BattleManager.Instance?.StartBattle(BattleCalled(key)));
        StoryConditions.Instance.AnswerFor("won", _won.HasWonBattle);
        StoryConditions.Instance.AnswerFor("battleScore", HasScore);
        StoryConditions.Instance.AnswerFor("allStars", _ => Array.TrueForAll(_battles.Value, x => _won.GetStars(x.Key) == BattleSavedDataHolder.MostStars));
        StoryConditions.Instance.AnswerFor("begunBattle", key => _lost.HasLost(key) && !_won.HasWonBattle(key));
        BattleEvents.Instance.OnBattleFinished.Subscribe(x => OnBattleFinished(x.Battle, x.Won)).AddTo(this);
    }

    void OnBattleFinished(BattleData battle, bool won)
    {
        if (!won) _lost.Add(battle.Key);
        // The story goes on once the screen has closed.
        Later.Frames(1, StoryConditions.Instance.NotifyChange).AddTo(this);
    }

    /// <param name="wanted">A battle and the least score, <c>father 1500</c>.</param>
    bool HasScore(string wanted)
    {
        var words = wanted.Split(' ');
        return _won.GetBattleData(words[0]) is { } battle && battle.BestScore >= int.Parse(words[1], CultureInfo.InvariantCulture);
    }

    BattleData BattleCalled(string key) =>
        _battles.Get(key) ?? throw new ArgumentException($"A talk begins the battle {key}, which does not exist. {_battles.Name} lists those that do.");
}
