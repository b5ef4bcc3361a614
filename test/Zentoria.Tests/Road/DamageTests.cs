/*
 * Plays one day once, keeps all resulting files in memory, and gives each check a new journey with
 * these files, one of them harmed. The game must then start, the other files must still hold every
 * text they held in the evening, and the next aim must be playable without trouble. Files under
 * "earlier" are the morning's copies; they are left out where a check must do without them.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Xunit;
using Zentoria.Engine.Storage;
using Zentoria.Save.Format;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>
/// The first four kinds work on the raw file, while the last two write JSON that can still be read
/// but has another shape or absurd values.
/// </summary>
public enum Damage
{
    Lost,
    Empty,
    Half,
    Zeros,
    OfAnotherKind,
    Nonsense,
}

/// <summary>A file of the journey is gone or damaged after the computer died in the evening; the copy of all files is from the morning.</summary>
public sealed class DamageTests
{
    /// <summary>
    /// The aim played after the harm. PlayADay stops before it and asserts that it has not happened
    /// yet.
    /// </summary>
    const string next = "p1g20";

    /// <summary>What changes by itself from start to start.</summary>
    static readonly string[] volatileFiles =
        ["duration.data", "dailySessions.data", "position.data", "wdt.data", "displayName.data", "rankings.data", "version.data"];

    /// <summary>
    /// Played on first use and shared by all checks, since a day takes long to play. Checks only
    /// read it and write its bytes into their own journey. If playing fails, the same exception
    /// comes back on each use.
    /// </summary>
    static readonly Lazy<Dictionary<string, byte[]>> evening = new(PlayADay);

    [Theory]
    [InlineData("quests.data")]
    [InlineData("lessons.data")]
    [InlineData("heardTalks.data")]
    [InlineData("playerName.data")]
    [InlineData("bag.data")]
    [InlineData("battles.data")]
    [InlineData("features.data")]
    [InlineData("scene.data")]
    [InlineData("D/d_0.data")]
    public void TheStoryGoesOnFromWhatTheOthersKnow(string file)
    {
        // Four checks per file: both kinds, each with and without the morning's copies.
        foreach (var kind in new[] { Damage.Lost, Damage.OfAnotherKind })
            foreach (var withCopy in new[] { true, false }) Check(file, kind, withCopy);
    }

    [Theory]
    [InlineData("battles.data")]
    [InlineData("quests.data")]
    [InlineData("bag.data")]
    [InlineData("D/d_0.data")]
    public void ValuesThatMakeNoSenseStopNobody(string file) => Check(file, Damage.Nonsense, withCopy: false);

    /// <summary>Takes half an hour.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(AllKinds))]
    public void WhateverHappensToAnyFile(Damage kind, bool withCopy)
    {
        var troubles = new List<string>();
        // Takes only the slot's own files, as the morning's copies are not harmed here.
        foreach (var path in evening.Value.Keys.Where(
            static x => x.Contains($"/{Journey.Slot}/", StringComparison.Ordinal) && !x.Contains("/earlier/", StringComparison.Ordinal)))
            try
            {
                // Cuts off everything up to and including the slot's folder; the 2 stands for the
                // slashes around its name. The rest, such as "D/d_0.data", is the form Check
                // expects.
                Check(path[(path.IndexOf($"/{Journey.Slot}/", StringComparison.Ordinal) + Journey.Slot.Length + 2)..], kind, withCopy);
            }
            catch (Exception error)
            {
                // Collected rather than thrown, so that one failing file does not hide the others.
                troubles.Add(error.Message);
            }
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    public static TheoryData<Damage, bool> AllKinds()
    {
        var all = new TheoryData<Damage, bool>();
        // Taken from the enum, so a new kind is covered without a change here: six kinds now give
        // twelve rows.
        foreach (var kind in Enum.GetValues<Damage>())
        {
            all.Add(kind, true);
            all.Add(kind, false);
        }
        return all;
    }

    /// <summary>
    /// The order matters: the files are laid down and harmed before the game starts, compared right
    /// after the start, and only then is the story played on, since playing changes them.
    /// </summary>
    static void Check(string file, Damage kind, bool withCopy)
    {
        // The damaged file itself may be lost; a copy of it is kept.
        foreach (var loss in new[] { "starts anew", "are chosen anew", "were not all loaded" }) Faults.Allow(loss);
        var how = $"{file}: {kind}, {(withCopy ? "with" : "without")} a copy of the morning";
        var journey = new Journey();
        foreach (var (path, bytes) in evening.Value)
            if (withCopy || !path.Contains("/earlier/", StringComparison.Ordinal)) journey.Files.Write(path, bytes);
        Harm(journey.Files, $"{journey.Folder}/{file}", kind);
        using var game = journey.Continue();
        foreach (var (path, bytes) in evening.Value.Where(
            x => x.Key.StartsWith(journey.Folder, StringComparison.Ordinal) && x.Key.EndsWith(".data", StringComparison.Ordinal)))
        {
            var name = path[(journey.Folder.Length + 1)..];
            // The harmed file may have lost its contents, and the volatile ones differ after any
            // start.
            if (name == file || name.StartsWith("earlier", StringComparison.Ordinal) || volatileFiles.Contains(name)) continue;
            // Compares sets of texts: new texts are welcome, while changed numbers or a lost
            // duplicate go unnoticed.
            var lost = TextsOf(bytes).Except(TextsOf(journey.Files.Read(path))).ToArray();
            Assert.True(lost.Length == 0, $"{how}, and {name} has lost {string.Join(", ", lost)}");
        }
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.Play(next, next);
        Assert.True(road.Troubles.Count == 0, $"{how}: {string.Join("\n", road.Troubles)}");
    }

    static void Harm(IFiles files, string path, Damage kind)
    {
        // Read before anything is written, because half, zeros and nonsense are all made from the
        // old contents.
        var bytes = files.Read(path)!;
        switch (kind)
        {
            case Damage.Lost: files.Delete(path); break;
            case Damage.Empty: files.Write(path, []); break;
            // Rounds down, so 5 bytes leave 2.
            case Damage.Half: files.Write(path, bytes.AsSpan(0, bytes.Length / 2)); break;
            case Damage.Zeros: files.Write(path, new byte[bytes.Length]); break;
            case Damage.OfAnotherKind:
                // Properly encoded JSON, but a flat record of numbers whatever the file held
                // before.
                files.Write(path, JsonFileHelper.ToJsonFileBytes(new Dictionary<string, int> { ["C"] = 7, ["F"] = 7, ["I"] = 7, ["T"] = 7, ["B"] = 7, ["W"] = 7,
                    ["Scene"] = 7 }, isBase64: true));
                break;
            // A file with empty text or a bare JSON null has no values to twist and stays as it
            // is.
            case Damage.Nonsense when JsonFileHelper.ReadJson(bytes, isBase64: true) is { Length: > 0 } text && JsonNode.Parse(text) is { } record:
                // Names stay and values change: {"a":["x"],"n":1.5,"m":3} becomes "nonsense"
                // inside the list, 1e30 for n and the smallest int for m. A list that begins with
                // a record or null also gets a null at its end, and booleans stay.
                files.Write(path, JsonFileHelper.ToJsonFileBytes(Twist(record)!, isBase64: true));
                break;
        }
    }

    /// <summary>Every value is still of its kind, and makes no sense.</summary>
    static JsonNode? Twist(JsonNode? value) => value switch
    {
        JsonObject record => new JsonObject(record.Select(static x => KeyValuePair.Create(x.Key, Twist(x.Value)))),
        JsonArray list when list is [JsonObject or null, ..] => new JsonArray([.. list.Select(Twist), null]),
        JsonArray list => new JsonArray([.. list.Select(Twist)]),
        JsonValue text when text.GetValueKind() == JsonValueKind.String => "nonsense",
        JsonValue number when number.GetValueKind() == JsonValueKind.Number =>
            number.ToString().Contains('.') ? JsonValue.Create(1e30f) : JsonValue.Create(int.MinValue),
        _ => value?.DeepClone(),
    };

    static Dictionary<string, byte[]> PlayADay()
    {
        var journey = new Journey();
        journey.Begin("konpira", static () => Journey.Do("planeToJapan", "lostLuggage", "firstRoom", "ritsurin"));
        using var game = journey.Continue();
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.Play("walkingStick", "threeSouvenirs");
        Assert.Empty(road.Troubles);
        Assert.False(StoryConditions.Instance.HasHappened(next));
        // The files are read while the game is still running, before it is disposed, as if the
        // computer had died at this moment.
        return journey.Files.ListFiles(journey.Files.DataFolder, withSubfolders: true).ToDictionary(static x => x, x => journey.Files.Read(x)!);
    }

    static IEnumerable<string> TextsOf(byte[]? file)
    {
        // Tries the Base64 form first and plain JSON only if that gives null.
        var text = JsonFileHelper.ReadJson(file, isBase64: true) ?? JsonFileHelper.ReadJson(file, isBase64: false)!;
        // Empty text is not valid JSON and would make the parser throw.
        return text == "" ? [] : TextsOf(JsonDocument.Parse(text).RootElement);
    }

    /// <summary>
    /// Gathers string values at any depth, without property names: {"a":["x",3],"b":"y"} gives x
    /// and y.
    /// </summary>
    static IEnumerable<string> TextsOf(JsonElement at) => at.ValueKind switch
    {
        JsonValueKind.Object => at.EnumerateObject().SelectMany(static x => TextsOf(x.Value)),
        JsonValueKind.Array => at.EnumerateArray().SelectMany(TextsOf),
        JsonValueKind.String => [at.GetString()!],
        _ => [],
    };
}
