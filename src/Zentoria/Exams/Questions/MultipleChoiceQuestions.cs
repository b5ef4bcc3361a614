using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;

namespace Zentoria.Exams.Questions;

// Questions with a few words, or ways to write one, to choose from.

public sealed class WordFromMeaningMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionWithHintStatement(
            entry.GetUsedWord(exempleSentence, material.Dictionaries).Meaning,
            entry.ReplaceWordWithPlaceholderInSentence(exempleSentence, material.Dictionaries),
            TestDescriptions.SelectWord),
        WordChoices.FromContext(
            entry, exempleSentence, material,
            new WordSimilarity { Count = numberOfAnswers, BasedOnMeaning = true, KeysToExclude = material.FindReplacements(exempleSentence).ToHashSet() },
            static x => x.Word),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence);

public sealed class WordReadingAmongOtherWordsMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(entry.PutWordInEvidenceInSentence(exempleSentence, material.Dictionaries),
            TestDescriptions.ChooseMissingWordReadingKey(entry)),
        WordChoices.FromContext(
            entry, exempleSentence, material,
            new WordSimilarity
            {
                Count = numberOfAnswers, BasedOnReading = true, ExcludeReadingHomonyms = true, KeysToExclude = AlsoRight(entry, material),
            },
            static x => x.Reading),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence)
{
    static HashSet<string> AlsoRight(DictionaryEntry entry, TestMaterial material) =>
        [.. material.Words.Where(x => material.Dictionaries.KanjiReadings.CanBeRead(entry.Word.Word, x.Reading)).Select(static x => x.Key)];
}

public sealed class MissingWordReadingFromContextMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionWithHintStatement(
            entry.ReplaceWordWithPlaceholderInSentence(exempleSentence, material.Dictionaries), exempleSentence.Meaning,
            TestDescriptions.SelectWord),
        WordChoices.FromContext(
            entry, exempleSentence, material,
            new WordSimilarity
            {
                Count = numberOfAnswers, BasedOnMeaning = true, ExcludeReadingHomonyms = true, KeysToExclude = material.FindReplacements(exempleSentence).ToHashSet(),
            },
            static x => x.Reading),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence)
{
    const float secondsToUnderstand = 8;

    public override float GetDurationSec() => secondsToUnderstand;
}

public sealed class ParticleInSentenceMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionWithHintStatement(
            entry.ReplaceWordWithPlaceholderInSentence(exempleSentence, material.Dictionaries), exempleSentence.Meaning, TestDescriptions.Particle),
        WordChoices.FromParticles(numberOfAnswers, entry, exempleSentence, material.Words), entry, entry, exempleSentence);

public sealed class WordFromImageMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, IReadOnlyDictionary<char, KanjiEntry> kanjiPool)
    : WordQuestion(
        new ImageQuestionStatement(entry.Image!, TestDescriptions.WordFromImage),
        WordChoices.FromMeaning(numberOfAnswers, entry, candidates, kanjiPool, AlsoRight(entry, candidates)), entry, entry)
{
    const string people = "people";

    /// <summary>Somebody is to be seen in most pictures, also in those of greetings; and a teacher is a person.</summary>
    static string[] AlsoRight(DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates) =>
        [.. entry.AlsoPicturedKeys, .. candidates.Where(x => IsSomebody(x) && !(IsSomebody(entry) && x.IsImageElligibleForTest)).Select(static x => x.Key)];

    static bool IsSomebody(DictionaryEntry word) => Array.Exists(word.Tags, static x => x.Key == people);
}

public sealed class WordFromMeaningWithoutExempleMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, IReadOnlyDictionary<char, KanjiEntry> kanjiPool)
    : WordQuestion(
        new TextQuestionStatement(entry.Meaning.Highlight(), TestDescriptions.SelectWord),
        WordChoices.FromMeaning(numberOfAnswers, entry, candidates, kanjiPool), entry, entry);

public sealed class WordReadingMultipleChoiceQuestion(
    int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(entry.PutWordInEvidenceInSentence(exempleSentence, material.Dictionaries),
            TestDescriptions.ChooseMissingWordReadingKey(entry)),
        ReadingChoices.For(numberOfAnswers, entry.GetUsedWord(exempleSentence, material.Dictionaries), material),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence);

public sealed class WordReadingWithoutExempleMultipleChoiceQuestion(int numberOfAnswers, DictionaryEntry entry, TestMaterial material)
    : WordQuestion(
        new TextQuestionStatement(entry.Word.Word.Highlight(), TestDescriptions.ChooseMissingWordReadingKey(entry)),
        ReadingChoices.For(numberOfAnswers, entry, material), entry, entry);
