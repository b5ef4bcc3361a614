namespace Zentoria.Story.Talks;

/// <summary>
/// Where talks lead. All marks ask for it whenever the story changes, but what can follow a talk never does, so it is kept.
/// </summary>
public sealed partial class TalkPlace
{
    readonly Dictionary<string, TalkBlock[]> following = [];
    readonly Dictionary<string, string[][]> ends = [];
    readonly ILookup<string, (string Who, TalkLine Line)> linesAfter = (
        from block in blocks
        from line in block.When
        from condition in line.All
        where condition is ["heard", _]
        select (Heard: condition[1], Who: block.Key, Line: line)).ToLookup(static x => x.Heard, static x => (x.Who, x.Line));

    /// <summary>What a talk, or anything its answers lead to, begins when it ends; the nearest first.</summary>
    public IEnumerable<string[]> StartsBehind(TalkBlock talk) => Following(talk).SelectMany(static x => x.Starts);

    /// <summary>The same, but instead of a scene or a ride what that leads to.</summary>
    public string[][] EndsBehind(TalkBlock talk) =>
        ends.TryGetValue(talk.Key, out var known) ? known : ends[talk.Key] = [.. StartsBehind(talk).SelectMany(EndsOf)];

    /// <summary>What others begin only once this talk was heard, or has given what they wait for.</summary>
    /// <param name="by">Only of this person.</param>
    public IEnumerable<string[]> EndsAwaiting(TalkBlock talk, string? by = null)
    {
        var heard = Following(talk).SelectMany(HeardWith).Where(static x => !StoryConditions.Instance.IsTrue(["heard", x])).ToArray();
        return heard.SelectMany(x => linesAfter[x]).Where(x => (by is null || x.Who == by) && x.Line.All.All(IsTrueThen))
            .Select(x => Block("talk", x.Line.Talk)).OfType<TalkBlock>().SelectMany(EndsBehind);

        bool IsTrueThen(string[] condition) => condition switch
        {
            ["heard", var key] when heard.Contains(key) => true,
            ["item", _] when StartsBehind(talk).Any(condition.SequenceEqual) => true,
            _ => StoryConditions.Instance.IsTrue(condition),
        };
    }

    /// <param name="heard">With its place, as in conditions: <c>konpira/smallBox</c>.</param>
    public bool CanLeadTo(TalkBlock talk, string heard) => Array.Exists(Following(talk), x => $"{place}/{x.Key}" == heard);

    /// <summary>Whether a task that needs several talks has already got its part from this one.</summary>
    public bool HasGivenPieceOf(string task, TalkBlock talk) => Array.Exists(Following(talk),
        x => x.Starts.Any(start => start is ["done", var one, _] && one == task) && StoryConditions.Instance.IsTrue(["heard", x.Key]));

    /// <summary>What a start leads to: a scene to what its talks and its own end begin, a ride to the scene that waits for it.</summary>
    public IEnumerable<string[]> EndsOf(string[] start) => EndsOf(start, []);

    IEnumerable<string[]> EndsOf(string[] start, HashSet<string> seen) => start switch
    {
        ["scene", var key] when seen.Add(key) && Block("scene", key) is { } scene =>
            TalksIn(scene).SelectMany(StartsBehind).Concat(scene.Starts).SelectMany(x => EndsOf(x, seen)),
        ["ride", var vehicle] => ScenesOnBoard(vehicle).SelectMany(static x => x.Starts),
        _ => [start],
    };

    IEnumerable<TalkBlock> TalksIn(TalkBlock scene) =>
        scene.Steps.Select(static x => x.Deed).Where(static x => x is ["talk", _]).Select(x => Block("talk", x[1])).OfType<TalkBlock>();

    IEnumerable<TalkBlock> ScenesOnBoard(string vehicle) =>
        blocks.Where(x => x.Kind == "scene" && x.When.SelectMany(static line => line.All).Any(condition => condition is ["on", var one] && one == vehicle));

    /// <summary>All that counts as heard after it, also the scenes that it begins.</summary>
    static string[] HeardWith(TalkBlock talk) => [talk.Key, .. talk.Unfolded, .. talk.Starts.Where(static x => x is ["scene", _]).Select(static x => x[1])];

    /// <summary>The talk, and all that its answers can lead to.</summary>
    TalkBlock[] Following(TalkBlock talk) => following.TryGetValue(talk.Key, out var known) ? known : following[talk.Key] = [.. Following(talk, [])];

    List<TalkBlock> Following(TalkBlock talk, List<TalkBlock> found)
    {
        if (found.Contains(talk)) return found;
        found.Add(talk);
        foreach (var answer in talk.Answers)
            if (answer.Next is { } next && Block("talk", next) is { } block) Following(block, found);
        return found;
    }
}
