using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Storage;

namespace Zentoria.Tests.Road;

/// <summary>One player, one evening, one process: the story by mouse, and on the way all that people do in between.</summary>
public sealed class OneSittingTests : IDisposable
{
    const int stepsBetweenTrips = 3;

    readonly Journey journey = new();
    readonly TestGame game;
    readonly Traveller player;
    readonly Trips trips;
    readonly List<string> troubles = [];
    string last = "";

    public OneSittingTests()
    {
        game = journey.Start(ZentoriaGame.FirstScene);
        game.App.Steps.Add(FramePhase.Events, () => journey.Clock.Now += TimeSpan.FromSeconds(game.App.Time.UnscaledDeltaTime));
        player = new Traveller(game, Way.Mouse);
        trips = new Trips(game, player);
    }

    public void Dispose() => game.Dispose();

    /// <summary>What one does after which step of the story.</summary>
    static readonly (string Step, string Trip)[] firstDay =
    [
        ("windowWords", "door"), ("trolleyWords", "menu"), ("chooseMeal", "options"), ("sitDown", "language"),
        ("passport", "dartfold"), ("queueDuel", "quillrun"), ("emptyBelt", "introduction"), ("notMyBag", "lesson"),
        ("intoTheCar", "flight"), ("theRoom", "defeat"), ("morning", "title"), ("breakfast", "otherJourney"),
        ("firstLine", "window"), ("oneBowl", "device"), ("cityManners", "review"),
    ];

    [Fact]
    public async Task OnTheFirstDayOneComesBackFromEverything()
    {
        var hour = new FirstHour(game, player);
        hour.Begin();
        foreach (var (step, trip) in firstDay)
        {
            hour.PlayUntil(step);
            await Make(trip, step);
        }
        hour.PlayUntil("showPhoto");
        var road = new LongRoad(game, player) { IsEarnest = true };
        road.Play("rowAcross", "p1g10");
        troubles.AddRange(road.Troubles);
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    /// <summary>Takes some minutes.</summary>
    [Fact(Explicit = true)]
    public async Task FromTheTitleToTheCredits()
    {
        var hour = new FirstHour(game, player);
        hour.Begin();
        hour.PlayUntil("showPhoto");
        var road = new LongRoad(game, player) { IsEarnest = true };
        var (done, made) = (0, 0);
        foreach (var aim in LongRoad.Aims("rowAcross", "welcomeHome"))
        {
            road.Play(aim, aim);
            File.AppendAllText("/tmp/journey-log.txt", $"{DateTime.Now:HH:mm:ss} {game.App.Time.Time:0} {aim} {string.Join("\n", road.Troubles.Skip(troubles.Count(x => x[0]!='~')))}\n");
            if (++done % stepsBetweenTrips == 0 && aim != "welcomeHome") await Make(Trips.All[made++ % Trips.All.Length], aim);
        }
        troubles.AddRange(road.Troubles);
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    async Task Make(string trip, string station)
    {
        File.AppendAllText("/tmp/sitting.txt", $"{DateTime.Now:mm:ss} {game.App.Time.Time:0} {station} {trip}\n");
        trips.Make(trip);
        last = $"{trip} after {station}";
        await CompareWithAFreshStart();
    }

    async Task CompareWithAFreshStart()
    {
        game.Seconds(3);
        var now = Surroundings.Of(game);
        var files = Copy(journey.Files);
        File.AppendAllText("/tmp/sitting.txt", $"{DateTime.Now:mm:ss.f} compare\n");
        var fresh = await Task.Run(() =>
        {
            using var other = new Journey(files) { Clock = { Now = journey.Clock.Now } }.Start(ZentoriaGame.FirstScene);
            other.Seconds(1);
            var traveller = new Traveller(other, Way.Mouse);
            traveller.Hands.Use("Journeys/Continue");
            other.Until(() => other.App.Scenes.Active.Path != ZentoriaGame.FirstScene && other.IsShown, 60);
            traveller.Attend();
            other.Seconds(3);
            return Surroundings.Of(other);
        }, TestContext.Current.CancellationToken);
        File.AppendAllText("/tmp/sitting.txt", $"{DateTime.Now:mm:ss.f} compared\n");
        var wrong = now.DifferencesFrom(fresh).ToArray();
        if (wrong.Length > 0) troubles.Add($"{last}, in {game.App.Scenes.Active.Path}:\n  {string.Join("\n  ", wrong.Take(20))}");
        if (wrong.Length > 0) File.AppendAllText("/tmp/sitting.txt", troubles[^1] + "\n");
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
