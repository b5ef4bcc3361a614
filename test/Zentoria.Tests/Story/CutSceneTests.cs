using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Story.CutScenes;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Story;

public class CutSceneTests
{
    /// <summary>The whole way from the seat to the arrivals, tapped through.</summary>
    [Fact]
    public void PicturesLeadFromThePlaneToTheAirport()
    {
        using var game = new TestGame("plane");
        game.Seconds(1);
        StoryStarts.Instance.Start(["picture", "landing1"]);
        foreach (var picture in new[] { "landing1", "landing2" })
        {
            game.Until(() => game.App.Scenes.IsLoaded(picture) && game.FindOrNone("Onward") is not null, 30);
            game.Seconds(1);
            game.Screenshot(picture);
            Assert.Equal("music/plane", GameMusicPlayer.Instance!.AudioSource.Clip!.Address);
            game.Tap(Key.Enter);
        }
        game.Until(() => game.App.Scenes.IsLoaded("airport") && !SceneLoader.Instance!.IsBusy, 30);
        Assert.Equal(["landing1", "landing2"], Asset<CutSceneSavedDataHolder>("saves/cutScenes").CutSceneTags);
        Assert.Equal("airport", Asset<SceneTagSaveData>("saves/scene").SceneTag);
    }

    [Fact]
    public void APictureCoversWindowsOfEveryShapeInItsOwn()
    {
        using var game = new TestGame("landing1");
        foreach (var (width, height) in new[] { (1024, 768), (2560, 1080), (1280, 720) })
        {
            game.Resize(width, height);
            var (min, max) = Letters.PlaceOf(game.Find("Picture").Rect());
            Assert.True(min.X <= .5f && min.Y <= .5f && max.X >= width - .5f && max.Y >= height - .5f, $"{width} x {height}: {min} to {max}");
            Assert.Equal(16 / 9f, (max.X - min.X) / (max.Y - min.Y), .01f);
        }
    }

    [Fact]
    public void PicturesThatWereSeenArePassedOver()
    {
        using var game = new TestGame("plane");
        var scenes = Asset<GameSceneList>("gameScenes/all");
        foreach (var picture in new[] { "landing1", "landing2" })
            Asset<CutSceneSavedDataHolder>("saves/cutScenes").MarkAsSeen((CutSceneData)scenes.GetScene(picture)!);
        var way = new SceneObject("Way").AddComponent(new SceneTeleporter().With("destinationScene", scenes.GetScene("landing1"))
            .With("spawnPoint", Asset<SpawnPointVariable>("world/spawnPoint")).With("saveData", Asset<SceneTagSaveData>("saves/scene")));
        game.App.Scenes.Active.Add(way.Object);
        way.LoadScene();
        game.Until(() => game.App.Scenes.IsLoaded("airport"), 30);
    }

    /// <summary>What a talk shows must exist, and follow as the talks say.</summary>
    [Fact]
    public void EveryPictureOfTheTalksIsShown()
    {
        using var game = new TestGame();
        var scenes = Asset<GameSceneList>("gameScenes/all");
        foreach (var picture in Asset<TalkBook>("talks").Places.SelectMany(x => x.Blocks).Where(x => x.Kind == "picture"))
        {
            var shown = Assert.IsType<CutSceneData>(scenes.GetScene(picture.Key));
            Assert.NotEqual("", shown.Text);
            Assert.StartsWith(picture.Options[1], ((SceneReferenceHolder)shown.NextScene).Tag);
        }
    }
}
