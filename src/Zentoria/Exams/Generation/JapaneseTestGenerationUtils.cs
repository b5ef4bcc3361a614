using System.Buffers;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Questions;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

using static TestQuestionType;

/// <summary>Turns words into the questions of a test.</summary>
public static class JapaneseTestGenerationUtils
{
    const int numberOfAnswers = 4;

    /// <summary>A word with fewer sentences is asked in its main ones, so that other words find theirs.</summary>
    const int fewSentences = 4;

    /// <summary>Each word once, in random order. Words of which nothing can be asked are left out.</summary>
    public static TestQuestion[] GenerateOneQuestionPerEntries(IJapaneseTestConfig config, IEnumerable<DictionaryEntry> testedEntries, TestMaterial material)
    {
        var entries = testedEntries.DistinctBy(static x => x.Key).ToList();
        var sentences = FindSentences(entries, material.Sentences);
        var usedSentences = new HashSet<ExempleSentence>();
        var questions = new List<TestQuestion>(entries.Count);
        foreach (var entry in entries.OrderBy(x => sentences[x.Key].Count))
        {
            var all = sentences[entry.Key];
            var sentence = all.Where(x => !usedSentences.Contains(x)).PickOneExempleSentence(entry, pickOnlyMain: all.Count < fewSentences);
            if (sentence is null && !DictionaryEntryKeys.HasNoMainExempleSentence(entry.Key))
            {
                sentence = all.PickOneRandomElement();
                if (sentence is null) continue;
            }
            if (sentence is not null) usedSentences.Add(sentence);
            // What one sentence has nothing to ask for, another may.
            if (all.Prepend(sentence).Select(x => GenerateQuestionFromEntry(config, entry, x, material))
                .FirstOrDefault(static x => x is not null) is { } question) questions.Add(question);
        }
        questions.Shuffle();
        return [.. questions];
    }

    public static TestQuestion? GenerateQuestionFromEntry(IJapaneseTestConfig config, DictionaryEntry entry, ExempleSentence? sentence, TestMaterial material)
    {
        var isHearingImpaired = AccessibilityOptions.Instance.HearingImpairedMode.Value;
        var kinds = GetQuestionsTypes(entry, sentence, material)
            .Where(x => config.AllowedQuestions.Contains(x) && !(isHearingImpaired && x.IsListeningBasedQuestion())).ToArray();
        if (kinds.Length > 0) return Create(kinds.PickOneRandomElement(), config, entry, sentence, material);
        return sentence?.Sentence.MoveableBlockCount > 0 ? Create(PutSentenceInCorrectOrder, config, entry, sentence, material) : null;
    }

    /// <summary>Several questions about one word, each in another sentence.</summary>
    public static TestQuestion[] GenerateUniqueEntryQuestions(IJapaneseTestConfig config, DictionaryEntry entry, int questionCount, TestMaterial material)
    {
        var sentences = material.Sentences.Where(x => x.AllDictionaryEntryKeys.Contains(entry.Key) && x.CanAsk(entry)).ToArray();
        sentences.Shuffle();
        TestQuestion[] questions = [.. sentences.Take(questionCount).Select(x => GenerateQuestionFromEntry(config, entry, x, material)).OfType<TestQuestion>()];
        questions.Shuffle();
        return questions;
    }

    /// <summary>None without candidates. Few words are asked in changing forms: です alone fills a test.</summary>
    public static ConjugationOpenQuestion[]? GenerateConjugationOnlyTest(
        IReadOnlyCollection<DictionaryEntry>? candidates, int questionCount, UnlockableConjugationForm[]? originForms,
        UnlockableConjugationForm[]? destinationForms,
        IReadOnlySet<UnlockableConjugationForm> conjugationForms)
    {
        if (candidates.IsNullOrEmpty()) return null;
        if (destinationForms is [var only]) originForms = originForms?.Where(x => x != only).ToArray();
        var entries = candidates.Where(static x => x is { HasConjugation: true, IsAlreadyConjugated: false }).ToArray();
        entries.Shuffle();

        // Read anew in each pass, for the forms are chosen by chance.
        var exercises =
            from entry in entries
            let forms = ConjugationForms.GetConjugationForms(entry, conjugationForms, originForms, destinationForms)
            where forms is { Origin: not null, Destination: not null }
            select (Entry: entry, Origin: forms.Origin!, Destination: forms.Destination!);
        var chosen = RepeatPasses(exercises).Take(2 * questionCount)
            .DistinctBy(static x => (x.Entry, x.Entry.InForm(x.Origin.Form).Word, x.Entry.InForm(x.Destination.Form).Word)).Take(questionCount);
        ConjugationOpenQuestion[] questions = [.. chosen.Select(static x => new ConjugationOpenQuestion(x.Entry, x.Origin, x.Destination))];
        questions.Shuffle();
        return questions;
    }

