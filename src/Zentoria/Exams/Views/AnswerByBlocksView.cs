using Zentoria.Exams.Answers;
using Zentoria.Exams.Ordering;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Views;

/// <summary>The answer is a sentence to be put in order.</summary>
public sealed class AnswerByBlocksView : TestAnswerView<QuestionAnswerByBlocks>, ISentenceAudio
{
    [Authored] AnswerByBlocksDataContainer _data = null!;

    IPlayableAudio? sentenceAudio;

    public override void Init(QuestionAnswerByBlocks answer)
    {
        sentenceAudio = answer.SentenceAudio;
        _data.Init(answer.SentenceByBlocks, answer.IsCorrect);
    }

    public IPlayableAudio? GetSentenceAudio() => sentenceAudio;
}
