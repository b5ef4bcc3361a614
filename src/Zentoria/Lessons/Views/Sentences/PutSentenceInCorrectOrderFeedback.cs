using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Views;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Views.Sentences;

public sealed class PutSentenceInCorrectOrderConfirmButton : BasicButton
{
    AnswerByBlocksDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<AnswerByBlocksDataContainer>()!;

    protected override void ClickAction() => data.ConfirmAnswer();
}

/// <summary>Takes the sentence as it stands.</summary>
public sealed class PutSentenceInCorrectOrderContinueButton : VerdictButton
{
    [Authored] bool _hideAfterUse = false;

    protected override bool WasRight => GetInParents<AnswerByBlocksDataContainer>()!.IsResultCorrect();

    protected override void GoOn()
    {
        if (_hideAfterUse) Object.Active = false;
        GetInParents<AnswerByBlocksDataContainer>()!.TriggerCompleteManually();
    }
}

/// <summary>Sends all blocks back. A right sentence stays whole while it is spoken.</summary>
public sealed class PutSentenceInCorrectOrderRetryButton : BasicButton
{
    [Authored] bool _hideAfterUse = false;

    AnswerByBlocksDataContainer data = null!;

    protected override void OnCreated()
    {
        data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnInitDone.Subscribe(_ => Enable()).AddTo(this);
        data.OnAnswerConfirmed.Where(static x => x.IsCorrect).Subscribe(_ => Disable()).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (_hideAfterUse) Object.Active = false;
        data.Retry();
    }
}

/// <summary>For players who want to look at their sentence before it is judged.</summary>
public sealed class PutSentenceInCorrectOrderConfirmButtonDisplayer : Component
{
    [Authored] SceneObject _confirmButton = null!;

    protected override void OnEnabled()
    {
        var data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnAllBlocksInResult.Subscribe(x => _confirmButton.Active = ShouldShow(x)).AddToEnabled(this);
        data.OnAnswerConfirmed.Subscribe(_ => _confirmButton.Active = false).AddToEnabled(this);
    }

    static bool ShouldShow(bool areAllBlocksInResult) => areAllBlocksInResult && GameOptions.Instance.ManualValidationForSentenceBlock.Value;
}

[Requires(typeof(AudioSource))]
public sealed class PutSentenceInCorrectOrderExerciceSoundHandler : Component
{
    [Authored] GameSound _wrongSound = null!;
    [Authored] GameSound _correctSound = null!;

    protected override void OnCreated() => GetInParents<AnswerByBlocksDataContainer>()!.OnAnswerConfirmed
        .Subscribe(x => Get<AudioSource>()!.PlayGameSound(x.IsCorrect ? _correctSound : _wrongSound, stopCurrent: false)).AddTo(this);
}

[Requires(typeof(AnswerByBlocksDataContainer))]
public sealed class PutSentenceInCorrectOrderExerciceShakingWrongAnswer : Component
{
    protected override void OnCreated()
    {
        var animator = GetInParents<ShakingAnimator>();
        Get<AnswerByBlocksDataContainer>()!.OnAnswerConfirmed.Where(static x => !x.IsCorrect).Subscribe(_ => animator?.Animate()).AddTo(this);
    }
}

/// <summary>Whoever was wrong twice sees the sentence as it should be, and puts it together from there.</summary>
public sealed class PutSentenceInCorrectOrderSolutionView : Component
{
    const int mistakesBefore = 2;

    [Authored] SceneObject _solution = null!;
    [Authored] Text _sentence = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    JapaneseSentence? asked;
    int mistakes;

    protected override void OnStart()
    {
        var data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnInitDone.Prepend(Unit.Default).Where(_ => data.OriginalSentence != asked).Subscribe(_ =>
        {
            (asked, mistakes) = (data.OriginalSentence, 0);
            _solution.Active = false;
        }).AddTo(this);
        data.OnAnswerConfirmed.Where(static x => !x.IsCorrect).Subscribe(_ =>
        {
            if (++mistakes == mistakesBefore) Show();
        }).AddTo(this);
    }

    void Show()
    {
        _solution.Active = true;
        _sentence.Value = asked!.ToDisplayString(_dictionaries, _furiganaSaveData, withFuriganaOverride: null, highlightedWord: null,
            withLinks: true, withColor: true);
    }
}

/// <summary>A wrong sentence can be looked at for a while, or until its first block is touched; then its blocks go back.</summary>
[Requires(typeof(AnswerByBlocksDataContainer))]
public sealed class AnswerByBlockReseterAfterWrongAnswer : Component
{
    [Authored] float _delaySec = 1;

    protected override void OnCreated()
    {
        var data = Get<AnswerByBlocksDataContainer>()!;
        // The last block is judged before its move is told.
        data.OnAnswerConfirmed.Where(static x => !x.IsCorrect).DelayFrame(1)
            .Select(_ => data.OnBlockMoved.AsUnitObservable().Merge(Observable.Return(Unit.Default).DelayInSec(_delaySec)).Take(1).TakeUntil(data.OnInitDone))
            .Switch().DelayFrame(1)
            .Subscribe(_ =>
            {
                if (!data.IsResultCorrect()) data.ResetBlocks(isInit: true);
            }).AddTo(this);
    }
}
