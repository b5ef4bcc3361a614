using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.Story.Talks;
using Zentoria.World.Maps;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about people: where they stand, and what they wear.</summary>
sealed class PeopleCheck(ContentLibrary content)
{
    static readonly string[] drawings = [.. from side in (string[])["down", "up", "right"] from step in (int[])[1, 2, 3] select $"{side}_{step}"];

    // What a hat may hide of it.
    static readonly string[] partsOfHair = ["cut", "locks"];

    readonly TalkBook talks = content.Get<TalkBook>("talks");

    public IEnumerable<string> FindProblems() => [.. OfSpeakers(), .. SizesOfNobody(), .. UndrawnClothes(), .. UnwornClothes(), .. HiddenNothing()];

    /// <summary>Everybody with something to say stands on a spot, and has looks.</summary>
    IEnumerable<string> OfSpeakers()
    {
        var maps = WorldSystem.Instance.Maps;
        var mapsOf = maps.Names.Where(x => talks.PlaceOfScene(x) is not null).ToLookup(x => talks.PlaceOfScene(x)!.Key, maps.Load);
        foreach (var place in talks.Places)
            foreach (var person in place.Blocks.Where(static x => x is { Kind: "person", Options: ["at", not "gift"] }))
            {
                var at = person.Options[1];
                var spots = (from map in mapsOf[place.Key] from x in map.AllSpots() where MapPeople.IsFor(person.Key, at, x.Spot, map) select x.Spot).ToArray();
                if (spots.Length == 0)
                    yield return $"content/talks/{place.Key}.talk: {person.Key} is at '{at}', but no map of the place has a spot of this name for them. "
                        + $"Add 'spot {at}' or 'spot {at}/{person.Key}' to one.";
                else if (!HasLooks(person.Key) && !spots.Any(x => x.Hidden || HasLooks(x.LooksAs ?? person.Key)))
                    yield return $"content/art/people/cast.tsv: {person.Key} has no looks. Add rows, or write 'as SOMEBODY' behind the spot '{spots[0].Name}'.";
            }
    }

    static IEnumerable<string> SizesOfNobody()
    {
        var people = WorldSystem.Instance.People.Names.Select(PersonCatalog.PersonOf).ToHashSet();
        return from nobody in WorldSystem.Instance.People.Sized.Except(people)
               select $"content/art/people/sizes.tsv: nobody is called '{nobody}'.{ContentException.Suggest(nobody, people)}";
    }

    /// <summary>Everything to wear is drawn from all sides in all steps.</summary>
    static IEnumerable<string> UndrawnClothes()
    {
        foreach (var element in WorldSystem.Instance.People.Elements)
        {
            var folder = $"people/skins/{element.Category}/{element.Name}";
            var missing = drawings.Where(x => !ArtLibrary.Instance.Exists($"{folder}/{x}")).Select(static x => x + ".svg").ToArray();
            if (missing.Length > 0)
                yield return $"content/art/people/elements.tsv: '{element.Name}' lacks drawings. Add {string.Join(", ", missing)} to content/art/{folder}.";
        }
    }

    /// <summary>Everything drawn can be worn.</summary>
    IEnumerable<string> UnwornClothes() =>
        from category in WorldSystem.Instance.People.Elements.ToLookup(static x => x.Category, static x => x.Name)
        let skins = Path.Combine(content.Folder, "art", "people", "skins", category.Key)
        where Directory.Exists(skins)
        from folder in Directory.EnumerateDirectories(skins)
        let drawn = Path.GetFileName(folder)
        where !category.Contains(drawn) && !IsOnSomebody(category.Key, drawn)
        select $"content/art/people/elements.tsv: nobody can wear '{drawn}'. Add a row for it to '{category.Key}'.";

    static IEnumerable<string> HiddenNothing()
    {
        var people = WorldSystem.Instance.People;
        string[] known = [.. people.Names.SelectMany(x => people.Look(x)!.Layers).Select(static x => x.Category).Distinct(), .. partsOfHair];
        return from element in people.Elements
               from hidden in element.Hides.Split(' ', '+').Except([""]).Except(known)
               select $"content/art/people/elements.tsv: '{element.Name}' hides '{hidden}', which nobody has.{ContentException.Suggest(hidden, known)}";
    }

    /// <summary>Such as snow, which is nothing to put on.</summary>
    static bool IsOnSomebody(string category, string element)
    {
        var people = WorldSystem.Instance.People;
        return people.Names.SelectMany(x => people.Look(x)!.Layers).Any(x => x.Category == category && x.Element == element);
    }

    static bool HasLooks(string who) => WorldSystem.Instance.People.Look(who) is not null || MapPeople.DrawingOf(who) is not null;
}
