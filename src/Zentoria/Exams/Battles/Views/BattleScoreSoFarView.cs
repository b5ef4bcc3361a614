using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Points and stars while they are being won. What an answer brings floats up beside them.</summary>
public sealed class BattleScoreSoFarView : WidgetWithContent
{
    [Authored] Text _score = null!;
    [Authored] ProgressBarView _bar = null!;
    [Authored] Image[] _stars = [];
    [Authored] BattleStarIconData _icons = null!;
    [Authored] Sprite _missed = null!;
    [Authored] Text _gain = null!;
    [Authored] FlaotingAndVanishingAnimator _gainAnimation = null!;

    BattleDataContainer battle = null!;
    int shown;

    protected override void OnStart()
    {
        battle = GetInParents<BattleDataContainer>()!;
        battle.BattleStateProp.Subscribe(OnStateChanged).AddTo(this);
        GetInParents<TestDataContainer>()!.LastAnswer.Changes.Subscribe(_ => OnAnswered()).AddTo(this);
    }

    void OnStateChanged(BattleState state)
    {
        Show(state == BattleState.Test);
        if (state == BattleState.Test) ShowScore(0);
    }

    void OnAnswered()
    {
        var before = shown;
        ShowScore(battle.CurrentTest!.ScoreSoFar);
        if (shown <= before) return;
        _gain.Value = $"+ {(shown - before).ToCultureString()}";
        _gainAnimation.Trigger(null);
    }

    void ShowScore(int score)
    {
        shown = score;
        _score.Value = score.ToCultureString();
        ((IProgressBar)_bar).SetValue(score / (float)BattleScoreUtils.FullScore);
        var stars = BattleScoreUtils.GetStarsNumberFromScore(score);
        for (var i = 0; i < _stars.Length; i++) _stars[i].Sprite = i < stars ? _icons.GetStarSprite() : _missed;
    }
}
