namespace Zentoria.Dictionary.Sentences;

/// <summary>What is drawn beside each sentence. A drawing made for sentences goes before the word's own of the same name.</summary>
public sealed class SentencePicturesData : DataAsset
{
    [Authored] string _table = "";

    readonly Dictionary<string, string[]> names = [];

    public Sprite[] Of(ExempleSentence? sentence) =>
        sentence is null ? [] : Array.ConvertAll(names.GetValueOrDefault(sentence.Key, []), static x => new Sprite(PathOf(x)));

    protected override void OnLoaded()
    {
        var table = TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, "tables", _table + ".tsv"));
        foreach (var (row, key) in table.Keys.Index()) names[key] = table.Cell(row, "Pictures").Split(',', StringSplitOptions.RemoveEmptyEntries);
    }

    static string PathOf(string name) => $"sentences/{name}" is var own && ArtLibrary.Instance.Exists(own) ? own : $"words/{name}";
}
