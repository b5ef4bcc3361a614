using System.Collections;
using Zentoria.Engine.Audio;
using Zentoria.Exams.Answers;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Views;

public sealed class TestSoundEffectData : DataAsset
{
    [Authored] AudioClip? _correctAnswer = null;
    [Authored] AudioClip? _wrongAnswer = null;

    public AudioClip? GetAnswerSound(bool isCorrect) => isCorrect ? _correctAnswer : _wrongAnswer;
}

/// <summary>Every answer is heard to be right or wrong.</summary>
[Requires(typeof(AudioSource))]
public sealed class TestAnswerSoundEffectHandler : Component
{
    [Authored] TestSoundEffectData _soundEffectData = null!;

    protected override void OnStart()
    {
        var source = Get<AudioSource>()!;
        GetInParents<TestDataContainer>()!.LastAnswer.Subscribe(answer =>
        {
            if (answer is not null) source.PlayIfPossible(_soundEffectData.GetAnswerSound(answer.IsCorrect));
        }).AddTo(this);
    }
}

/// <summary>Says what a listening question asks and, with the verdict, the word it was about.</summary>
[Requires(typeof(AudioSource))]
public sealed class TestAnswerAudioPlayer : Component
{
    const double quietBeforeQuestion = 0.15;
    const double silenceBeforeWord = 0.2;

    TestDataContainer data = null!;
    AudioSource audioSource = null!;

    public bool IsPlayingAudio => audioSource.IsPlaying;

    protected override void OnCreated() => (data, audioSource) = (GetInParents<TestDataContainer>()!, Get<AudioSource>()!);

    protected override void OnStart()
    {
        var questions = data.CurrentQuestion.Where(static x => x is not null);
        // The word that still waits for silence would now be the answer to come.
        questions.Subscribe(_ => StopRoutines()).AddTo(this);
        questions.Debounce(TimeSpan.FromSeconds(quietBeforeQuestion)).Subscribe(x => PlayQuestion(x!)).AddTo(this);
        data.LastAnswer.Where(static x => x is { DisplayResult: true }).Subscribe(_ => PlayWordAfterVerdict()).AddTo(this);
    }

    protected override void OnDisabled() => audioSource.Stop();

    void PlayQuestion(TestQuestion question)
    {
        audioSource.Stop();
        if (question.Statement is IPlayableAudio audio) audio.PlayAudio(audioSource);
    }

    void PlayWordAfterVerdict()
    {
        StopRoutines();
        if (IsActiveAndEnabled && FindWord() is not null) StartRoutine(PlayWord());
    }

    IEnumerator PlayWord()
    {
        yield return Wait.Seconds(silenceBeforeWord);
        while (audioSource.IsPlaying) yield return null;
        // Whoever has looked it up meanwhile hears it from its page.
        if (FindWord() is { } word && !word.IsHeard()) word.PlayAudio(audioSource);
    }

    /// <summary>None behind a sentence, which is said while it is put in order.</summary>
    IPlayableAudio? FindWord() => data.CurrentTestedWord is null || data.CurrentQuestion.Value is not { Answer: not ISentenceAnswer } question
        ? null
        : question is IJapaneseWordRelated { JapaneseWord: var word } ? word : data.CurrentTestedWord;
}
