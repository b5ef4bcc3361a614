using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Exams.Views;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Ordering.Views;

// What a slot shows of its block, and what a click on it does.

public sealed class AnswerByBlockElementMoveButton : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<TestDataContainer>() is not { IsQuestionRead: false }) GetInParents<AnswerByBlockElementDataContainer>()!.MoveBlock();
    }
}

/// <summary>A line break takes a place, but shows nothing.</summary>
public sealed class AnswerByBlockElementDisplayerView : WidgetWithContent
{
    protected override void OnStart() => GetInParents<AnswerByBlockElementDataContainer>()!.IsActive.Subscribe(Show).AddTo(this);
}

/// <summary>Only a block that can go somewhere can be clicked.</summary>
[Requires(typeof(Button))]
public sealed class AnswerByBlockElementEnablerView : Component
{
    protected override void OnStart()
    {
        var slot = GetInParents<AnswerByBlockElementDataContainer>()!;
        var data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnAnswerConfirmed.Where(x => x.IsCorrect || !data.StaysOpenIfWrong).DelayFrame(2).Subscribe(_ => Enable(false)).AddTo(this);
        slot.OnInitDoneObservable.Prepend(Unit.Default).CombineLatest(slot.Block, slot.IsBlockInResult, data.OnAllBlocksInResult,
            (_, block, isInResult, isFull) => block is not null && !block.IsPunctuation() && (!isFull || slot.IsResult) && isInResult == slot.IsResult)
            .Quiet(1).Subscribe(Enable).AddTo(this);
    }

    public void Enable(bool enable) => Get<Button>()!.Interactable = enable;
}

public sealed class AnswerByBlockElementTextView : BasicText, IRefreshable
{
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    /// <summary>Furigana stand on blocks as they do elsewhere, where the player wants them.</summary>
    protected override void OnStart() => GetInParents<AnswerByBlockElementDataContainer>()!.Block.Subscribe(_ => Refresh()).AddTo(this);

    public void Refresh() => SetText(GetInParents<AnswerByBlockElementDataContainer>()!.Block.Value?.ToDisplayString(
        _dictionaries, _furiganaSaveData, withFuriganaOverride: null, highlightedWord: null, withLink: false, withColor: false));
}

/// <summary>After the answer: whether the block stood right.</summary>
[Requires(typeof(AnswerLook))]
public sealed class AnswerByBlockElementFeedbackView : Component
{
    [Authored] bool _alwaysShowWrongFeedback = true;

    protected override void OnStart()
    {
        var data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnInitDone.Subscribe(_ => ResetView()).AddTo(this);
        data.OnAnswerConfirmed.Subscribe(
            x => Get<AnswerLook>()!.Show(x.IsCorrect || IsKnownToStandRight() ? AnswerState.Right : AnswerState.Wrong)).AddTo(this);
    }

    public void ResetView() => Get<AnswerLook>()!.Show(AnswerState.Free);

    bool IsKnownToStandRight() =>
        (_alwaysShowWrongFeedback || GameOptions.Instance.ShowWrongSentenceBlockPosition.Value)
            && GetInParents<AnswerByBlockElementDataContainer>()!.IsAtCorrectPosition();
}

public sealed class AnswerByBlockElementAudioButton : BasicButton
{
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;

    protected override void ClickAction()
    {
        if (!GameOptions.Instance.AudioWithSentenceByBlocks.Value) return;
        if (GetInParents<AnswerByBlockElementDataContainer>()!.Block.Value is not { } block || block.IsMuteBlock()) return;
        if (block.GetJapaneseWord(_dictionaries, useCache: true) is not { } word) return;
        var source = GetInParents<AudioSource>()!;
        source.Stop();
        word.PlayAudio(source);
    }
}
