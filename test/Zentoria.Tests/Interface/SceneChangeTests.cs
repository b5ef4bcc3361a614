/*
 * Checks how the game travels between scenes while keeping the saved scene tag and the spawn point
 * in step with the journey. The constructor writes a small world of scene references, a scene
 * list, save data and three plain scenes, then makes an empty save slot. The tests then travel by
 * teleporter, saved slot, console command or button, and compare the tag, the spawn point and the
 * scene that gets loaded. Most of them load the slot first, because the tag they start from comes
 * from there.
 */
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Storage;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Interface;

/// <summary>A cut scene that may have been seen.</summary>
public sealed class Interlude : SceneReferenceHolder, ITransitionScene, ISpawnPoint
{
    /// <summary>
    /// The three fields are filled from the attributes next, spawnPoint and seen of the authored
    /// element, so they hold real values only once the content has been read.
    /// </summary>
    [Authored] SceneReferenceHolder _next = null!;
    [Authored] int _spawnPoint = 0;
    [Authored] bool _seen = false;

    public IScene NextScene => _next;
    public bool SkipAndGoDirectlyToNextScene => _seen;
    public int SpawnPointValue => _spawnPoint;
}

public sealed class SceneChangeTests : IDisposable
{
    readonly AuthoredGame game = new();
    readonly SceneTagSaveData save;
    readonly SpawnPointVariable spawnPoint;

