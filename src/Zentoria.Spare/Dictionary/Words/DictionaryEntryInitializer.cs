namespace Zentoria.Dictionary.Words;

/// <summary>Puts one word into the container beside it.</summary>
public sealed class DictionaryEntryInitializer : Component
{
    [Authored] string _key = "";
    [Authored] JapaneseWordDictionary _dictionary = null!;

    protected override void OnCreated()
    {
        if (_key != "") Get<DictionaryEntryDataContainer>()!.SetValue(_dictionary.Get(_key));
    }
}
