namespace Zentoria.Story.Talks;

/// <summary>
/// Begins what a talk names at its end, such as <c>lesson p1g1</c>. Each part of the game begins the kinds it knows about.
/// </summary>
public sealed class StoryStarts : AppWide<StoryStarts>
{
    readonly Dictionary<string, Action<string>> starters = [];

    public void StartWith(string kind, Action<string> starter) => starters[kind] = starter;

    /// <param name="start">Its kind, then what it is about.</param>
    public void Start(IReadOnlyList<string> start)
    {
        var what = string.Join(' ', start.Skip(1));
        if (starters.TryGetValue(start[0], out var starter)) starter(what);
        else Log.Warning($"Nothing in the game begins '{start[0]} {what}'.");
    }
}
