using System.Text.Json;
using Xunit;
using Zentoria.Engine.Storage;
using Zentoria.Save.Format;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>A file of the journey is gone or damaged after the computer died in the evening; the copy of all files is from the morning.</summary>
public sealed class DamageTests
{
    const string next = "p1g20";

    /// <summary>What changes by itself from start to start.</summary>
    static readonly string[] volatileFiles = ["duration.data", "dailySessions.data", "position.data", "wdt.data", "displayName.data", "rankings.data", "version.data"];

    static readonly Lazy<Dictionary<string, byte[]>> evening = new(PlayADay);

    [Theory]
    [InlineData("quests.data")]
    [InlineData("lessons.data")]
    [InlineData("heardTalks.data")]
    [InlineData("bag.data")]
    [InlineData("battles.data")]
    [InlineData("features.data")]
    [InlineData("scene.data")]
    [InlineData("D/d_0.data")]
    public void TheStoryGoesOnFromWhatTheOthersKnow(string file)
    {
        foreach (var (what, damage) in new (string, Action<IFiles, string>)[]
        {
            ("lost", static (files, path) => files.Delete(path)),
            ("of another kind", static (files, path) => files.Write(path, JsonFileHelper.ToJsonFileBytes(new Dictionary<string, int> { ["C"] = 7, ["F"] = 7, ["I"] = 7, ["T"] = 7, ["B"] = 7, ["W"] = 7, ["Scene"] = 7 }, isBase64: true))),
        })
        foreach (var withCopy in new[] { true, false })
        {
            var journey = new Journey();
            foreach (var (path, bytes) in evening.Value)
                if (withCopy || !path.Contains("/earlier/", StringComparison.Ordinal)) journey.Files.Write(path, bytes);
            damage(journey.Files, $"{journey.Folder}/{file}");
            using var game = journey.Continue();
            var how = $"{file} is {what}, {(withCopy ? "with" : "without")} a copy of the morning";
            foreach (var (path, bytes) in evening.Value.Where(x => x.Key.StartsWith(journey.Folder, StringComparison.Ordinal) && x.Key.EndsWith(".data", StringComparison.Ordinal)))
            {
                var name = path[(journey.Folder.Length + 1)..];
                if (name == file || name.StartsWith("earlier", StringComparison.Ordinal) || volatileFiles.Contains(name)) continue;
                var lost = TextsOf(bytes).Except(TextsOf(journey.Files.Read(path))).ToArray();
                Assert.True(lost.Length == 0, $"{how}, and {name} has lost {string.Join(", ", lost)}");
            }
            var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
            road.Play(next, next);
            Assert.True(road.Troubles.Count == 0, $"{how}: {string.Join("\n", road.Troubles)}");
        }
    }

    static Dictionary<string, byte[]> PlayADay()
    {
        var journey = new Journey();
        journey.Begin("konpira", static () => Journey.Do("planeToJapan", "lostLuggage", "firstRoom", "ritsurin"));
        using var game = journey.Continue();
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.Play("walkingStick", "p1g19");
        Assert.Empty(road.Troubles);
        Assert.False(StoryConditions.Instance.HasHappened(next));
        return journey.Files.ListFiles(journey.Files.DataFolder, withSubfolders: true).ToDictionary(static x => x, x => journey.Files.Read(x)!);
    }

    static IEnumerable<string> TextsOf(byte[]? file)
    {
        var text = JsonFileHelper.ReadJson(file, isBase64: true) ?? JsonFileHelper.ReadJson(file, isBase64: false)!;
        return text == "" ? [] : TextsOf(JsonDocument.Parse(text).RootElement);
    }

    static IEnumerable<string> TextsOf(JsonElement at) => at.ValueKind switch
    {
        JsonValueKind.Object => at.EnumerateObject().SelectMany(static x => TextsOf(x.Value)),
        JsonValueKind.Array => at.EnumerateArray().SelectMany(TextsOf),
        JsonValueKind.String => [at.GetString()!],
        _ => [],
    };
}
