using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Feels with the battle: jumps for joy after a hit, is taken aback by one of the other side.</summary>
[Requires(typeof(FigureImage))]
public sealed class BattleFigureView : Component
{
    const float hopHeight = 56, hopSeconds = 0.13f;
    const float recoil = 36, recoilSeconds = 0.07f, returnSeconds = 0.25f;
    const int hopsOfWinner = 3;

    [Authored] bool _isOpponent = false;

    RectTransform rect = null!;
    Vector2 seat;

    protected override void OnStart()
    {
        rect = Object.Rect();
        seat = rect.AnchoredPosition;
        var battle = GetInParents<BattleDataContainer>()!;
        var test = GetInParents<TestDataContainer>()!;
        battle.BattleStateProp.Subscribe(x => OnStateChanged(x, battle.HasWon != _isOpponent)).AddTo(this);
        test.CurrentQuestion.Changes.Subscribe(_ => Feel(PersonExpression.Calm)).AddTo(this);
        test.LastAnswer.Changes.Subscribe(x => React(x!.IsCorrect != _isOpponent, hops: 1)).AddTo(this);
    }

    void OnStateChanged(BattleState state, bool hasWon)
    {
        if (state == BattleState.EndDialogue) React(hasWon, hopsOfWinner);
        else Feel(PersonExpression.Calm);
    }

    void React(bool isGood, int hops)
    {
        Feel(isGood ? PersonExpression.Happy : _isOpponent ? PersonExpression.Surprised : PersonExpression.Sad);
        if (AccessibilityOptions.Instance.ScreenShakeDisabled.Value) return;
        TweenRunner.Current.KillAll(this);
        rect.AnchoredPosition = seat;
        var moves = TweenRunner.Current.Sequence().WithTarget(this);
        if (isGood)
            for (var i = 0; i < hops; i++)
                moves.Append(MoveTo(new Vector2(0, hopHeight), hopSeconds, Ease.OutQuad)).Append(MoveTo(default, hopSeconds, Ease.InQuad));
        else moves.Append(MoveTo(new Vector2(_isOpponent ? recoil : -recoil, 0), recoilSeconds, Ease.OutQuad))
            .Append(MoveTo(default, returnSeconds, Ease.InOutSine));
    }

    void Feel(PersonExpression expression) => Get<FigureImage>()!.Expression = expression;

    Tween MoveTo(Vector2 beside, float seconds, Ease ease) =>
        TweenRunner.Current.To(rect, static x => x.AnchoredPosition, static (x, p) => x.AnchoredPosition = p, seat + beside, seconds).WithEase(ease);
}
