using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Pools;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>Lets a copy of a moved block fly from one row to the other.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class AnswerByBlockMoveAnimationView : Component
{
    const Ease fadeEase = Ease.InExpo;
    const float animationDuration = .35f;
    const Ease animationEase = Ease.InCubic;

    [Authored] SceneObject _resultPanel = null!;
    [Authored] SceneObject _pendingPanel = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;

    AnswerByBlocksDataContainer data = null!;
    TemplateBasedPoolHandler pool = null!;

    protected override void OnCreated() => (data, pool) = (GetInParents<AnswerByBlocksDataContainer>()!, Get<TemplateBasedPoolHandler>()!);

    protected override void OnEnabled() => data.OnBlockMoved.Where(static x => x.HasOriginAndDestination).Subscribe(Animate).AddToEnabled(this);

    void Animate(MovedBlockInfo move)
    {
        var (inSentence, onOffer) = (_resultPanel.Children[move.ResultIndex], _pendingPanel.Children[move.PendingIndex]);
        var (origin, destination) = move.IsFromPending ? (onOffer, inSentence) : (inSentence, onOffer);
        var copy = pool.Get();
        copy.GetInChildren<Text>()!.Value =
            data.GetBlock(move.BlockIndex)!.ToDisplayString(_dictionaries, withFurigana: false, highlightedWord: null, withLink: false, withColor: false);
        copy.Transform.Position = origin.Transform.Position;
        var (flying, arriving) = (copy.Get<CanvasGroup>()!, destination.GetInChildren<CanvasGroup>(includeInactive: true)!);
        (flying.Alpha, arriving.Alpha) = (1, 0);
        TweenRunner.Current.Sequence().WithTarget(this)
            .Append(TweenRunner.Current.To(copy.Transform, static x => x.Position, static (x, place) => x.Position = place, destination.Transform.Position,
                animationDuration).WithEase(animationEase))
            .Join(TweenRunner.Current.To(flying, static x => x.Alpha, static (x, alpha) => x.Alpha = alpha, 0, animationDuration).WithEase(fadeEase))
            .AppendCallback(() =>
            {
                pool.Release(copy);
                arriving.Alpha = 1;
            });
    }
}
