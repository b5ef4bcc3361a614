using Zentoria.Dictionary.Sentences;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Answers;

/// <summary>The answer is a whole sentence, put together by the player.</summary>
public interface ISentenceAnswer;

public interface ISentenceAudio
{
    IPlayableAudio? GetSentenceAudio();
}

/// <param name="sentenceByBlocks">The blocks on offer, decoys included.</param>
/// <param name="isHeard">Only the order in which it was said is right.</param>
public sealed class QuestionAnswerByBlocks(JapaneseSentence sentenceByBlocks, IPlayableAudio sentenceAudio, string fullAnswer, bool isHeard = false)
    : QuestionAnswer(fullAnswer), ISentenceAnswer, ISentenceAudio
{
    const float secondsPerBlock = 3;

    public JapaneseSentence SentenceByBlocks { get; } = sentenceByBlocks;
    public IPlayableAudio SentenceAudio { get; } = sentenceAudio;

    public IPlayableAudio GetSentenceAudio() => SentenceAudio;

    /// <summary>Blanks are never offered as blocks, so they cannot be asked for either.</summary>
    public override bool IsCorrect(string? answer) =>
        answer.RemoveAllWhiteSpace() is { Length: > 0 } text
            && (text == GetFirstAnswer().RemoveAllWhiteSpace() || (!isHeard && SentenceByBlocks.CanBeSaidAs(text)));

    public float GetStandardDurationSec() => secondsPerBlock * SentenceByBlocks.GetBlocks().Count(static x => !x.IsFixed() && !x.IsParasite());
}
