using Zentoria.Dictionary.Words;

namespace Zentoria.Game.Words;

/// <summary>Which drawings of the world stand for a word, besides the pictures of the dictionary.</summary>
public sealed class SpriteVocabularyListData : DataAsset
{
    [Authored] DictionaryEntryImagesData? _dictionaryImages = null;
    [Authored] SpriteWithVocabulary[] _data = [];

    Dictionary<Sprite, string>? dictionary;

    /// <returns>Nothing for a drawing that stands for no word.</returns>
    public string GetWordKey(Sprite? sprite) => sprite is null ? "" : (dictionary ??= Build()).GetValueOrDefault(sprite, "");

    Dictionary<Sprite, string> Build()
    {
        var words = new Dictionary<Sprite, string>();
        foreach (var element in _dictionaryImages?.GetEntries() ?? []) words[element.Image] = element.Key;
        foreach (var entry in _data)
            if (entry.Sprite is not null) words[entry.Sprite] = entry.WordKey;
        return words;
    }
}

public sealed class SpriteWithVocabulary
{
    [Authored] Sprite? _sprite = null;
    [Authored] string _wordKey = "";

    public Sprite? Sprite => _sprite;
    public string WordKey => _wordKey;
}
