namespace Zentoria.Dictionary.Words;

/// <summary>The pictures of words, as the table of pictures lists them.</summary>
public sealed class DictionaryEntryImagesData : DataAsset
{
    [Authored] string _table = "";

    readonly Dictionary<string, Element> byKey = [];
    Element[] elements = [];

    /// <param name="IsAmbiguous">It could stand for another word as well, so that nobody is asked what it shows.</param>
    /// <param name="AlsoShown">Keys of words that it shows as well: they are never wrong answers to it.</param>
    public sealed record Element(string Key, Sprite Image, bool IsAmbiguous, string[] AlsoShown);

    public Element[] GetEntries() => elements;

    public Element? GetImageElement(string key) => byKey.GetValueOrDefault(key);

    public Sprite? GetImage(string key) => GetImageElement(key)?.Image;

    protected override void OnLoaded()
    {
        if (_table == "") return;
        var table = TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, "tables", _table + ".tsv"));
        elements = [.. table.Keys.Select((key, row) => new Element(key, new Sprite("words/" + key), table.Cell(row, "Ambiguous") == "TRUE",
            table.Cell(row, "AlsoShown").Split(',', StringSplitOptions.RemoveEmptyEntries)))];
        foreach (var element in elements) byKey.TryAdd(element.Key, element);
    }
}
