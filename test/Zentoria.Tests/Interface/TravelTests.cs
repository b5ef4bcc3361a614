using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Toggles;
using Zentoria.Save.Storage;
using Zentoria.Story.CutScenes;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Interface;

public sealed class TravelTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryPlaceOfTheJourneyExistsOnce()
    {
        var places = Asset<GameSceneList>("gameScenes/all").Value;
        Assert.All(places, x => Assert.True(game.App.Scenes.Exists(x.Path), x.Path));
        Assert.Distinct(places.Select(static x => x.Tag));
        Assert.All(places, static x => Assert.NotNull(AudioLibrary.Current.Find(((x as CutSceneData)?.MusicRef ?? x.Music)!.Address)));
    }

    [Fact]
    public void AJourneyGoesOnWhereItWasLeft()
    {
        SceneObject.Instantiate(Asset<Template>("managers/texts")).KeepAcrossScenes();
        SceneObject.Instantiate(Asset<Template>("managers/services")).KeepAcrossScenes();
        SaveStorage.Current.CreateSaveSlot("mine");
        var place = Asset<SceneTagSaveData>("saves/scene");
        place.WriteData("mine", new SerializableSceneTagSaveData { Scene = "plane" });
        place.Load("mine");
        game.Until(() => game.App.Scenes.IsLoaded("plane") && !SceneLoader.Instance!.IsBusy, 60);

        Assert.Equal("music/plane", GameMusicPlayer.Instance!.AudioSource.Clip!.Address);

        game.Tap(Key.F9);
        game.Type("goTo takamatsuNoodles");
        game.Tap(Key.Enter);
        game.Tap(Key.F9);
        game.Until(() => game.App.Scenes.IsLoaded("takamatsuNoodles") && !SceneLoader.Instance!.IsBusy, 60);
        game.Seconds(1);
        game.Screenshot("travelled");
        Assert.True(place.IsInScene("mine", "takamatsuNoodles"));
        Assert.Equal(["music/arcade"], AudioOutput.Current.Playing.Select(static x => x.Clip.Address).Where(static x => x.StartsWith("music/")));
    }

    [Fact]
    public void ADarkerPictureStaysAsDarkBetweenTwoPlaces()
    {
        DisplayOptions.Instance.Brightness.Value = .5f;
        game.App.Scenes.LoadNow("tottoriCafe", SceneLoadMode.Single);
        game.Frames(2);
        HashSet<float> seen = [];
        SceneLoader.Instance!.LoadScene("ritsurin", LoadingType.LoadingScreen, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        Watch();
        AdditionalSceneLoader.Instance.LoadAdditionalScene("dartfold", transitionIn: true, transitionOut: true);
        Watch();
        AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: true, transitionOut: false);
        Watch();
        Assert.Equal([.35f], seen);

        void Watch() => game.Until(() =>
        {
            seen.Add(game.App.Scenes.FindComponents<BrightnessCanvasView>().Sum(static x => x.Get<CanvasGroup>()!.Alpha));
            return game.IsShown;
        }, 60);
    }

    [Fact]
    public void TheTrainIsHeardWhenItLeavesAndWhenItArrives()
    {
        SceneObject.Instantiate(Asset<Template>("managers/texts")).KeepAcrossScenes();
        SceneObject.Instantiate(Asset<Template>("managers/services")).KeepAcrossScenes();
        SaveStorage.Current.CreateSaveSlot("mine");
        var place = Asset<SceneTagSaveData>("saves/scene");
        place.WriteData("mine", new SerializableSceneTagSaveData { Scene = "marugameWorkshop" });
        place.Load("mine");
        List<int> heard = [];
        foreach (var scene in new[] { "marugameWorkshop", "marugame", "trainOkayama", "okayama" })
        {
            if (scene != "marugameWorkshop")
            {
                game.Tap(Key.F9);
                game.Type($"goTo {scene}");
                game.Tap(Key.Enter);
                game.Tap(Key.F9);
            }
            game.Until(() => game.App.Scenes.IsLoaded(scene) && !SceneLoader.Instance!.IsBusy, 60);
            heard.Add(game.Sounds.Entries.Count(static x => x.Clip.Address == "effects/train"));
        }
        Assert.Equal([0, 0, 1, 2], heard);
    }

    [Fact]
    public void WhoTurnsRoundInTheDoorGoesBackWithTheNextStep()
    {
        SceneObject.Instantiate(Asset<Template>("managers/texts")).KeepAcrossScenes();
        SceneObject.Instantiate(Asset<Template>("managers/services")).KeepAcrossScenes();
        SaveStorage.Current.CreateSaveSlot("mine");
        var place = Asset<SceneTagSaveData>("saves/scene");
        place.WriteData("mine", new SerializableSceneTagSaveData { Scene = "takamatsuNoodles" });
        place.Load("mine");
        game.Until(() => game.App.Scenes.IsLoaded("takamatsuNoodles") && !SceneLoader.Instance!.IsBusy, 60);

        game.Devices.Press(Key.S);
        game.Until(() => game.App.Scenes.IsLoaded("takamatsu"), 60);
        game.Devices.Release(Key.S);
        Assert.True(SceneLoader.Instance!.IsBusy);
        game.Devices.Press(Key.W);
        game.Seconds(3);
        // Not to and fro for as long as the key is held.
        Assert.True(game.App.Scenes.IsLoaded("takamatsu"));
        Assert.True(place.IsInScene("mine", "takamatsu"));
        game.Devices.Release(Key.W);
        game.Frames(3);
        game.Devices.Press(Key.W);
        game.Until(() => game.App.Scenes.IsLoaded("takamatsuNoodles"), 60);
        Assert.True(place.IsInScene("mine", "takamatsuNoodles"));
    }

    [Fact]
    public void WhoTypesDoesNotWalk()
    {
        game.App.Scenes.LoadNow("takamatsuNoodles", SceneLoadMode.Single);
        game.Seconds(0.5);
        var player = game.App.Scenes.FindByTag("Player")!.Transform;
        _ = DevConsoleManager.Instance;
        game.Tap(Key.F9);
        var place = player.Position;
        game.Hold(Key.A, 0.5);
        Assert.Equal(place, player.Position);
        game.Tap(Key.F9);
        game.Hold(Key.A, 0.5);
        Assert.NotEqual(place, player.Position);
    }
}
