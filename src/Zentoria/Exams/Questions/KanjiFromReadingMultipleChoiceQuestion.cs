using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Questions;

using Segment = (string Text, string Reading);

/// <summary>Gives the reading of a word and asks for its kanji, among others that look alike.</summary>
public sealed class KanjiFromReadingMultipleChoiceQuestion(int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(entry.ReplaceWordWithItsReadingInSentence(exempleSentence, material.Dictionaries), TestDescriptions.SelectWord),
        new MultipleChoiceAnswer(
            GetChoices(numberOfAnswers, entry.GetUsedWord(exempleSentence, material.Dictionaries), material),
            entry.GetUsedWord(exempleSentence, material.Dictionaries).Word),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence)
{
    const int maxAttempts = 50;

    public static string[] GetChoices(int numberOfAnswers, IJapaneseWordWithMeaning word, TestMaterial material)
    {
        var wanted = numberOfAnswers - 1;
        var kanjiPool = material.Kanji;
        var rightWritings = GetHomonyms(word, material.Words);
        var segments = FuriganaUtils.SplitIntoReadings(word.Furigana);
        var writings = GetLookAlikes(segments, kanjiPool);
        if (segments.Count > 1) writings.AddRange(writings.Where(static x => !x.Any(static c => c.IsKana())).SelectMany(Orderings.Of).ToList());
        var choices = writings.Where(x => !rightWritings.Contains(x)).Distinct().ToList();
        Fill(choices, wanted, word.Word, rightWritings, segments.Where(IsKanji).ToList(), [.. kanjiPool.Keys]);
        return Choices.Complete(choices, wanted, word.Word);
    }

    /// <summary>The word and those that are read the same: 暑い is no wrong way to write あつい.</summary>
    static HashSet<string> GetHomonyms(IJapaneseWordWithMeaning word, IEnumerable<DictionaryEntry> words)
    {
        var form = (word as ConjugatedEntry)?.Form;
        return [word.Word, .. words.Select(x => x.InForm(form)).Where(x => x.Reading == word.Reading).Select(static x => x.Word)];
    }

    /// <summary>Every writing with some kanji swapped for ones that look alike and that the player knows.</summary>
    static List<string> GetLookAlikes(List<Segment> segments, IReadOnlyDictionary<char, KanjiEntry> kanjiPool)
    {
        List<string> writings = [""];
        foreach (var segment in segments)
        {
            if (!IsKanji(segment))
            {
                writings = writings.ConvertAll(x => x + segment.Text);
                continue;
            }
            foreach (var kanji in segment.Text)
            {
                char[] alternatives = [kanji, .. kanjiPool.GetValueOrDefault(kanji)?.SimilarKanjis.Where(kanjiPool.ContainsKey) ?? []];
                writings = [.. writings.SelectMany(_ => alternatives, static (x, alternative) => x + alternative)];
            }
        }
        return writings;
    }

    /// <summary>Any other kanji will do when too few look alike.</summary>
    static void Fill(List<string> choices, int wanted, string word, HashSet<string> rightWritings, List<Segment> kanjiSegments, char[] kanjiPool)
    {
        for (var attempt = 0; attempt < maxAttempts && choices.Count < wanted && kanjiSegments.Count > 0; attempt++)
        {
            var segment = kanjiSegments.PickOneRandomElement().Text;
            var old = segment.ToCharArray().PickOneRandomElement();
            var other = kanjiPool.PickOneRandomElement();
            var choice = word.Replace(segment, segment.Replace(old, other));
            if (other != default && !rightWritings.Contains(choice) && !choices.Contains(choice)) choices.Add(choice);
        }
    }

    static bool IsKanji(Segment segment) => segment.Text != segment.Reading;
}
