using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Questions;

public interface IExempleSentence
{
    ExempleSentence ExempleSentence { get; }
}

/// <summary>A question about one word of the dictionary.</summary>
public abstract class WordQuestion(IQuestion statement, QuestionAnswer answer, IJapaneseWordWithMeaning japaneseWord, DictionaryEntry entry)
    : TestQuestion(statement, answer, entry), IJapaneseWordRelated
{
    const float secondsToChoose = 5;

    readonly DictionaryEntry entry = entry;

    /// <summary>The word in the form that is asked for.</summary>
    public IJapaneseWordWithMeaning JapaneseWord { get; } = japaneseWord;

    public override float GetDurationSec() => Answer is OpenQuestionAnswer open ? open.GetStandardDurationSec() : secondsToChoose;

    public override void Dispose() => this.entry.Dispose();
}

/// <summary>A question about a word as a sentence uses it.</summary>
public abstract class WordInSentenceQuestion(
    IQuestion statement, QuestionAnswer answer, IJapaneseWordWithMeaning japaneseWord, DictionaryEntry entry, ExempleSentence exempleSentence)
    : WordQuestion(statement, answer, japaneseWord, entry), IExempleSentence
{
    public ExempleSentence ExempleSentence { get; } = exempleSentence;

    public override void Dispose()
    {
        base.Dispose();
        ExempleSentence.Dispose();
    }
}
