using System.Globalization;
using Zentoria.Story.Talks;

namespace Zentoria.Story.Quests;

/// <summary>The objectives that a talk or a small scene completes with <c>done</c>, some of them only after several talks: <c>done ending 1/3</c>.</summary>
public sealed class TalkedObjectives(TalkBook talks)
{
    readonly ILookup<string, (string Name, string? LastText, int Needed)> ends = (
        from place in talks.Places
        from talk in place.Blocks
        from start in talk.Starts
        where start[0] == "done"
        select (Objective: start[1], End: ($"{place.Key}/{talk.Key}", talk.Texts.LastOrDefault(), start is [_, _, var part] ? PartsOf(part) : 1)))
        .ToLookup(static x => x.Objective, static x => x.End);

    public bool Contains(string objective) => ends.Contains(objective);

    /// <summary>The talks that complete an objective, as <c>takamatsu/breakfast</c>.</summary>
    public IEnumerable<string> TalksOf(string objective) => ends[objective].Select(static x => x.Name);

    /// <summary>
    /// How many of its talks are heard. Talks that lead into each other end with the same text, and count once. Where one of those
    /// heard would do with fewer, so does the objective.
    /// </summary>
    public (int Heard, int Needed) ProgressOf(string objective, Func<string, bool> hasHeard)
    {
        var heard = ends[objective].Where(x => hasHeard(x.Name)).ToArray();
        var counted = heard.Length > 0 ? heard : ends[objective];
        return (heard.Select(static x => x.LastText).Distinct().Count(), counted.Select(static x => x.Needed).DefaultIfEmpty(1).Min());
    }

    public bool IsHeard(string objective, Func<string, bool> hasHeard) => ProgressOf(objective, hasHeard) is var (heard, needed) && heard >= needed;

    static int PartsOf(string part) => int.Parse(part.AsSpan(part.IndexOf('/') + 1), CultureInfo.InvariantCulture);
}
