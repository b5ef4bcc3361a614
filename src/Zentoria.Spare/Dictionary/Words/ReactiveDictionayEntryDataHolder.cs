namespace Zentoria.Dictionary.Words;

/// <summary>A shared word that tells each time it is set, also to the same one again.</summary>
public sealed class ReactiveDictionayEntryDataHolder : DataAsset
{
    readonly ObservableValue<DictionaryEntry?> dictionaryEntry = new();

    public ReadOnlyValue<DictionaryEntry?> DictionaryEntry => dictionaryEntry;

    public void SetValue(DictionaryEntry? entry) => dictionaryEntry.SetValue(entry, forceNotify: true);
}
