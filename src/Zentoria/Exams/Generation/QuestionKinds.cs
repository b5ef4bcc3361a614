using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Questions;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;
using static Zentoria.Exams.Questions.TestQuestionType;

namespace Zentoria.Exams.Generation;

/// <summary>Decides what can be asked about a word, and with that what learners are ever asked.</summary>
static class QuestionKinds
{
    const float grammarAudioShare = 0.5f;
    const float sentenceOrderShare = 0.3f;
    /// <summary>Who only ever hears single words does not follow a conversation.</summary>
    const float heardSentenceShare = 0.6f;

    /// <summary>The sentence of a foreign name, which reads like any other word.</summary>
    static readonly IReadOnlySet<string> excludedSentenceKeys = new HashSet<string> { "285" };

    public static List<TestQuestionType> GetQuestionsTypes(DictionaryEntry entry, ExempleSentence? sentence, TestMaterial material) =>
        [.. entry.IsGrammar ? GetGrammarQuestionTypes(entry, sentence, material) : GetVocabularyQuestionTypes(entry, sentence, material)];

    static IEnumerable<TestQuestionType> GetGrammarQuestionTypes(DictionaryEntry entry, ExempleSentence? sentence, TestMaterial material)
    {
        if (sentence is null) yield break;
        yield return PutSentenceInCorrectOrder;
        if (Utils.RandomTirage(grammarAudioShare)) yield return PutSentenceInCorrectOrderFromAudio;
        if (!entry.IsParticle || !sentence.Sentence.ShowsGapOf(entry)) yield break;
        if (WordSimilarityFinderUtils.GetCandidatesForParticleQuestion(entry, sentence, material.Words).Length > 2) yield return ParticleInSentenceMultiple;
    }

    static IEnumerable<TestQuestionType> GetVocabularyQuestionTypes(DictionaryEntry entry, ExempleSentence? sentence, TestMaterial material)
    {
        var hasSentence = sentence is not null;
        var hasEnoughWords = material.Words.Count > 3;
        var hasGap = sentence?.Sentence.ShowsGapOf(entry) == true;
        var word = entry.Word;

        if (hasGap && !excludedSentenceKeys.Contains(sentence!.Key))
        {
            yield return WordReadingFromMeaningOpen;
            yield return WordReadingFromAudioOpen;
        }
        else
        {
            yield return WordReadingFromMeaningOpenWithoutExempleSentence;
        }
        if (sentence?.Sentence.MoveableBlockCount > 1)
        {
            if (Utils.RandomTirage(heardSentenceShare)) yield return PutSentenceInCorrectOrderFromAudio;
            if (Utils.RandomTirage(sentenceOrderShare)) yield return PutSentenceInCorrectOrder;
        }
        if (hasEnoughWords)
        {
            if (!entry.IsMeaningSameAsWord) yield return hasGap ? WordFromMeaningMultiple : WordFromMeaningMultipleWithoutExempleSentence;
            if (hasGap) yield return MissingWordReadingFromContextMultiple;
        }
        if (word.HasKanji)
        {
            if (hasSentence && material.Kanji.Count > 4) yield return KanjiFromReadingMultiple;
            yield return hasSentence ? WordReadingOpen : WordReadingOpenWithoutExempleSentence;
            yield return hasSentence ? WordReadingMultiple : WordReadingMultipleWithoutExempleSentence;
            if (hasSentence && hasEnoughWords && word.IsFullKanjiWord) yield return WordReadingAmongWordsMultiple;
        }
        if (hasSentence && word.Word.IsFullKatakana() && word.Word.ConvertKatakanaToHiragana().All(material.Kana.Contains))
            yield return KatakanaFromReadingMultiple;
        if (entry.IsImageElligibleForTest) yield return WordFromImageMultiple;
        if (ConjugationForms.IsElligibleForConjugationExercice(entry, material.ConjugationForms)) yield return ConjugateOpen;
    }
}
