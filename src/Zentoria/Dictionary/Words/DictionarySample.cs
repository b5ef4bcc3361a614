using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;

namespace Zentoria.Dictionary.Words;

/// <summary>Leafs through all words, to look at what the game knows of each.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class DictionarySample : Component
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] CharacterTexture _texture = null!;
    [Authored] InputField _search = null!;
    [Authored] string _firstKey = "";

    DictionaryEntryDataContainer data = null!;
    List<DictionaryEntry> words = [];
    int index, character;

    protected override void OnCreated()
    {
        data = Get<DictionaryEntryDataContainer>()!;
        words = [.. _dictionary.GetValues()];
        foreach (var word in words) _wordSavedData.UnlockWord(word.Key, save: false);
        _search.Changed.Subscribe(Find).AddTo(this);
    }

    protected override void OnStart() => Find(_firstKey);

    public void Go(int steps) => Show((index + steps + words.Count) % words.Count);

    /// <summary>By key, writing, reading or the beginning of the meaning.</summary>
    public void Find(string text)
    {
        var found = words.FindIndex(x => x.Key == text || x.Word.Word == text || x.Reading == text);
        if (found < 0) found = words.FindIndex(x => text != "" && x.Meaning.StartsWith(text, StringComparison.OrdinalIgnoreCase));
        if (found >= 0) Show(found);
    }

    /// <summary>One character of the word after the other.</summary>
    public void Write()
    {
        var characters = words[index].Word.Word.GetJapaneseCharacters();
        JapaneseCharacterDrawer.Instance?.DrawCharacter(characters[character++ % characters.Count], _texture, withAnimation: true);
    }

    void Show(int wanted)
    {
        (index, character) = (wanted, 0);
        data.SetValue(words[index]);
        Write();
    }
}
