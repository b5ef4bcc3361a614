using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Game.Slots;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Save;

/// <summary>Saves on the screen and in the console, with the game's own content.</summary>
public sealed class ViewTests : IDisposable
{
    sealed record Journey(string SaveDirectoryPath) : ISaveDirectoryPath;

    readonly Stage stage = new();
    readonly SceneObject saves;
    readonly SaveManager manager;
    readonly CharacterNameSavedDataHolder player;

    public ViewTests()
    {
        saves = stage.Show("managers/saves");
        manager = SaveManager.Instance!;
        player = stage.Content.Get<CharacterNameSavedDataHolder>("saves/playerName");
        manager.LoadSaveSlot("a");
    }

    public void Dispose() => stage.Dispose();

    string Show(Component view)
    {
        var made = stage.Add("Text", "center", new Text(), view);
        return made.Get<Text>()!.Value;
    }

    [Fact]
    public void NoHolderWritesAFileOfAnother()
    {
        var files = stage.App.Services.Get<IFiles>();
        var clock = (TestClock)stage.App.Services.Get<TimeProvider>();
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase) { "version.data", ".data" };
        foreach (var holder in stage.Content.Get<SaveDataList>("saves/all").Value)
        {
            clock.Now = clock.Now.AddMinutes(1);
            holder.Save();
            foreach (var file in SaveStorage.Current.ReadSaveSlotContent("a")!.Files.Where(x => x.LastWriteTime == clock.Now.DateTime))
                Assert.True(taken.Add(file.Path), $"{holder} writes {file.Path}, which belongs to another holder. Give it a saveFileName of its own.");
        }
        Assert.True(taken.Count > 2);
    }

    [Fact]
    public void TextsTellAboutThePlayer()
    {
        var days = stage.Content.Get<DailyPlaySessionsSavedDataHolder>("saves/dailySessions");
        stage.Content.Get<LanguageVariable>("languages/main").SetValue(stage.Content.Get<Language>("languages/english"));
        player.ChangeName("<b>Mika");
        stage.Content.Get<GameDurationSavedDataHolder>("saves/duration").IncrementGameDuration(3665, save: false);
        days.AppendFromDate("20240503", save: false);
        Assert.Equal("＜b>Mika", Show(new PlayerNameTextView().With("characterName", player)));
        Assert.Equal("1h 1min 5s",
            Show(new GameTimeView().With("gameDuration", stage.Content.Get<GameDurationSavedDataHolder>("saves/duration")).With("currentLanguage",
                stage.Content.Get<LanguageVariable>("languages/main"))));
        var id = stage.Content.Get<PlayerIdSavedData>("saves/playerId");
        Assert.Equal("No. " + id.Id,
            Show(new PlayerIdText().With("savedData", id).With("textWithValue", new Optional<GameText>(GameText.FromText("No. #VALUE")))));

        Assert.Equal("3", Show(new ConsecutiveDaysPlayedText().With("playedSessionData", days)));
        ((TestClock)stage.App.Services.Get<TimeProvider>()).Now = new DateTimeOffset(2024, 5, 7, 0, 0, 0, TimeSpan.Zero);
        days.IncrementGameDuration(1, save: false);
        Assert.Equal("1 (best: 3)", Show(new ConsecutiveDaysPlayedText().With("playedSessionData", days).With("maxLocalization", GameText.FromText("best"))
            .With("colon", stage.Content.Get<AppendColonTextFormatter>("formatters/colon"))));
    }

    [Fact]
    public void AMarkGlowsWhenSomethingThePlayerDidIsSaved()
    {
        var mark = saves.FindBelow("Mark");
        stage.Seconds(6);
        Assert.False(mark.Active);
        player.ChangeName("Mika");
        stage.Seconds(0.7);
        Assert.Equal((true, 255), (mark.Active, (int)mark.Get<Image>()!.Color.Alpha));
        stage.Seconds(1.5);
        Assert.False(mark.Active);
    }

    [Fact]
    public void AJourneyIsLoadedByItsButtonAndDeletedAfterAQuestion()
    {
        player.ChangeName("Mika");
        manager.StartNewGame();
        var row = stage.Add("Row", "center", new ModelContainer());
        row.Get<ModelContainer>()!.SetValue(new Journey("a"));
        var load = Button(new LoadSaveFromDirectoryButton());
        var delete = Button(
            new DeleteSaveFromDirectoryButton().With("blueprint", stage.Content.Get<PopupBlueprint>("popups/confirmation")).With("confirmationText",
                GameText.FromText("Really?")));
        stage.Frames();
        load.Click();
        Assert.Equal("Mika", player.CharacterName);

        delete.Click();
        stage.Frames(2);
        Assert.Contains("a", manager.GetSaveSlots());
        PopupManager.Instance!.Object.GetInChildren<ConfirmationActionButton>()!.TriggerAction();
        Assert.DoesNotContain("a", manager.GetSaveSlots());

        Button Button(Component action)
        {
            var made = RectObjects.Create("Button", "center");
            made.AddComponent(new Image());
            var button = made.AddComponent(new Button());
            made.AddComponent(action);
            made.SetParent(row);
            return button;
        }
    }

    [Fact]
    public void TheNameTriggerWaitsItsTime()
    {
        var target = stage.Add("Target", "center");
        stage.Add("Trigger", "center", new ObjectsDisabler().With("objects", new[] { target }),
            new TriggerAfterCharacterNameChanged().With("characterName", player).With("delaySec", 1f));
        stage.Frames();
        player.ChangeName("Mika");
        stage.Seconds(0.5);
        Assert.True(target.Active);
        stage.Seconds(0.6);
        Assert.False(target.Active);
    }

    [Theory]
    [InlineData("loadSave", 5, "a")]
    [InlineData("loadSave 1", 0, "b")]
    [InlineData("loadSave b", 0, "b")]
    [InlineData("loadSave 2", 1, "a")]
    [InlineData("loadSave ..", 1, "a")]
    [InlineData("playerName", 5, "a")]
    [InlineData("playedSince", 5, "a")]
    [InlineData("playedSince 20241301", 1, "a")]
    public void CommandsAnswerWithANumber(string line, int result, string slot)
    {
        SaveStorage.Current.CreateSaveSlot("b");
        Assert.Equal(result, Console().ProcessCommand(line));
        Assert.Equal(slot, player.GetCurrentSaveDirectory());
    }

    [Fact]
    public void CommandsChangeThePlayerAndListTheSlots()
    {
        var log = new List<string>();
        Assert.Equal(0, Console().ProcessCommand("""playerName "Mika Tan" """));
        Assert.Equal(0, Console().ProcessCommand("playedSince 20240501"));
        Assert.Equal(5, stage.Content.Get<DailyPlaySessionsSavedDataHolder>("saves/dailySessions").GetMaxConsecutiveDaysPlayed());
        stage.Frames();
        using var _ = Log.Messages.Subscribe(x => log.Add(x.Text));
        Assert.Equal(0, Console().ProcessCommand("loadSave -list"));
        stage.Frames(2);
        Assert.Equal(["Save slots of the current user", "0: a", """{"N":"Mika Tan"}"""], log.Take(3));
        Assert.Equal(0, Console().ProcessCommand("newGame"));
        Assert.Equal(2, manager.GetSaveSlotNumber());
    }

    DeveloperConsole Console() =>
        new(((string[])["newGame", "playerName", "loadSave", "playedSince"]).Select(x => stage.Content.Get<ConsoleCommand>("console/" + x)));
}
