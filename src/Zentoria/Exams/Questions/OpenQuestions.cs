using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;

namespace Zentoria.Exams.Questions;

// Questions whose answer the player writes in kana.

public sealed class WordReadingFromMeaningOpenQuestion(DictionaryEntry entry, ExempleSentence exempleSentence, JapaneseWordsDictionaries dictionaries)
    : WordInSentenceQuestion(
        new TextQuestionWithHintStatement(
            entry.GetUsedWord(exempleSentence, dictionaries).Meaning.Highlight(),
            entry.ReplaceWordWithPlaceholderInSentence(exempleSentence, dictionaries),
            TestDescriptions.GetWriteMissingWordReadingKey(entry)),
        new OpenQuestionAnswer(entry.GetReadingIn(exempleSentence, dictionaries), entry.GetReadingsOfSynonyms(exempleSentence, dictionaries)),
        entry.GetUsedWord(exempleSentence, dictionaries), entry, exempleSentence);

public sealed class WordReadingFromAudioOpenQuestion(DictionaryEntry entry, ExempleSentence exempleSentence, JapaneseWordsDictionaries dictionaries)
    : WordInSentenceQuestion(
        new AudioWithHintQuestionStatement(
            entry.GetUsedWord(exempleSentence, dictionaries),
            entry.ReplaceWordWithPlaceholderInSentence(exempleSentence, dictionaries),
            TestDescriptions.GetWriteWordReadingKey(entry)),
        new OpenQuestionAnswer(entry.GetReadingIn(exempleSentence, dictionaries)),
        entry.GetUsedWord(exempleSentence, dictionaries), entry, exempleSentence);

public sealed class WordReadingOpenQuestion(DictionaryEntry entry, ExempleSentence exempleSentence, JapaneseWordsDictionaries dictionaries)
    : WordInSentenceQuestion(
        new TextQuestionStatement(entry.PutWordInEvidenceInSentence(exempleSentence, dictionaries), TestDescriptions.GetWriteWordReadingKey(entry)),
        new OpenQuestionAnswer(entry.GetReadingIn(exempleSentence, dictionaries)),
        entry.GetUsedWord(exempleSentence, dictionaries), entry, exempleSentence);

public sealed class WordReadingFromMeaningWithoutExempleOpenQuestion(DictionaryEntry entry, JapaneseWordsDictionaries dictionaries)
    : WordQuestion(
        new TextQuestionStatement(entry.Meaning.Highlight(), TestDescriptions.GetWriteWordReadingKey(entry)),
        new OpenQuestionAnswer(entry, entry.GetReadingsOfSynonyms(sentence: null, dictionaries)), entry, entry);

public sealed class WordReadingWithoutExempleOpenQuestion(DictionaryEntry entry)
    : WordQuestion(
        new TextQuestionStatement(entry.Word.Word.Highlight(), TestDescriptions.GetWriteWordReadingKey(entry)),
        new OpenQuestionAnswer(entry.Word), entry, entry);

public interface IConjugationFormData
{
    ConjugationFormData ConjugationFormData { get; }
}

/// <summary>Shows a word in one form and asks for another.</summary>
public sealed class ConjugationOpenQuestion(DictionaryEntry entry, UnlockableConjugationForm origin, UnlockableConjugationForm destination)
    : WordQuestion(
        new TextQuestionWithHintStatement(
            destination.FullText.WithStyle(TextStyle.Conjugation),
            $"{entry.InForm(origin.Form).Word} → {WordQuestionUtils.GetPlaceHolder()}",
            TestDescriptions.Conjugation),
        new OpenQuestionAnswer(entry.InForm(destination.Form), entry.ConjugableEntry!.GetReadings(destination.Form, origin.Form)),
        entry.InForm(destination.Form), entry),
        IConjugationFormData
{
    public ConjugationFormData ConjugationFormData { get; } = destination.Form;
    public FormRule Rule { get; } = FormRule.Of(entry.ConjugableEntry!, origin.Form, destination.Form);
}
