using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Xml.Linq;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Tests.Road;

namespace Zentoria.Tests.Content;

/// <summary>All games of the tests share what was made of authored files.</summary>
public sealed class FilesReadTests
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly FilesRead files = new();

    [Fact]
    public void NoGameChangesWhatTheOthersRead()
    {
        var journey = new Journey(prepare: x => x.Services.Add(files));
        journey.BeginAfterTheEnd();
        Play(journey);
        var before = Contents();
        Assert.True(before.Count > 200, $"Only {before.Count} files were read.");
        Play(journey);
        var after = Contents();
        Assert.Empty(before.Where(x => after[x.Key] != x.Value).Select(static x => x.Key));
    }

    static void Play(Journey journey)
    {
        using var game = journey.Continue();
        var trips = new Trips(game, new Traveller(game, Way.Keyboard));
        foreach (var trip in new[] { "door", "menu", "language", "lesson", "flight" }) trips.Make(trip);
    }

    /// <summary>Of each file a number that changes with anything in what was made of it.</summary>
    Dictionary<string, int> Contents()
    {
        var made = (IDictionary)typeof(FilesRead).GetFields(own).Single().GetValue(files)!;
        return made.Keys.Cast<ITuple>().ToDictionary(static x => $"{x[0]} as {x[1]}", x => new Content(((ITuple)made[x]!)[1]).Number);
    }

    sealed class Content
    {
        readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        HashCode number;

        public Content(object? made) => Add(made);

        public int Number => number.ToHashCode();

        void Add(object? one)
        {
            if (one is null or Delegate or MemberInfo || one.GetType().Namespace == "SkiaSharp") return;
            if (one is string || one.GetType() is { IsPrimitive: true } or { IsEnum: true }) number.Add(one);
            else if (one is XNode node) number.Add(node.ToString());
            else if (one is not ValueType && !seen.Add(one)) return;
            else if (one is IEnumerable many) foreach (var item in many) Add(item);
            else
                for (var type = one.GetType(); type is not null; type = type.BaseType)
                    foreach (var field in type.GetFields(own)) Add(field.GetValue(one));
        }
    }
}
