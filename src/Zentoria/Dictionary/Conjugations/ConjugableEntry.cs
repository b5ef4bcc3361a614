using Zentoria.Dictionary.Display;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>All forms of one word, in the order of the table with the dictionary form last.</summary>
public sealed record ConjugableEntry(
    string Key, ConjugableEntryType Type, ConjugableEntryCategory? Category, IReadOnlyDictionary<ConjugationFormData, ConjugatedEntry> ConjugatedFormsDict)
{
    public char DictionaryTag => Type.DictionaryTag;
    public string AudioFolder => Type.AudioFolder;

    public static ConjugableEntry? From(
        ConjugationDataEntry? dataEntry, string dictionaryEntryKey, JapaneseWord dictionaryWord, string dictionaryEntryMeaning, Sprite? image,
        FuriganaSaveDataHolder furiganaSaveData)
    {
        if (dataEntry is null) return null;
        var dictionaryForm = dataEntry.ConjugatedFormsDict.FirstOrDefault(static x => x.Key.IsDictionaryForm).Value;
        var forms = new Dictionary<ConjugationFormData, ConjugatedEntry>(dataEntry.ConjugatedFormsDict.Count);
        foreach (var (form, word) in dataEntry.ConjugatedFormsDict)
            forms.Add(form, GenerateEntry(dataEntry, form, word, dictionaryEntryKey, dictionaryWord, dictionaryEntryMeaning, image, dictionaryForm,
                furiganaSaveData));
        return new ConjugableEntry(dataEntry.Key, dataEntry.Type, dataEntry.Category, forms);
    }

    public static ConjugatedEntry GenerateEntry(
        ConjugationDataEntry dataEntry, ConjugationFormData form, JapaneseWord word, string dictionaryEntryKey, JapaneseWord dictionaryWord,
        string dictionaryEntryMeaning, Sprite? image,
        JapaneseWord? dictionaryFormWord, FuriganaSaveDataHolder furiganaSaveData) => new(word, furiganaSaveData)
        {
            Key = ConjugatedEntry.GenerateEntryKey(dataEntry.Key, form),
            AudioKey = ConjugatedEntry.GenerateEntryAudioKey(dataEntry.Key, form),
            DictionaryForm = dictionaryFormWord,
            DictionaryWord = dictionaryWord,
            Definition = dictionaryEntryMeaning,
            WordDictionaryKey = dictionaryEntryKey,
            Form = form,
            Type = dataEntry.Type,
            Category = dataEntry.Category,
            // 食べない beside somebody who eats would say the opposite.
            Image = form.IsNegative ? null : image,
        };

    public ConjugatedEntry? GetConjugatedWord(string formTag)
    {
        foreach (var entry in ConjugatedFormsDict.Values)
            if (entry.Form.Tag == formTag) return entry;
        return null;
    }

    /// <summary>The dictionary form when the word lacks the wanted one.</summary>
    public ConjugatedEntry? GetConjugatedWord(ConjugationFormData form) =>
        ConjugatedFormsDict.GetValueOrDefault(form) ?? GetConjugatedWord(ConjugatedFormTagConstants.GetDictionaryFormTag());

    /// <summary>How a word may be read that was asked for in this form, the usual way first.</summary>
    /// <param name="shown">The form from which it was asked: whoever repeats it has not changed it.</param>
    public string[] GetReadings(ConjugationFormData form, ConjugationFormData? shown = null) =>
        [.. ((IReading)GetConjugatedWord(form)!).GetReadings(),
            .. form.AlsoRight.Where(x => x != shown && HasForm(x)).SelectMany(x => ((IReading)ConjugatedFormsDict[x]).GetReadings())];

    public bool HasForm(ConjugationFormData form) => ConjugatedFormsDict.ContainsKey(form);
}
