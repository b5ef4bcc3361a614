using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Minigames;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>Everything follows everything in one sitting: what one comes back from leaves nothing behind, and a second journey goes like a first.</summary>
public sealed class LongEveningTests
{
    const int times = 3;

    readonly Journey journey = new();

    [Theory]
    [InlineData("door")]
    [InlineData("menu")]
    [InlineData("options")]
    [InlineData("dartfold")]
    [InlineData("quillrun")]
    [InlineData("introduction")]
    [InlineData("lesson")]
    [InlineData("battle")]
    [InlineData("title")]
    [InlineData("window")]
    public void WhatIsOverLeavesNothingBehind(string trip)
    {
        journey.BeginAfterTheEnd();
        journey.Clock.Now += TimeSpan.FromDays(2);
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        // What is made once and kept is made now.
        var counts = Enumerable.Range(0, 3).Select(_ =>
        {
            for (var i = 0; i < times; i++) Go(game, player, trip);
            return Census.Take(game.App, game, player);
        }).ToArray();
        var more = Census.Growth(counts[0], counts[1], times).Join(Census.Growth(counts[1], counts[2], times), static x => x.Type, static x => x.Type, static (_, x) => x)
            // Lists have room for more than they hold.
            .Where(static x => !x.Type.EndsWith("[]", StringComparison.Ordinal)).Select(static x => $"{x.More} more {x.Type}: {x.Where}").ToArray();
        Assert.True(more.Length == 0, $"After '{trip}' there are each time:\n{string.Join("\n", more)}");
    }

    internal static void Go(TestGame game, Traveller player, string trip)
    {
        switch (trip)
        {
            case "door":
                foreach (var place in new[] { "takamatsuNoodles", "takamatsu" })
                {
                    StoryStarts.Instance.Start(["go", place]);
                    game.Until(() => game.App.Scenes.Active.Path == place && game.IsShown, 30);
                    player.Attend();
                }
                break;
            case "menu":
                OpenMenu();
                player.Hands.GoBack();
                break;
            case "options":
                OpenMenu();
                player.Hands.Use("Game/Options");
                game.Seconds(1);
                player.Hands.GoBack();
                game.Seconds(1);
                player.Hands.GoBack();
                break;
            case "dartfold" or "quillrun":
                StoryStarts.Instance.Start(["game", trip]);
                game.Until(() => game.FindOrNone("Play") is not null, 30);
                game.Seconds(2);
                game.Click("Play");
                game.Seconds(4);
                Asset<MinigameEvents>("minigames/events").LeaveGame();
                game.Until(() => !AdditionalSceneLoader.Instance.IsAnySceneToUnload() && game.IsShown, 30);
                break;
            case "introduction":
                OpenMenu();
                player.Hands.Use("FirstPage/Replay");
                game.Until(() => game.App.Scenes.IsLoaded("introduction") && game.IsShown, 30);
                game.Until(() =>
                {
                    player.Hands.Confirm();
                    game.Seconds(.3);
                    return !AdditionalSceneLoader.Instance.IsAnySceneToUnload();
                }, 120);
                break;
            case "lesson":
                StoryStarts.Instance.Start(["lesson", "p1g4"]);
                game.Seconds(2);
                player.Hands.GoBack();
                break;
            case "battle":
                StoryStarts.Instance.Start(["battle", "father"]);
                game.Seconds(2);
                break;
            case "title":
                OpenMenu();
                player.Hands.Use("Game/ToTitle");
                game.Seconds(1);
                player.Hands.Use("Popup/Confirm");
                game.Until(() => game.App.Scenes.Active.Path == "title" && game.IsShown, 30);
                game.Seconds(1);
                player.Hands.Use("Journeys/Continue");
                game.Until(() => game.App.Scenes.Active.Path != "title", 30);
                break;
            case "window":
                game.Resize(1600, 900);
                game.Focus(false);
                game.Seconds(1);
                game.Focus(true);
                game.Resize(1280, 720);
                break;
        }
        game.Until(() => game.IsShown, 60);
        player.Attend();
        game.Seconds(3);

        void OpenMenu()
        {
            player.Hands.OpenMenu();
            game.Seconds(1);
            // So many words at once are never learnt in play.
            if (Asset<UIScreenStack>("screens/stack").GetLast()?.Name == "advice") player.Hands.Use("Popup/Cancel");
            game.Seconds(.5);
        }
    }

    /// <summary>Two who play in turn.</summary>
    [Fact]
    public void ASecondJourneyGoesLikeAFirst() => Assert.Equal(Play(isSecond: false), Play(isSecond: true));

    static List<string> Play(bool isSecond)
    {
        var journey = new Journey();
        journey.Begin("takamatsu");
        using var game = journey.Start("title");
        var player = new Traveller(game, Way.Keyboard);
        var seen = new List<string>();
        if (isSecond)
        {
            SaveStorage.Current.CreateSaveSlot("other");
            Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData("other", new() { N = "Ken" });
            Asset<SceneTagSaveData>("saves/scene").SetSceneTag("other", "takamatsu");
            Live("other");
            SaveManager.Instance!.CloseSlot();
            SceneLoader.Instance!.LoadScene(ZentoriaGame.FirstScene, LoadingType.Fading, SceneLoadMode.Single, transitionIn: false, transitionOut: false);
            game.Until(() => game.App.Scenes.Active.Path == ZentoriaGame.FirstScene && game.IsShown, 30);
            seen.Clear();
        }
        Live(Journey.Slot);
        return [.. seen.Order(), .. Asset<SaveDataList>("saves/all").Value.Where(static x => x.Name is not ("account" or "playerId" or "duration" or "dailySessions")).Select(static x => $"{x.Name}: {x.ReadSaveFileContent(Journey.Slot)}")];

        void Live(string slot)
        {
            SaveManager.Instance!.LoadSaveSlot(slot);
            game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 60);
            player.Attend();
            using var screens = Asset<UIScreenStack>("screens/stack").Stack.Added.Subscribe(x => seen.Add($"screen {x.Value.Name}"));
            foreach (var start in new[] { "item bowl", "item harmonica", "item note", "item notebook", "feature dictionary", "feature focusTest", "secret snowman", "stamp kagawa" })
            {
                StoryStarts.Instance.Start(start.Split(' '));
                game.Seconds(4);
                if (!Asset<UIScreenStack>("screens/stack").IsEmpty) player.Hands.GoBack();
                game.Seconds(1);
            }
            var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
            foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>()) lessons.CompleteLesson(lesson, save: true);
            foreach (var quest in Journey.MainQuests)
                foreach (var step in Asset<Quest>("quests/book/" + quest).GetObjectives().Select(static x => x.Key).ToArray())
                {
                    Journey.Do($"{quest}/{step}");
                    game.Frames(3);
                }
            player.Attend();
            game.Seconds(10);
        }
    }
}
