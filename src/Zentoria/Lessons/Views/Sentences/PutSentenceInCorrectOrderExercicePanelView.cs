using System.Collections;
using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Ordering;
using Zentoria.Interface.Sound;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Views.Sentences;

/// <summary>The meaning of a sentence is shown, the sentence itself is put together.</summary>
public sealed class PutSentenceInCorrectOrderExercicePanelView : LessonExercicePanelView<PutSentenceInCorrectOrderExercice>
{
    [Authored] Text _sentenceMeaningText = null!;
    [Authored] ExempleSentenceDataContainer _exempleSentence = null!;
    [Authored] AnswerByBlocksDataContainer _answerByBlockDataContainer = null!;

    PutSentenceInCorrectOrderExercice? exercice;

    public override void Init(PutSentenceInCorrectOrderExercice exercice)
    {
        this.exercice = exercice;
        _exempleSentence.SetValue(exercice.ExempleSentence);
        _sentenceMeaningText.Value = exercice.SentenceMeaning ?? "";
        if (exercice.ExerciceSentence is { } sentence) _answerByBlockDataContainer.Init(sentence);
    }

    protected override void OnStart() => _answerByBlockDataContainer.OnCompleted.Subscribe(x => OnExerciceCompleted(x.IsCorrect)).AddTo(this);

    /// <summary>Spaces between the blocks do not count, so the blocks know best whether they stand right.</summary>
    void OnExerciceCompleted(bool isCorrect)
    {
        if (!isCorrect)
        {
            exercice!.SetAnswer(_answerByBlockDataContainer.GetCurrentAnswer());
            return;
        }
        // Whoever leaves while it is spoken has done it all the same.
        exercice!.Finish(notify: false);
        StopRoutines();
        StartRoutine(SayAndFinish(exercice!));
    }

    IEnumerator SayAndFinish(PutSentenceInCorrectOrderExercice finished)
    {
        yield return finished.SentenceAudio.SayAfterBlocks(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource());
        finished.AutoFinish();
    }
}