    public SceneChangeTests()
    {
        // Each spawn point has a number of its own (gate 2, rain 4, seenRain 5, seenTwice 6), so
        // the number a test ends with tells which asset supplied it. The list holds town, road and
        // rain, while both seen interludes stay out of it.
        game.WriteAssets("places", """
            <SceneReferenceHolder name="town" tag="town" value="maps/town" />
            <SceneReferenceHolder name="road" tag="road" value="maps/road" />
            <Interlude name="rain" tag="rain" value="maps/rain" next="places/road" spawnPoint="4" />
            <Interlude name="seenRain" tag="seenRain" value="maps/rain" next="places/road" spawnPoint="5" seen="true" />
            <Interlude name="seenTwice" tag="seenTwice" value="maps/rain" next="places/seenRain" spawnPoint="6" seen="true" />
            <GameSceneList name="all" value="places/town places/road places/rain" />
            <SceneTagSaveData name="save" saveFileName="scene"><defaultValue scene="town" /></SceneTagSaveData>
            <SpawnPoint name="gate" spawnPoint="2" />
            <SpawnPointVariable name="spawnPoint" />
            <GoToSceneCommand name="go" command="go" sceneList="places/all" saveData="places/save" />
            """);
        // The three files lie where the value attributes point, so maps/road is read from
        // scenes/maps/road.xml.
        foreach (var scene in new[] { "town", "road", "rain" }) game.Write($"scenes/maps/{scene}.xml", $"""<Scene><Object name="{scene}" /></Scene>""");
        save = game.Content.Get<SceneTagSaveData>("places/save");
        spawnPoint = game.Content.Get<SpawnPointVariable>("places/spawnPoint");
        // Nothing is written to the slot here, so loading it yields the authored default, town.
        SaveStorage.Current.CreateSaveSlot("slot");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A seen interlude is passed over for its next scene, again and again until one is found that
    /// may be shown, and the last one passed sets the spawn point. From seenTwice (6) the way leads
    /// to seenRain (5) and on to road, so the result is road with 5. The unseen rain is entered
    /// itself with 4, and plain road keeps the gate's 2.
    /// </summary>
    [Theory]
    [InlineData("road", "road", 2, "maps/road")]
    [InlineData("rain", "rain", 4, "maps/rain")]
    [InlineData("seenRain", "road", 5, "maps/road")]
    [InlineData("seenTwice", "road", 5, "maps/road")]
    public void AWayLeadsPastWhatWasSeen(string destination, string tag, int arrival, string path)
    {
        save.Load("slot");
        var way = AddWay(destination);
        way.LoadScene();
        // Tag and spawn point are already set when LoadScene returns, before a frame has run; only
        // the arrival needs waiting for.
        Assert.Equal((tag, arrival), (save.SceneTag, spawnPoint.Value));
        // This asks the slot rather than the memory, which shows that travelling also saved the
        // tag.
        Assert.True(save.IsInScene("slot", tag));
        AssertArrives(path);
    }

    /// <summary>
    /// The override takes the place of both authored values: rain instead of road, and 9 instead of
    /// the gate's 2. The 9 also wins over the 4 that the unseen rain would otherwise bring.
    /// </summary>
    [Fact]
    public void AWayCanBeTurnedElsewhere()
    {
        var way = AddWay("road");
        way.OverrideScene(game.Content.Get<SceneReferenceHolder>("places/rain"), 9);
        way.Teleport(way.Object);
        Assert.Equal(9, spawnPoint.Value);
        AssertArrives("maps/rain");
    }

    [Fact]
    public void TheTagIsSavedOnlyWhenItChangesAndWhenAsked()
    {
        save.Load("slot");
        Assert.Equal("town", save.SceneTag);
        // Changes the tag in memory and leaves the slot alone.
        save.UpdateSceneTag("road", save: false);
        // An empty tag is ignored even when saving is asked for, so the memory still says road.
        save.UpdateSceneTag("", save: true);
        // The tag is road already, so nothing changed and nothing is written, which is why the
        // slot does not know road below.
        save.UpdateSceneTag("road", save: true);
        Assert.False(save.IsInScene("slot", "road"));
        // Writes straight to the slot without touching the memory; the new tag shows up only after
        // the next Load.
        save.SetSceneTag("slot", "rain");
        Assert.Equal("road", save.SceneTag);
        save.Load("slot");
        Assert.Equal("rain", save.SceneTag);
    }

    [Theory]
    [InlineData("road", "maps/road")]
    [InlineData("sunkenCity", "maps/town")]
    public void ALoadedSlotBringsThePlayerBack(string saved, string path)
    {
        // The unknown tag is reported as a fault, and the expectation has to stand before the slot
        // is loaded.
        if (saved == "sunkenCity") Faults.Expect("in the scene 'sunkenCity', which the game does not have");
        game.Add("Return", """<SceneLoaderFromSavedData saveData="places/save" sceneList="places/all" />""");
        save.SetSceneTag("slot", saved);
        save.Load("slot");
        // The loader was added before the slot was loaded, so it is the loading that sets it off.
        // An unknown tag leads to maps/town.
        AssertArrives(path);
        // Falling back to town does not rewrite the slot: it still holds the tag it was given,
        // even the unknown one.
        Assert.True(save.IsInScene("slot", saved));
    }

    [Fact]
    public void ASceneWaitsForTheFontsWhenAsked()
    {
        // The fonts loader beside it is told not to load by itself, so the fonts stay unloaded and
        // the journey has something to wait for.
        game.Add("Return",
            """<SceneLoaderFromSavedData saveData="places/save" sceneList="places/all" includeFontLoadingInsideTheProcess="true" /><OSFontsLoader loadWhenCreated="false" />""");
        save.Load("slot");
        game.Seconds(5);
        Assert.False(game.App.Scenes.IsLoaded("maps/town"));
        // A second fonts loader, without that setting, loads the fonts and thereby lets the
        // waiting journey go on.
        game.Add("Fonts", "<OSFontsLoader />");
        AssertArrives("maps/town");
    }

    /// <summary>
    /// The console changes the tag and starts a load only for a tag it knows. A missing tag, the
    /// list option and an unknown tag leave the player in town with the loader idle.
    /// </summary>
    [Theory]
    [InlineData("", ConsoleResult.MissingArgument, "town")]
    [InlineData("-list", ConsoleResult.Done, "town")]
    [InlineData("atlantis", ConsoleResult.BadArgument, "town")]
    [InlineData("road", ConsoleResult.Done, "road")]
    public void TheConsoleTravels(string tag, int result, string arrival)
    {
        save.Load("slot");
        var command = game.Content.Get<GoToSceneCommand>("places/go");
        Assert.Equal(result, command.Process(tag == "" ? [] : [tag]));
        // No frame runs after the command, so a journey that has begun is still under way and the
        // loader is busy exactly in the road case.
        Assert.Equal((arrival, arrival == "road"), (save.SceneTag, SceneLoader.Instance!.IsBusy));
    }

    /// <summary>
    /// No additional scene has been opened here, so the button has nothing to unload and takes its
    /// fallback: road, with the gate's spawn point 2.
    /// </summary>
    [Fact]
    public void LeavingWithoutAnAdditionalSceneGoesToTheOneThatWasAuthored()
    {
        var leave = game.Add("Leave", """
            <Button /><UnloadAdditionalSceneButton fallbackScene="places/road" fallbackSpawnPoint="places/gate" currentSpawnPoint="places/spawnPoint" sceneTagSaveData="places/save" />
            """);
        game.Frames();
        leave.Get<Button>()!.Click();
        Assert.Equal(("road", 2), (save.SceneTag, spawnPoint.Value));
        AssertArrives("maps/road");
    }

    /// <summary>
    /// The updater goes the other way round, from the loaded path maps/road to the tag of the list
    /// entry with that path, and puts it into the save data.
    /// </summary>
    [Fact]
    public void ASceneKnowsItsTag()
    {
        game.App.Scenes.LoadNow("maps/road", SceneLoadMode.Single);
        game.Add("Here", """<CurrentSceneTagUpdater scenes="places/all" sceneSaveData="places/save" />""").Get<CurrentSceneTagUpdater>()!.Trigger(null);
        Assert.Equal("road", save.SceneTag);
    }

    /// <summary>
    /// The way aims at the gate, so 2 is the spawn point unless an interlude or an override
    /// replaces it. With no loading display the arrival does not depend on a screen or a fade.
    /// </summary>
    SceneTeleporter AddWay(string destination) => game.Add("Way", $"""
        <SceneTeleporter destinationScene="places/{destination}" destinationSpawnPoint="places/gate" spawnPoint="places/spawnPoint" saveData="places/save" loadingType="None" />
        """).Get<SceneTeleporter>()!;

    /// <summary>
    /// The waiting is itself the check: it runs the game until the scene at this path is loaded.
    /// </summary>
    void AssertArrives(string path) => game.Until(() => game.App.Scenes.IsLoaded(path));
}
