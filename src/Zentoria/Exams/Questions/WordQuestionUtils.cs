using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Questions;

/// <summary>Shows a sentence with one word standing out, missing or written otherwise.</summary>
public static class WordQuestionUtils
{
    const string make = "する", makeKey = "K00185";

    public static string GetPlaceHolder() => PutInEvidence("……");

    /// <summary>The form in which the sentence uses the word; the word itself where the sentence has it in other clothes.</summary>
    public static IJapaneseWordWithMeaning GetUsedWord(this DictionaryEntry entry, ExempleSentence sentence, JapaneseWordsDictionaries dictionaries) =>
        sentence.Sentence.ExtractWordFromSentence(entry, dictionaries) ?? entry;

    public static IReading GetReadingIn(this DictionaryEntry entry, ExempleSentence sentence, JapaneseWordsDictionaries dictionaries)
    {
        var used = entry.GetUsedWord(sentence, dictionaries);
        return entry.IsReadAsNextWordWants ? new JapaneseWord(used.Reading, null, null) : used;
    }

    /// <summary>
    /// Whoever knows the meaning alone may think of another word for it, ばしょ for ところ, or say it in another way: おすし, 食べないです for 食べません,
    /// おはようございます.
    /// </summary>
    public static string[] GetReadingsOfSynonyms(this DictionaryEntry entry, ExempleSentence? sentence, JapaneseWordsDictionaries dictionaries)
    {
        var used = sentence is null ? entry : entry.GetUsedWord(sentence, dictionaries);
        var isBeforeNoun = sentence?.Sentence.HasBeforeNoun(entry, dictionaries) == true;
        string[] words = [.. entry.SynonymKeys.Select(dictionaries.GetDictionaryEntry).OfType<DictionaryEntry>()
            .Where(x => Fits(x.Key, x.DictionaryFormWord.Word)).SelectMany(GetReadings)];
        return [.. used is ConjugatedEntry ? GetReadings(entry) : [], .. words,
            .. entry.AlsoSaid.Where(x => Fits(x, x)).SelectMany(GetReadingsAlsoSaid)];

        bool Fits(string synonym, string word) =>
            sentence is null || !entry.SeldomFitting.Contains(synonym) || sentence.CanReplace(entry.DictionaryFormWord.Word, word);

        string[] GetReadings(DictionaryEntry word)
        {
            if (used is ConjugatedEntry conjugated) return word.GetReadingsInPlaceOf(conjugated, isBeforeNoun);
            // 黄色の電車 is no 黄色いの電車.
            return sentence is not null && entry.IsNoun && word.IsAdjective ? [] : ((IReading)word).GetReadings();
        }

        // おどろきました is びっくりしました.
        IEnumerable<string> GetReadingsAlsoSaid(string said) =>
            used is ConjugatedEntry && said.EndsWith(make, StringComparison.Ordinal) && dictionaries.GetDictionaryEntry(makeKey) is { } verb
                ? GetReadings(verb).Select(x => said[..^make.Length] + x)
                : [said.Replace(entry.DictionaryFormWord.Reading, used.Reading)];
    }

    /// <summary>In the form that fits there: 美しい花 is きれいな花 and 大きい声 is 大きな声, but きれいに is no 美しいに.</summary>
    static string[] GetReadingsInPlaceOf(this DictionaryEntry word, ConjugatedEntry used, bool isBeforeNoun)
    {
        var (type, form) = (used.Type.Key, used.Form.Tag);
        if (word.ConjugableEntry is not { } forms)
            return isBeforeNoun && (type, form) == ("iAdj", "z") && word.Category == DictionaryEntryCategory.Determiner ? ((IReading)word).GetReadings() : [];
        return (type, form, forms.Type.Key) switch
        {
            ("iAdj", "z", "naAdj") when isBeforeNoun => Read("na"),
            ("iAdj", "stem", "naAdj") => [.. Read("z").Select(static x => x + "に")],
            ("naAdj", "na", "iAdj") => Read("z"),
            ("naAdj", "z", "iAdj") => [],
            _ => Read(form),
        };

        string[] Read(string tag) => forms.GetConjugatedWord(tag) is { } found ? forms.GetReadings(found.Form) : [];
    }

    public static string ReplaceWordWithPlaceholderInSentence(this DictionaryEntry entry, ExempleSentence sentence, JapaneseWordsDictionaries dictionaries) =>
        sentence.Sentence.Replace(entry, GetPlaceHolder()).ToExerciceSentenceString(dictionaries);

    public static string ReplaceWordInSentence(this DictionaryEntry entry, ExempleSentence sentence, string replacement,
        JapaneseWordsDictionaries dictionaries) =>
        sentence.Sentence.Replace(entry, PutInEvidence(replacement)).ToExerciceSentenceString(dictionaries);

    public static string PutWordInEvidenceInSentence(this DictionaryEntry entry, ExempleSentence sentence, JapaneseWordsDictionaries dictionaries) =>
        entry.ReplaceWordInSentence(sentence, entry.GetUsedWord(sentence, dictionaries).Word, dictionaries);

    public static string ReplaceWordWithItsReadingInSentence(this DictionaryEntry entry, ExempleSentence sentence, JapaneseWordsDictionaries dictionaries) =>
        entry.ReplaceWordInSentence(sentence, entry.GetUsedWord(sentence, dictionaries).Reading, dictionaries);

    /// <summary>Without anything that would help: no readings, links or colours.</summary>
    public static string ToExerciceSentenceString(this JapaneseSentence sentence, JapaneseWordsDictionaries dictionaries) =>
        sentence.ToDisplayString(dictionaries, withFurigana: false, highlightedWord: null, withLinks: false, withColor: false);

    public static string Highlight(this string text) => text.WithStyle(TextStyle.TestElementHighlight);

    static string PutInEvidence(string word) => word.Highlight().Bold();
}
