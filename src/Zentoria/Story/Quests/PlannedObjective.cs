using System.Globalization;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Story.Talks;

namespace Zentoria.Story.Quests;

/// <summary>
/// A row of the list of quests: which quest an objective belongs to, the place where it is done, the conditions that end it by
/// themselves, and what begins when it is done. Both are written as in talks; <c>words 1 4-9</c> means the word lessons of these groups.
/// </summary>
public sealed record PlannedObjective(string Key, string Quest, string Place, string[][] EndsWhen, string[][] Opens)
{
    const string words = "words";

    /// <summary>The prefecture and groups whose words are to be learnt, if that is what it is about.</summary>
    public (int Prefecture, int[] Groups)? Words { get; private init; }

    /// <summary>What is to be given to whom, if that is what it is about.</summary>
    public WantedPresent? Present => EndsWhen is [["gave", var person, var item], ..] ? new(person, item) : null;

    public static PlannedObjective[] ReadAll(TextTable table) => [.. table.Keys.Select((key, row) => Read(table, key, row))];

    static PlannedObjective Read(TextTable table, string key, int row)
    {
        var conditions = StoryConditions.Parse(table.Cell(row, "EndsWhen"));
        var planned = new PlannedObjective(key, table.Cell(row, "Quest"), table.Cell(row, "Place"), conditions,
            StoryConditions.Parse(table.Cell(row, "Opens")));
        if (Array.Find(conditions, static x => x[0] == words) is not { } learn) return planned;
        if (learn is not [_, var place, var groups] || !int.TryParse(place, CultureInfo.InvariantCulture, out var prefecture)
            || GroupsOf(groups) is not { } numbers)
            throw table.Fault(row, "EndsWhen", "words to learn are written as 'words 1 4-9,12': the prefecture, then its groups.");
        return planned with
        {
            Words = (prefecture, numbers),
            EndsWhen = [.. numbers.Select(x => new[] { "lesson", WordLessonData.GetKey(prefecture, x) }), .. conditions.Where(x => x != learn)],
        };
    }

    static int[]? GroupsOf(string text)
    {
        var groups = new List<int>();
        foreach (var part in text.Split(','))
        {
            var ends = part.Split('-');
            if (!int.TryParse(ends[0], CultureInfo.InvariantCulture, out var first) || !int.TryParse(ends[^1], CultureInfo.InvariantCulture, out var last))
                return null;
            for (var group = first; group <= last; group++) groups.Add(group);
        }
        return [.. groups];
    }
}

public sealed record WantedPresent(string For, string Item)
{
    /// <summary>Whether the player has it in the bag.</summary>
    public bool IsAtHand => StoryConditions.Instance.IsTrue(["item", Item]);
}
