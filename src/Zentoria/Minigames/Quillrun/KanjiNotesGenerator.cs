using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Japanese.Readings;
using Zentoria.Story.Secrets;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Quillrun;

/// <summary>Lays out the notes of each board.</summary>
[Requires(typeof(KanjiNotesDataContainer))]
public sealed class KanjiNotesGenerator : Component
{
    const float twoNotesProba = .7f;

    // Until the scholar has blushed, the word for it is never far.
    const float secretWordProba = .2f;

    // Among words that are alike, some fall out.
    const int spareWords = 4;

    [Authored] GameConfig _config = null!;
    [Authored] WordPool _wordPool = null!;
    [Authored] IntReactiveVariable _currentStep = null!;
    [Authored] WordsSavedDataHolder _saveWords = null!;
    [Authored] KanjiReadingDictionary _kanjiReadings = null!;
    [Authored] SelectedKanjiNoteVariable _selectedNote = null!;
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secrets = null!;

    enum Face { Reading, Meaning, Picture, Word }

    static Engine.Platform.RandomSources Random => App.Current.Services.Get<Engine.Platform.RandomSources>();

    protected override void OnStart() => _currentStep.Property.Where(static x => x != 0).Subscribe(OnGameStepChanged).AddTo(this);

    void OnGameStepChanged(int step)
    {
        _selectedNote.Clear();
        Get<KanjiNotesDataContainer>()!.SetValue(GenerateNotes(_config.GetStepParameters(step)));
    }

    public IKanjiNote[] GenerateNotes(NotesGenerationParameters parameters)
    {
        var random = Random.NewGenerator();
        var counts = GenerateNoteCounts(parameters.MaxElements - random.Next(parameters.MaxIntruders + 1), parameters.AllowMoreThanTwoMatchesPerWord);
        var slots = parameters.MaxElements - counts.Sum();
        var fakes = parameters.IntrudersNotNecessaryWords ? random.Next(slots + 1) : 0;
        var words = SelectWords(counts.Count + slots - fakes, parameters.UseComplexAlgo);
        var notes = new List<IKanjiNote>(GenerateIntruderNotRealWord(words, fakes));
        for (var i = 0; i < words.Count; i++)
        {
            if (i < counts.Count) notes.AddRange(GetWordRelatedNotes(words[i], counts[i]));
            else if (!BelongsToAny(words.Where(x => x != words[i]), words[i].Reading)) notes.Add(GetRandomIntruderNote(words[i]));
        }
        notes.Shuffle();
        return [.. notes];
    }

    /// <summary>How many notes each word gets: two or three. One that is left over becomes an intruder.</summary>
    public static List<int> GenerateNoteCounts(int n, bool allowThree)
    {
        var counts = new List<int>();
        for (var left = n; left >= 2; left -= counts[^1])
            counts.Add(Math.Min(left, allowThree && Random.NextShare() >= twoNotesProba ? 3 : 2));
        return counts;
    }

    static IEnumerable<IKanjiNote> GetWordRelatedNotes(DictionaryEntry word, int count)
    {
        yield return GenerateNote(word, word.Key, Face.Word);
        foreach (var face in GetPossibleFaces(word, isIntruder: false, count > 2).PickNRandomElements(count - 1))
            yield return GenerateNote(word, word.Key, face);
    }

    static IKanjiNote GetRandomIntruderNote(DictionaryEntry word) =>
        GenerateNote(word, KanjiNoteExtensions.IntruderKey, GetPossibleFaces(word, isIntruder: true, moreThanTwo: false).PickOneRandomElement());

    /// <summary>A picture and a meaning of the same word would tell nothing of its Japanese.</summary>
    static List<Face> GetPossibleFaces(DictionaryEntry word, bool isIntruder, bool moreThanTwo)
    {
        List<Face> faces = [Face.Reading];
        if (!word.IsImageElligibleForTest) faces.Add(Face.Meaning);
        else if (moreThanTwo) faces.Add(word.IsMeaningSameAsWord || Random.NextShare() < .5f ? Face.Picture : Face.Meaning);
        else faces.AddRange([Face.Picture, Face.Meaning]);
        if (isIntruder) faces.Add(Face.Word);
        else if (word.IsMeaningSameAsWord) faces.Remove(Face.Meaning);
        return faces;
    }

    static IKanjiNote GenerateNote(DictionaryEntry word, string key, Face face) => face switch
    {
        Face.Reading => new ReadingKanjiNote(key, word.Reading),
        Face.Meaning => new MeaningKanjiNote(key, word.Meaning, word.Reading, word.SecondaryReading),
        Face.Picture => new ImageKanjiNote(key, word.Image, word.Reading, word.SecondaryReading),
        _ => new WordKanjiNote(key, word.Word.Word, word.Reading, word.SecondaryReading),
    };

    /// <summary>No two of them could lay claim to the same card.</summary>
    List<DictionaryEntry> SelectWords(int total, bool areRelated)
    {
        var pool = _wordPool.Value;
        var first = FindSecretWord(pool) ?? pool.PickOneRandomElement()!;
        List<DictionaryEntry> words = [first];
        foreach (var word in areRelated ? GetRelatedWords(first, total + spareWords) : pool.PickNRandomElements(pool.Length))
        {
            if (words.Count == total) break;
            if (!words.Exists(x => WordSimilarityFinderUtils.ShareCard(x, word))) words.Add(word);
        }
        return words;
    }

    IEnumerable<DictionaryEntry> GetRelatedWords(DictionaryEntry word, int count)
    {
        var kanji = _saveWords.GetUnlockedKanjisDictionary() is { Count: > 0 } unlocked ? unlocked : _saveWords.GetAllKanjisDictionary();
        return WordSimilarityFinderUtils.GetClosestRelatedWords(word, _wordPool.Value, kanji,
            new WordSimilarity { Count = count, BasedOnReading = true, BasedOnMeaning = true, ExcludeReadingHomonyms = true });
    }

    DictionaryEntry? FindSecretWord(DictionaryEntry[] pool) =>
        _secrets.IsSecretFound(_secret) || Random.NextShare() >= secretWordProba ? null : Array.Find(pool, static x => x.Key == SukiNoteDropHandler.SecretWord);

    IEnumerable<IKanjiNote> GenerateIntruderNotRealWord(List<DictionaryEntry> words, int count)
    {
        if (count == 0 || words.PickOneRandomElement() is not { } word) return [];
        return FakeReadingGenerator.GetSimilarFakeReadings(word.Furigana, word.Reading, count, _saveWords.GetCharKanaUnlocked(),
            includeWordReadingInResult: false)
            .Where(x => !BelongsToAny(words, x)).Select(static x => new ReadingKanjiNote(KanjiNoteExtensions.IntruderKey, x));
    }

    bool BelongsToAny(IEnumerable<DictionaryEntry> words, string reading) => words.Any(x => ReadingChoices.MayBeRight(x, reading, _kanjiReadings));
}
