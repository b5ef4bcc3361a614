using Zentoria.Engine.Canvas.Layout;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Navigation;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>A block that stands where it belongs looks less like something to pick up, and keys pass over it.</summary>
[Requires(typeof(GameColorApplier))]
[Requires(typeof(ButtonUINavigationTarget))]
public sealed class AnswerByBlockFixedBlockElementView : Component
{
    const float fixedAlpha = .5f;

    [Authored] GameColorApplier _textColorApplier = null!;
    [Authored] GameColor _fixedBlockColor = null!;
    [Authored] GameColor _fixedBlockTextColor = null!;

    protected override void OnStart()
    {
        Refresh();
        GetInParents<AnswerByBlocksDataContainer>()!.OnInitDone.DelayFrame(1).Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        var button = Get<GameColorApplier>()!;
        var slot = GetInParents<AnswerByBlockElementDataContainer>()!;
        var isFixed = slot.Block.Value?.IsFixed() == true;
        slot.Get<LayoutElement>()!.ClingsToPrevious = slot.Block.Value is { } block && block.IsPunctuation() && !block.IsOpeningQuote()
            || slot.IsQuoteOpenedBefore();
        Get<ButtonUINavigationTarget>()!.Enabled = !isFixed;
        if (isFixed)
        {
            button.OverrideColor(_fixedBlockColor, fixedAlpha);
            _textColorApplier.OverrideColor(_fixedBlockTextColor);
            return;
        }
        button.ApplyDefaultColor();
        _textColorApplier.ApplyDefaultColor();
    }
}

/// <summary>A block that is taken leaves an empty place behind.</summary>
[Requires(typeof(GameColorApplier))]
public sealed class AnswerByBlockPendingElementView : Component
{
    [Authored] GameColorApplier _textColorApplier = null!;
    [Authored] GameColor _buttonNoWordColor = null!;

    protected override void OnStart() => GetInParents<AnswerByBlockElementDataContainer>()!.IsBlockInResult.Subscribe(isTaken =>
    {
        _textColorApplier.ApplyDefaultColor(isTaken ? 0 : 1);
        if (isTaken) Get<GameColorApplier>()!.OverrideColor(_buttonNoWordColor);
        else Get<GameColorApplier>()!.ApplyDefaultColor();
    }).AddTo(this);
}
