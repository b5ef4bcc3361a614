using System.Security.Cryptography;
using System.Text;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Platform;
using Zentoria.Exams.Generation;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Exercices;

/// <summary>Makes the exercises of a lesson when it starts, from what the player knows.</summary>
[Requires(typeof(LessonDataContainer))]
public sealed class LessonExercicesGenerator : Component
{
    public const int ParasiteBlocksForSentence = 2;
    public const int FlashCardExerciceMaxWords = 4;

    const int shortestReadingWorthTyping = 2;

    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;
    [Authored] WordsSavedDataHolder _savedWordData = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] LessonsSavedDataHolder _savedLessons = null!;
    [Authored] string[] _skippableProperNouns = [];

    LessonDataContainer? data;

    protected override void OnCreated()
    {
        data = Get<LessonDataContainer>()!;
        data.CurrentLessonState.Changes.Where(static x => x == LessonState.Started).Subscribe(_ => OnLessonStarted(data)).AddTo(this);
    }

    public ExerciceSequence GenerateExerciceSequence(LessonData? lesson) => lesson switch
    {
        { SkipExercices: true } => new ExerciceSequence(),
        WordLessonData words => new ExerciceSequence([.. GenerateWordLessonExercices(words)]),
        ConjugationLessonData conjugation => new ExerciceSequence([.. GenerateConjugationExercices(conjugation)]),
        SingleTopicLessonData { IsGrammar: true } topic => new ExerciceSequence([.. GenerateSingleTopicGrammarLessonExercices(topic)]),
        SingleTopicLessonData topic =>
            new ExerciceSequence(
                [.. topic.WordsToWrite.Select(_dictionary.Get).OfType<DictionaryEntry>().Select(static x => new WriteEntryReadingExercice(x))]),
        _ => new ExerciceSequence(),
    };

    /// <summary>How many of the words left come onto the next cards, so that no card is left alone.</summary>
    public static int GetWordsNumberForNextExercice(int remainingWords) => remainingWords switch
    {
        _ when remainingWords % FlashCardExerciceMaxWords == 0 => FlashCardExerciceMaxWords,
        _ when remainingWords % 3 == 0 => 3,
        _ when remainingWords % 2 == 0 => 2,
        <= 7 => (remainingWords + 1) / 2,
        _ => FlashCardExerciceMaxWords,
    };

    void OnLessonStarted(LessonDataContainer data) => data.SetExerciceSequence(GenerateExerciceSequence(data.LessonData));

    /// <summary>Each word is typed, then some of them together are put on cards. Grammar is shown at work in a sentence.</summary>
    IEnumerable<Exercice> GenerateWordLessonExercices(WordLessonData lesson)
    {
        var words = _dictionary.GetWordsFromLesson(lesson).OrderBy(static x => x.IndexInGroup).ToArray();
        var material = GetMaterialForSentences();
        var remaining = words.Count(static x => !x.IsProperNoun && !x.IsGrammar);
        var groupSize = GetWordsNumberForNextExercice(remaining);
        var group = new List<DictionaryEntry>();
        foreach (var word in words.Where(x => !ShouldSkipWord(x)))
        {
            if (IsWorthTyping(word)) yield return new WriteEntryReadingExercice(word);
            if (word.IsGrammar)
            {
                if (_exempleSentences.GetMainExempleSentence(word.Key) is { } sentence) yield return GenerateExempleSentenceExercice(word, sentence, material);
                continue;
            }
            if (word.IsProperNoun) continue;

            group.Add(word);
            remaining--;
            if (group.Count < 2 || (remaining > 0 && group.Count != groupSize)) continue;
            yield return new FlashCardAssociationExercice([.. group], word);
            groupSize = GetWordsNumberForNextExercice(remaining);
            group.Clear();
        }
    }

    /// <summary>Only with an exercise of its own a word has a page that explains it. Grammar has its sentence.</summary>
    static bool IsWorthTyping(DictionaryEntry word) => !word.IsGrammar || !word.IsMultiElement && word.Word.Word.Length >= shortestReadingWorthTyping;

    /// <summary>Players may leave out a few names that they have read often enough.</summary>
    bool ShouldSkipWord(DictionaryEntry word) =>
        word.IsProperNoun && GameOptions.Instance.SkipProperNounInLessons.Value && _skippableProperNouns.Contains(word.Word.Word)
            && _savedWordData.IsDiscovered(word.Key);

    IEnumerable<Exercice> GenerateSingleTopicGrammarLessonExercices(SingleTopicLessonData lesson)
    {
        var material = GetMaterialForSentences();
        return Shuffle(lesson.ExempleSentences.OfType<ExempleSentence>(), static x => x.Key, lesson)
            .Select(x => GenerateExempleSentenceExercice(lesson, x, material));
    }

    /// <summary>Until the lesson is completed always in the same order: whoever left it goes on behind what they have answered.</summary>
    IEnumerable<T> Shuffle<T>(IEnumerable<T> elements, Func<T, string> getKey, LessonData lesson)
    {
        var chance = _savedLessons.IsLessonFinished(lesson) ? $"{App.Current.Services.Get<RandomSources>().NewKey()}" : lesson.Key;
        return elements.OrderBy(x => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(chance + getKey(x)))), StringComparer.Ordinal);
    }

    static Exercice GenerateExempleSentenceExercice(ILessonTopic topic, ExempleSentence sentence, TestMaterial material) =>
        new PutSentenceInCorrectOrderExercice(topic, sentence, ParasiteBlocksForSentence, material);

    /// <summary>Decoys are taken from the words that the player knows.</summary>
    TestMaterial GetMaterialForSentences() => new(
        _savedWordData.GetWords(includeBonus: false), _savedWordData.GetUnlockedKanjisDictionary(), [], new HashSet<char>(), _dictionaries,
        new HashSet<UnlockableConjugationForm>());

    IEnumerable<Exercice> GenerateConjugationExercices(ConjugationLessonData lesson) =>
        from drill in lesson.Exercices
        from entry in PickUpDictionaryEntriesForConjugationExercice(lesson, drill)
        let exercice = GenerateConjugationExercice(entry, drill)
        where exercice is not null
        select exercice;

    /// <summary>The drill of one word; nothing for a word of another kind.</summary>
    static WriteConjugationFormExercice? GenerateConjugationExercice(DictionaryEntry entry, ConjugationLessonExerciceData drill) =>
        entry.ConjugableEntry?.Type == drill.DestinationForm.ConjugableType
            ? new WriteConjugationFormExercice(entry, drill.OriginForm, drill.DestinationForm) : null;

    IEnumerable<DictionaryEntry> PickUpDictionaryEntriesForConjugationExercice(ConjugationLessonData lesson, ConjugationLessonExerciceData drill) =>
        lesson.EntryKeysToForceInExercices.Select(x => GetForcedEntry(lesson, x)).OfType<DictionaryEntry>()
            .Concat(PickUpRandomEntriesFromUnlockedWordForConjugationExercice(lesson, drill));

    DictionaryEntry? GetForcedEntry(ConjugationLessonData lesson, string key)
    {
        if (_dictionary.Get(key) is { } entry) return entry;
        Log.Warning($"Lesson {lesson.Key} always drills the word '{key}', which the dictionary does not have. It is left out.");
        return null;
    }

    DictionaryEntry[] PickUpRandomEntriesFromUnlockedWordForConjugationExercice(ConjugationLessonData lesson, ConjugationLessonExerciceData drill)
    {
        var candidates = _savedWordData.GetWords(includeBonus: false)
            .Where(x => !lesson.EntryKeysToForceInExercices.Contains(x.Key) && !lesson.EntryKeysToExcludeInExercices.Contains(x.Key))
            .Where(x => IsEntryConcernedWithLesson(x, drill.OriginForm, drill.DestinationForm)).ToArray();
        return candidates.Length > drill.NExercices
            ? [.. Shuffle(candidates, x => drill.OriginForm.Key + drill.DestinationForm.Key + x.Key, lesson).Take(drill.NExercices)] : candidates;
    }

    static bool IsEntryConcernedWithLesson(DictionaryEntry entry, UnlockableConjugationForm originForm, UnlockableConjugationForm destinationForm) =>
        entry.HasConjugationForm(originForm) && entry.HasConjugationForm(destinationForm) && entry.ConjugableEntry?.Type == destinationForm.ConjugableType;
}
