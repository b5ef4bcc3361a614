using System.Globalization;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Display;

public sealed class SerializableFuriganaSaveData
{
    /// <summary>The mode, as a <see cref="FuriganaMode"/>.</summary>
    public int O;
    /// <summary>Words without furigana in the mode word by word.</summary>
    public string[]? K;
}

/// <summary>When readings stand above kanji. The numbers are saved.</summary>
public enum FuriganaMode { Always = 0, Never = 1, UntilMastered = 2, WordByWord = 3 }

/// <summary>Where the player wants to see furigana. Every Japanese text asks here.</summary>
public sealed class FuriganaSaveDataHolder : JsonBasedSaveData<SerializableFuriganaSaveData>
{
    public const int DefaultOption = (int)FuriganaMode.Always;

    [Authored] LearningWordsSaveDataHolder _wordLearnSaveData = null!;

    readonly ObservableValue<int> optionProperty = new(DefaultOption);
    readonly HashSet<string> dictionaryKeys = [];
    readonly Subject<Unit> onOptionChanged = new();

    public ReadOnlyValue<int> OptionProperty => optionProperty;
    public Observable<Unit> OnOptionChanged => onOptionChanged;

    public void ChangeOption(int newValue)
    {
        if (newValue == optionProperty.Value) return;
        ChooseForNextSlot("", newValue.ToString(CultureInfo.InvariantCulture));
        optionProperty.SetValue(newValue);
        NotifyAndSave();
    }

    /// <summary>For the mode word by word; false when nothing changed.</summary>
    public bool ShowFurigana(DictionaryEntry entry, bool show)
    {
        if (!(show ? dictionaryKeys.Remove(entry.Key) : dictionaryKeys.Add(entry.Key))) return false;
        NotifyAndSave();
        return true;
    }

    public bool ShouldHaveFurigana(string dictionaryEntryKey) => (FuriganaMode)optionProperty.Value switch
    {
        FuriganaMode.Never => false,
        FuriganaMode.UntilMastered => !_wordLearnSaveData.IsMastered(dictionaryEntryKey),
        FuriganaMode.WordByWord => !dictionaryKeys.Contains(dictionaryEntryKey),
        _ => true,
    };

    public bool ShouldHaveFurigana(DictionaryEntry entry) => ShouldHaveFurigana(entry.Key);

    public bool ShouldHaveFurigana(ConjugatedEntry entry) => ShouldHaveFurigana(entry.WordDictionaryKey);

    /// <summary>Names have it unless the player never wants any: nobody can guess them.</summary>
    public bool ShouldHaveFurigana(IJapaneseWordWithMeaning? word) => word switch
    {
        DictionaryEntry entry => ShouldHaveFurigana(entry),
        ConjugatedEntry form => ShouldHaveFurigana(form),
        _ => ShouldHaveFurigana(),
    };

    public bool ShouldHaveFurigana() => optionProperty.Value != (int)FuriganaMode.Never;

    protected override void OnLoaded() => ChooseAgain();

    protected override void Choose(string what, string? value) => ChangeOption(int.Parse(value!, CultureInfo.InvariantCulture));

    protected override void ClearContent()
    {
        optionProperty.SetValue(DefaultOption);
        dictionaryKeys.Clear();
    }

    protected override void Load(SerializableFuriganaSaveData record)
    {
        optionProperty.SetValue(record.O);
        dictionaryKeys.UnionWith(record.K ?? []);
    }

    protected override SerializableFuriganaSaveData ToSerializableData() => new() { O = optionProperty.Value, K = [.. dictionaryKeys] };

    void NotifyAndSave()
    {
        onOptionChanged.OnNext(Unit.Default);
        Save();
    }
}
