using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

/// <summary>A word among others that resemble it.</summary>
static class WordChoices
{
    public static MultipleChoiceAnswerWithJapaneseWords FromContext(
        DictionaryEntry entry, ExempleSentence sentence, TestMaterial material, WordSimilarity similarity, Func<IJapaneseWordWithMeaning, string> text)
    {
        var words = WordSimilarityFinderUtils.GetClosestRelatedJapaneseWordsFromContext(entry, sentence.Sentence, material, similarity with { Text = text });
        return new MultipleChoiceAnswerWithJapaneseWords(words, text(Questions.WordQuestionUtils.GetUsedWord(entry, sentence, material.Dictionaries)), text);
    }

    /// <param name="alsoRight">Keys of words that would be right as well.</param>
    public static MultipleChoiceAnswerWithJapaneseWords FromMeaning(
        int numberOfAnswers, DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, IReadOnlyDictionary<char, KanjiEntry> kanjiPool,
        params string[] alsoRight)
    {
        var similarity = new WordSimilarity
        {
            Count = numberOfAnswers,
            BasedOnMeaning = true,
            ExcludeReadingHomonyms = true,
            Shuffle = true,
            AddEntry = true,
            KeysToExclude = alsoRight.ToHashSet(),
        };
        return new MultipleChoiceAnswerWithJapaneseWords(
            [.. WordSimilarityFinderUtils.GetClosestRelatedWords(entry, candidates, kanjiPool, similarity)], entry.Word.Word, static x => x.Word);
    }

    /// <summary>The written form is the right answer: only written forms are on offer.</summary>
    public static MultipleChoiceAnswerWithJapaneseWords FromParticles(
        int numberOfAnswers, DictionaryEntry particle, ExempleSentence sentence, IReadOnlyList<DictionaryEntry> candidates)
    {
        var others = WordSimilarityFinderUtils.GetCandidatesForParticleQuestion(particle, sentence, candidates).DistinctBy(static x => x.Word.Word).ToArray();
        IJapaneseWordWithMeaning[] words = [.. others.PickNRandomElements(numberOfAnswers - 1), particle];
        words.Shuffle();
        return new MultipleChoiceAnswerWithJapaneseWords(words, particle.Word.Word, static x => x.Word);
    }
}
