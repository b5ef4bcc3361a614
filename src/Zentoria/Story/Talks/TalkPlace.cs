using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Talks;

/// <summary>What is said in one place. Its talks lead to each other, so all of them are made together.</summary>
public sealed partial class TalkPlace(TalkBook book, string place, TalkBlock[] blocks) : DataAsset, IAssetFolder
{
    readonly Dictionary<(string Kind, string Key), TalkBlock> byKey = blocks.DistinctBy(static x => (x.Kind, x.Key)).ToDictionary(static x => (x.Kind, x.Key));
    readonly HashSet<string> thanks =
    [
        .. blocks.Where(static x => x is { Kind: "person", Options: ["at", "gift"] }).SelectMany(static x => x.When).Select(static x => x.Talk),
        .. blocks.SelectMany(static x => x.Starts).Where(static x => x is ["review", _]).Select(static x => x[1]),
    ];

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

    public GameText Text(string key) => book.Text(key);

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