    public static List<TestQuestionType> GetQuestionsTypes(DictionaryEntry entry, ExempleSentence? sentence, TestMaterial material) =>
        QuestionKinds.GetQuestionsTypes(entry, sentence, material);

    public static bool IsElligibleForConjugationExercice(DictionaryEntry entry, IReadOnlyCollection<UnlockableConjugationForm> conjugationForms) =>
        ConjugationForms.IsElligibleForConjugationExercice(entry, conjugationForms);

    /// <summary>Without end, unless a pass gives nothing.</summary>
    static IEnumerable<T> RepeatPasses<T>(IEnumerable<T> pass)
    {
        for (var isUsable = true; isUsable;)
        {
            isUsable = false;
            foreach (var one in pass)
            {
                isUsable = true;
                yield return one;
            }
        }
    }

    /// <summary>The sentences in which each word can be asked. Those without any are not even taken apart.</summary>
    static Dictionary<string, List<ExempleSentence>> FindSentences(IEnumerable<DictionaryEntry> entries, IEnumerable<ExempleSentence> sentences)
    {
        var words = entries.ToDictionary(static x => x.Key);
        var found = words.Keys.ToDictionary(static x => x, static _ => new List<ExempleSentence>());
        var keys = SearchValues.Create([.. found.Keys], StringComparison.Ordinal);
        foreach (var sentence in sentences)
        {
            if (!sentence.AnnotatedSentence.AsSpan().ContainsAny(keys)) continue;
            foreach (var key in sentence.AllDictionaryEntryKeys)
                if (words.TryGetValue(key, out var word) && sentence.CanAsk(word)) found[key].Add(sentence);
        }
        return found;
    }

    /// <summary>None when the kind needs something that the word lacks.</summary>
    static TestQuestion? Create(TestQuestionType kind, IJapaneseTestConfig config, DictionaryEntry entry, ExempleSentence? sentence,
        TestMaterial material) => kind switch
    {
        WordFromImageMultiple => new WordFromImageMultipleChoiceQuestion(numberOfAnswers, entry, material.Words, material.Kanji),
        ConjugateOpen => CreateConjugation(entry, material),
        WordReadingFromMeaningOpenWithoutExempleSentence => new WordReadingFromMeaningWithoutExempleOpenQuestion(entry, material.Dictionaries),
        WordFromMeaningMultipleWithoutExempleSentence =>
            new WordFromMeaningWithoutExempleMultipleChoiceQuestion(numberOfAnswers, entry, material.Words, material.Kanji),
        WordReadingOpenWithoutExempleSentence => new WordReadingWithoutExempleOpenQuestion(entry),
        WordReadingMultipleWithoutExempleSentence => new WordReadingWithoutExempleMultipleChoiceQuestion(numberOfAnswers, entry, material),
        _ => sentence is null ? null : CreateInSentence(kind, config, entry, sentence, material),
    };

    static TestQuestion CreateInSentence(
        TestQuestionType kind, IJapaneseTestConfig config, DictionaryEntry entry, ExempleSentence sentence, TestMaterial material) => kind switch
    {
        PutSentenceInCorrectOrder => new PutSentenceInCorrectOrderQuestion(entry, sentence, config.MaxParasiteBlockInSentence, material),
        PutSentenceInCorrectOrderFromAudio => new PutSentenceInCorrectOrderFromAudioQuestion(entry, sentence, config.MaxParasiteBlockInSentence, material),
        WordReadingFromMeaningOpen => new WordReadingFromMeaningOpenQuestion(entry, sentence, material.Dictionaries),
        WordReadingFromAudioOpen => new WordReadingFromAudioOpenQuestion(entry, sentence, material.Dictionaries),
        WordReadingOpen => new WordReadingOpenQuestion(entry, sentence, material.Dictionaries),
        WordFromMeaningMultiple => new WordFromMeaningMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        WordReadingMultiple => new WordReadingMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        KanjiFromReadingMultiple => new KanjiFromReadingMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        WordReadingAmongWordsMultiple => new WordReadingAmongOtherWordsMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        ParticleInSentenceMultiple => new ParticleInSentenceMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        MissingWordReadingFromContextMultiple => new MissingWordReadingFromContextMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        KatakanaFromReadingMultiple => new KatakanaFromReadingMultipleChoiceQuestion(numberOfAnswers, entry, sentence, material),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "No question of this kind exists. Allow the kinds of TestQuestionType only."),
    };

    static ConjugationOpenQuestion? CreateConjugation(DictionaryEntry entry, TestMaterial material) =>
        ConjugationForms.GetConjugationForms(entry, material.ConjugationForms, origins: null, destinations: null) is ({ } origin, { } destination)
            ? new ConjugationOpenQuestion(entry, origin, destination)
            : null;
}
