using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Exams.Generation;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Lessons.Exercices;

/// <summary>The blocks of a sentence are put in order; a few do not belong there.</summary>
public sealed class PutSentenceInCorrectOrderExercice(ILessonTopic topic, ExempleSentence? exempleSentence, int nParasiteBlocks, TestMaterial material)
    : TextAnswerBasedExercice(topic, isSkipable: true)
{
    public readonly JapaneseSentence? ExerciceSentence =
        exempleSentence is null ? null : ParasiteBlocks.AddParasiteBlocks(exempleSentence, nParasiteBlocks, material);

    public readonly ExempleSentence? ExempleSentence = exempleSentence;

    public override string DescriptionKey => "Exercice/PutSentenceInCorrectOrder/Description";
    public IPlayableAudio? SentenceAudio => ExempleSentence;
    public string? SentenceMeaning => ExempleSentence?.Meaning;

    protected override string CorrectAnswer => ExerciceSentence?.ToString() ?? "";
}
