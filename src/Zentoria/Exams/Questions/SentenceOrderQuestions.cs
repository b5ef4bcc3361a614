using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;

namespace Zentoria.Exams.Questions;

/// <summary>The player puts the blocks of a sentence in order.</summary>
public abstract class SentenceOrderQuestion(IQuestion statement, ITestTopic topic, ExempleSentence exempleSentence, int parasiteBlockCount,
    TestMaterial material)
    : TestQuestion(statement, CreateAnswer(exempleSentence, parasiteBlockCount, material, isHeard: statement is AudioQuestionStatement),
        topic), IExempleSentence
{
    public ExempleSentence ExempleSentence { get; } = exempleSentence;

    public override float GetDurationSec() => ((QuestionAnswerByBlocks)Answer).GetStandardDurationSec();

    public override void Dispose() => ExempleSentence.Dispose();

    /// <summary>Long sentences are hard enough without decoys.</summary>
    static QuestionAnswerByBlocks CreateAnswer(ExempleSentence exempleSentence, int parasiteBlockCount, TestMaterial material, bool isHeard)
    {
        var sentence = exempleSentence.Sentence;
        var blocks = sentence.IsLongSentence(material.Dictionaries)
            ? sentence
            : ParasiteBlocks.AddParasiteBlocks(exempleSentence, parasiteBlockCount, material);
        return new QuestionAnswerByBlocks(blocks, exempleSentence, sentence.ToString(material.Dictionaries), isHeard);
    }
}

public sealed class PutSentenceInCorrectOrderQuestion(ITestTopic topic, ExempleSentence exempleSentence, int parasiteBlockCount, TestMaterial material)
    : SentenceOrderQuestion(
        new TextQuestionStatement(exempleSentence.Meaning.Highlight(), TestDescriptions.SentenceOrder), topic, exempleSentence, parasiteBlockCount, material);

public sealed class PutSentenceInCorrectOrderFromAudioQuestion(ITestTopic topic, ExempleSentence exempleSentence, int parasiteBlockCount, TestMaterial material)
    : SentenceOrderQuestion(new AudioQuestionStatement(exempleSentence, TestDescriptions.SentenceOrder), topic, exempleSentence, parasiteBlockCount, material);
