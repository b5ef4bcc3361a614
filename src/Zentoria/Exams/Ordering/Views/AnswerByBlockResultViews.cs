using System.Collections;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Answers;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>What stands below a judged sentence: how it would be right, and the ways on. Nothing where sentences complete themselves.</summary>
public sealed class AnswerByBlockResultDisplayView : Component
{
    [Authored] bool _alwaysShowIfAnswerIsCorrect = false;
    [Authored] bool _alwaysShowIfAnswerIsWrong = false;
    [Authored] bool _displayAnswerTextIfAnswerCorrect = true;
    [Authored] bool _displayAnswerTextIfAnswerWrong = true;
    [Authored] bool _canRetryIfWrong = false;
    [Authored] bool _hideContinueButtonIfWrong = false;
    [Authored] SceneObject _continueButton = null!;
    [Authored] SceneObject? _retryButton = null;
    [Authored] SceneObject _answerContainer = null!;
    [Authored] SceneObject? _separator = null;
    [Authored] Text _answerText = null!;
    [Authored] SceneObject _pendingPanel = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    AnswerByBlocksDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<AnswerByBlocksDataContainer>()!;

    protected override void OnStart()
    {
        Hide();
        if (data.AlwaysFireAuto) return;
        data.OnInitDone.Subscribe(_ => Hide()).AddTo(this);
        data.OnAnswerConfirmed.Subscribe(x => Refresh(ShouldShowAnswerFeedback(x.IsCorrect), x.IsCorrect)).AddTo(this);
    }

    public void Hide() => Refresh(show: false, isCorrect: false);

    public bool ShouldShowAnswerFeedback(bool isCorrect) => isCorrect ? _alwaysShowIfAnswerIsCorrect : _alwaysShowIfAnswerIsWrong || _canRetryIfWrong;

    public bool ShouldShowAnswerText(bool show, bool isCorrect) => show && (isCorrect ? _displayAnswerTextIfAnswerCorrect : _displayAnswerTextIfAnswerWrong);

    void Refresh(bool show, bool isCorrect)
    {
        var withText = ShouldShowAnswerText(show, isCorrect);
        _continueButton.Active = show && (isCorrect || !_hideContinueButtonIfWrong);
        _retryButton?.Active = show && !isCorrect && _canRetryIfWrong;
        _answerContainer.Active = withText;
        _separator?.Active = !show || withText;
        _pendingPanel.Active = !show;
        if (withText)
            _answerText.Value =
                data.OriginalSentence!.ToDisplayString(_dictionaries, _furiganaSaveData, withFuriganaOverride: null, highlightedWord: null,
                    withLinks: true, withColor: true);
    }
}

/// <summary>A sentence that was put right is said, once the blocks are silent.</summary>
[Requires(typeof(AnswerByBlocksDataContainer))]
public sealed class AnswerByBlockSentenceAudioAutoPlayer : Component
{
    const float minDelaySec = .3f;

    AudioSource source = null!;

    protected override void OnCreated() => source = GetInParents<AudioSource>()!;

    protected override void OnStart()
    {
        var data = Get<AnswerByBlocksDataContainer>()!;
        if (data.FireCompleteAuto) return;
        data.OnInitDone.Subscribe(_ => StopRoutines()).AddTo(this);
        data.OnAnswerConfirmed.Where(static x => x.IsCorrect).Subscribe(_ =>
        {
            StopRoutines();
            StartRoutine(PlaySentence());
        }).AddTo(this);
    }

    protected override void OnDisabled() => source.Stop();

    IEnumerator PlaySentence()
    {
        yield return Wait.Seconds(minDelaySec);
        while (source.IsPlaying) yield return null;
        GetInParents<ISentenceAudio>()?.GetSentenceAudio()?.PlayAudio(source);
    }
}

public sealed class AnswerByBlockResultSentenceAudioButton : BasicButton, IAudioPlayer
{
    public bool IsPlayingAudio => GetInParents<ISentenceAudio>()?.GetSentenceAudio().IsHeard() ?? false;

    protected override void ClickAction() => GetInParents<ISentenceAudio>()?.GetSentenceAudio()?.PlayAudio(GetInParents<AudioSource>()!);
}
