using Zentoria.Dictionary.Words;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Model;

namespace Zentoria.Lessons.Exercices;

/// <summary>The reading of a word is typed.</summary>
public sealed class WriteEntryReadingExercice(DictionaryEntry entry) : TextAnswerBasedExercice(entry, isSkipable: true)
{
    public readonly DictionaryEntry Entry = entry;

    public override string DescriptionKey => TestDescriptions.GetWriteWordReadingKey(Entry);

    /// <summary>四 is よん, and し as well. A word in kana is not shown: whoever writes おべんとう for べんとう knows it.</summary>
    public override string[] RightAnswers => [.. ((IReading)Entry.Word).GetReadings(), .. Entry.Word.IsReadingSameAsWord ? Entry.AlsoSaid : []];

    protected override string CorrectAnswer => Entry.Word.Reading;
}
