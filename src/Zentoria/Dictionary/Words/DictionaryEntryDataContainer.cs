namespace Zentoria.Dictionary.Words;

/// <summary>The word that the views beneath it show.</summary>
public sealed class DictionaryEntryDataContainer : ReactivePropertyDataContainer<DictionaryEntry?>;
