using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Talks;

/// <summary>What is said in one place. Its talks lead to each other, so all of them are made together.</summary>
public sealed class TalkPlace(TalkBook book, string place, TalkBlock[] blocks) : DataAsset, IAssetFolder
{
    readonly Dictionary<(string Kind, string Key), TalkBlock> byKey = blocks.DistinctBy(static x => (x.Kind, x.Key)).ToDictionary(static x => (x.Kind, x.Key));
    // What can follow a talk never changes, and all marks ask for it whenever the story does.
    readonly Dictionary<string, TalkBlock[]> following = [];
    readonly Dictionary<string, string[][]> ends = [];
    readonly ILookup<string, (string Who, TalkLine Line)> awaiting = blocks.SelectMany(static x => x.When, static (block, line) => (Who: block.Key, Line: line))
        .SelectMany(static x => x.Line.All.Where(static y => y is ["heard", _]).Select(y => (Heard: y[1], x.Who, x.Line))).ToLookup(static x => x.Heard,
            static x => (x.Who, x.Line));
    readonly HashSet<string> thanks = [.. blocks.Where(static x => x is { Kind: "person", Options: ["at", "gift"] }).SelectMany(static x => x.When).Select(static x => x.Talk),
        .. blocks.SelectMany(static x => x.Starts).Where(static x => x is ["review", _]).Select(static x => x[1])];
    Dictionary<string, (DialogueNodeData Node, TalkBlock Block)>? talks;

    public string Key => place;
    public IReadOnlyList<TalkBlock> Blocks => blocks;

    Dictionary<string, (DialogueNodeData Node, TalkBlock Block)> Talks => talks ??= MakeTalks();

    public DataAsset? Find(string name) => Talk(name);

    public DialogueNodeData? Talk(string key) => Talks.TryGetValue(key, out var talk) ? talk.Node : null;

    /// <summary>The block of that kind and key.</summary>
    public TalkBlock? Block(string kind, string key) => byKey.GetValueOrDefault((kind, key));

    /// <summary>The block a node was made of; nothing for nodes of elsewhere.</summary>
    public TalkBlock? BlockOf(DialogueNodeData node) => Talks.Values.FirstOrDefault(x => x.Node == node).Block;

    /// <summary>Whether somebody answers with it to a present, or to words they were given back.</summary>
    public bool IsThanks(DialogueNodeData? node) => node is not null && BlockOf(node) is { } talk && thanks.Contains(talk.Key);

    /// <summary>The talk a text stands in. Talks of several people may follow each other without a question between them.</summary>
    public TalkBlock? TalkWith(GameText text) => text.Key.Split('/') is [_, "talk", var talk, _] ? Block("talk", talk) : null;

    /// <summary>What a talk, or anything its answers lead to, begins when it ends; the nearest first.</summary>
    public IEnumerable<string[]> StartsBehind(DialogueNodeData talk) => BlockOf(talk) is { } block ? StartsBehind(block) : [];

    public IEnumerable<string[]> StartsBehind(TalkBlock talk) => Following(talk).SelectMany(static x => x.Starts);

    /// <summary>The same, with what the scenes among them begin.</summary>
    public string[][] EndsBehind(TalkBlock talk) =>
        ends.TryGetValue(talk.Key, out var known) ? known : ends[talk.Key] = [.. StartsBehind(talk).SelectMany(WithScene)];

    /// <param name="heard">With its place, as in conditions: <c>konpira/smallBox</c>.</param>
    public bool CanLeadTo(TalkBlock talk, string heard) => Array.Exists(Following(talk), x => $"{place}/{x.Key}" == heard);

    /// <summary>Whether this talk has already brought what it can towards a task that needs several.</summary>
    public bool HasGivenPieceOf(string task, TalkBlock talk) =>
        Array.Exists(Following(talk),
            x => Array.Exists(x.Starts, start => start is ["done", var one, _] && one == task) && StoryConditions.Instance.IsTrue(["heard", x.Key]));

    /// <summary>What begins with it: a scene may hold a talk that ends a task or lead to the next scene, and a ride to such a scene.</summary>
    public IEnumerable<string[]> WithScene(string[] start) => WithScenes(start, []);

