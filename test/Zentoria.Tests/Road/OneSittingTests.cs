using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Storage;
using Zentoria.Story.CutScenes;

namespace Zentoria.Tests.Road;

/// <summary>
/// One evening in one process: the story by mouse, and on the way all that people do in between. Each time the world afterwards is the
/// one that a fresh start of the same journey shows.
/// </summary>
public sealed class OneSittingTests : IDisposable
{
    const int stepsBetweenTrips = 3;

    /// <summary>After which step of the story one does what.</summary>
    static readonly (string Step, string Trip)[] firstDay =
    [
        ("windowWords", "door"), ("trolleyWords", "menu"), ("chooseMeal", "options"), ("sitDown", "language"),
        ("passport", "dartfold"), ("queueDuel", "quillrun"), ("emptyBelt", "introduction"), ("notMyBag", "lesson"),
        ("intoTheCar", "flight"), ("theRoom", "defeat"), ("morning", "title"), ("breakfast", "otherJourney"),
        ("firstLine", "window"), ("oneBowl", "device"), ("cityManners", "review"),
    ];

    static readonly string[] credits = [.. Enumerable.Range(1, 15).Select(static x => $"credits{x}")];

    readonly Journey journey = new();
    readonly TestGame game;
    readonly Traveller player;
    readonly Trips trips;
    readonly List<string> troubles = [];
    readonly List<string> pictures = [];

    public OneSittingTests()
    {
        game = journey.Start(ZentoriaGame.FirstScene);
        // The journey played last comes first on the title.
        game.App.Steps.Add(FramePhase.Events, () => journey.Clock.Now += TimeSpan.FromSeconds(game.App.Time.UnscaledDeltaTime));
        player = new Traveller(game, Way.Mouse);
        trips = new Trips(game, player);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task OnTheFirstDayOneComesBackFromEverything()
    {
        var hour = new FirstHour(game, player);
        hour.Begin();
        foreach (var (step, trip) in firstDay)
        {
            hour.PlayUntil(step);
            await Make(trip, step);
            AssertNoTrouble();
        }
    }

    /// <summary>Takes some ten minutes.</summary>
    [Fact(Explicit = true)]
    public async Task FromTheTitleToTheCredits()
    {
        var hour = new FirstHour(game, player);
        hour.Begin();
        hour.PlayUntil("showPhoto");
        game.App.Steps.Add(FramePhase.EndOfFrame, FollowPictures);
        var road = new LongRoad(game, player) { IsEarnest = true };
        var aims = LongRoad.Aims("showPhoto", "welcomeHome");
        for (var i = 0; i < aims.Length; i++)
        {
            road.Play(aims[i], aims[i]);
            if (i % stepsBetweenTrips == 1 && i < aims.Length - 1) await Make(Trips.All[i / stepsBetweenTrips % Trips.All.Length], aims[i]);
        }
        troubles.AddRange(road.Troubles);
        if (!pictures.TakeLast(credits.Length).SequenceEqual(credits))
            troubles.Add($"The credits do not end the story, but {string.Join(", ", pictures.TakeLast(credits.Length))}.");
        AssertNoTrouble();
    }

    void FollowPictures()
    {
        if (game.App.Scenes.FindComponent<CutSceneDataContainer>()?.CutScene.Value is { } picture && pictures.LastOrDefault() != picture.Tag)
            pictures.Add(picture.Tag);
    }

    void AssertNoTrouble() => Assert.True(troubles.Count == 0, string.Join("\n", troubles));

    async Task Make(string trip, string step)
    {
        trips.Make(trip);
        var now = Surroundings.Of(game);
        var wrong = now.DifferencesFrom(await StartAnew()).Take(20).ToArray();
        if (wrong.Length > 0) troubles.Add($"{trip} after {step}, in {game.App.Scenes.Active.Path}:\n  {string.Join("\n  ", wrong)}");
    }

    /// <summary>The same journey on another computer. It has a flow of its own, as each application wants to be the current one.</summary>
    Task<Surroundings> StartAnew()
    {
        var files = Copy(journey.Files);
        return Task.Run(() =>
        {
            using var fresh = new Journey(files) { Clock = { Now = journey.Clock.Now } }.Start(ZentoriaGame.FirstScene);
            fresh.Seconds(1);
            var other = new Traveller(fresh, Way.Mouse);
            other.Hands.Use("Journeys/Continue");
            fresh.Until(() => fresh.App.Scenes.Active.Path != ZentoriaGame.FirstScene && fresh.IsShown, 60);
            other.Attend();
            fresh.Seconds(3);
            return Surroundings.Of(fresh);
        }, TestContext.Current.CancellationToken);
    }

    static MemoryFiles Copy(IFiles files)
    {
        var copy = new MemoryFiles();
        foreach (var file in files.ListFiles(files.DataFolder, withSubfolders: true))
        {
            copy.Write(file, files.Read(file));
            copy.SetLastWriteTime(file, files.GetLastWriteTime(file));
        }
        return copy;
    }
}
