using System.Text.Json;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Talks;

/// <summary>Everything that is said, place by place. A talk is found as <c>talks/takamatsu/breakfast</c>.</summary>
public sealed class TalkBook : DataAsset, IAssetFolder
{
    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);

    [Authored] string _file = "";
    [Authored] TalkTextDictionary _texts = null!;
    [Authored] TextFormatter _formatter = null!;
    [Authored] AnswerType _choose = null!;
    [Authored] AnswerType _type = null!;
    [Authored] AnswerType _order = null!;
    [Authored] AnswerType _pay = null!;

    readonly Dictionary<string, TalkPlace> places = [];
    Dictionary<string, TalkBlock[]>? blocks;

    Dictionary<string, TalkBlock[]> Blocks => blocks ??= FilesRead.Get(Path.Combine(ContentLibrary.Current.Folder, _file), Read);

    public IEnumerable<TalkPlace> Places => Blocks.Keys.Select(x => PlaceCalled(x)!);

    public DataAsset? Find(string name) => PlaceCalled(name);

    public TalkPlace? PlaceCalled(string name)
    {
        if (places.TryGetValue(name, out var known)) return known;
        return Blocks.TryGetValue(name, out var all) ? places[name] = new TalkPlace(this, name, all) : null;
    }

    /// <summary>The place a scene belongs to: a house is called like its place, with its own name behind.</summary>
    public TalkPlace? PlaceOfScene(string scene) =>
        Blocks.Keys.Where(x => scene.StartsWith(x, StringComparison.Ordinal)).MaxBy(static x => x.Length) is { } name ? PlaceCalled(name) : null;

    public GameText Text(string key) => new(key, _texts, _formatter);

    public AnswerType TypeOf(string? answerKind) => answerKind switch
    {
        "type" => _type,
        "order" => _order,
        "pay" => _pay,
        _ => _choose,
    };

    static Dictionary<string, TalkBlock[]> Read(string file)
    {
        using var stream = File.OpenRead(file);
        return JsonSerializer.Deserialize<Dictionary<string, TalkBlock[]>>(stream, json)
            ?? throw new ContentException(file, "there are no talks in it. Run tools/talks/check.py write.");
    }
}