    IEnumerable<string[]> WithScenes(string[] start, HashSet<string> seen) => start switch
    {
        ["scene", var key] when seen.Add(key) && Block("scene", key) is { } scene =>
            scene.Steps.SelectMany(step => step.Do?.Split(' ') is ["talk", var talk] && Block("talk", talk) is { } held ? StartsBehind(held) : [])
                .Concat(scene.Starts)
                .SelectMany(x => WithScenes(x, seen)),
        ["ride", var vehicle] =>
            blocks.Where(x => x.Kind == "scene" && x.When.SelectMany(static y => y.All).Any(y => y is ["on", var one] && one == vehicle))
                .SelectMany(static x => x.Starts),
        _ => [start],
    };

    /// <summary>Whether somebody waits until one has heard this before they go on to such an end: the bride gives what the groom is to get.</summary>
    /// <param name="by">Nobody else counts.</param>
    public bool IsAwaited(TalkBlock talk, Func<string[], bool> isEnd, string? by = null)
    {
        var heard = Following(talk).SelectMany(HeardWith).Where(static x => !StoryConditions.Instance.IsTrue(["heard", x])).ToArray();
        return heard.SelectMany(x => awaiting[x])
            .Any(x => (by is null || x.Who == by) && x.Line.All.All(IsTrueThen) && Block("talk", x.Line.Talk) is { } next && EndsBehind(next).Any(isEnd));

        bool IsTrueThen(string[] condition) => condition is ["heard", var key] && heard.Contains(key)
            || condition is ["item", _] && StartsBehind(talk).Any(condition.SequenceEqual) || StoryConditions.Instance.IsTrue(condition);
    }

    /// <summary>A scene at its end counts as heard, too.</summary>
    static string[] HeardWith(TalkBlock talk) => [talk.Key, .. talk.Unfolded, .. talk.Starts.Where(static x => x is ["scene", _]).Select(static x => x[1])];

    public GameText Text(string key) => book.Text(key);

    TalkBlock[] Following(TalkBlock talk) => following.TryGetValue(talk.Key, out var known) ? known : following[talk.Key] = [.. Following(talk, [])];

    List<TalkBlock> Following(TalkBlock talk, List<TalkBlock> found)
    {
        if (found.Contains(talk)) return found;
        found.Add(talk);
        foreach (var answer in talk.Answers)
            if (answer.Next is { } next && Block("talk", next) is { } block) Following(block, found);
        return found;
    }

    Dictionary<string, (DialogueNodeData, TalkBlock)> MakeTalks()
    {
        var made = new Dictionary<string, (DialogueNodeData, TalkBlock)>();
        var answers = new List<(DialogueAnswer Answer, TalkAnswer Written)>();
        foreach (var block in blocks.Where(static x => x.Kind == "talk"))
        {
            var own = Array.ConvertAll(block.Answers, x => (Answer: MakeAnswer(x), Written: x));
            answers.AddRange(own);
            var node = DialogueNodeData.Create(Array.ConvertAll(block.Texts, book.Text), Array.ConvertAll(own, static x => x.Answer),
                own.Length > 0 ? book.TypeOf(block.AnswerKind) : null, block.Hint is { } hint ? book.Text(hint) : null, block.Options.Contains("shuffle"),
                block.Options.Contains("forGood"));
            made[block.Key] = (node, block);
            ContentLibrary.Current.Add($"talks/{place}/{block.Key}", node);
        }
        foreach (var (answer, written) in answers)
            answer.LeadTo(Next(written.Next), written.Else is { } other ? new Optional<DialogueNodeData?>(Next(other)) : default);
        return made;

        DialogueNodeData? Next(string? key) => key is not null && made.TryGetValue(key, out var next) ? next.Item1 : null;
    }

    DialogueAnswer MakeAnswer(TalkAnswer answer) =>
        DialogueAnswer.Create(book.Text(answer.Text), Enum.Parse<DialogueAnswerStatus>(answer.Status), answer.Next == "stay");
}
