using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Storage;
using Zentoria.Interface.Screens;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Tests.Game.Saves;

public sealed class SaveErrorTests : IDisposable
{
    readonly TestGame game = new();
    readonly RecordingAnalytics reports = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFullDiskIsToldOnceAndEveryFailureIsReported()
    {
        Faults.Expect("the disk is full");
        Faults.Expect("bag was not loaded");
        AnalyticsManager.Instance.Install(reports);
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.IsShown);
        var files = (MemoryFiles)game.App.Services.Get<IFiles>();
        files.WriteError = new IOException("there is no room", 28);
        foreach (var name in (string[])["quests", "bag", "lessons"]) Slots.Get<BasicSaveData>("saves/" + name).Save();
        game.Seconds(.5);
        game.Screenshot("disk-full");
        foreach (var name in (string[])["quests", "bag", "lessons"]) Assert.Single(reports.Events, x => x.StartsWith($"[{name}] - "));
        game.Click("Popup/Confirm");
        game.Seconds(.5);
        Slots.Get<BasicSaveData>("saves/quests").Save();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Paper"));

        files.WriteError = null;
        Slots.PutText("broken", "quests.data", "eyJDIjpbImZpc");
        Slots.PutText("broken", "bag.data", Convert.ToBase64String("{\"I\":[{"u8));
        SaveManager.Instance.LoadSaveSlot("broken");
        Assert.Contains("damaged", reports.Events.Last(static x => x.StartsWith("[bag] - ")));
        Assert.Null(game.FindOrNone("Paper"));
    }

    /// <summary>Somebody's virus scanner kept one file for a moment. Hours later the disk is full.</summary>
    [Fact]
    public void AFullDiskIsToldAlsoAfterAnotherFailure()
    {
        Faults.Expect("was not saved");
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.IsShown);
        var files = (MemoryFiles)game.App.Services.Get<IFiles>();
        foreach (var (error, told) in new[] { (new IOException("in use", 5), "is not being saved"), (new IOException("no room", 28), "disk is full") })
        {
            files.WriteError = error;
            Slots.Get<BasicSaveData>("saves/quests").Save();
            game.Seconds(.5);
            Assert.Contains(game.Visible(), x => x.Get<Text>()?.Value.Contains(told) == true);
            game.Click("Popup/Confirm");
            game.Seconds(.5);
            files.WriteError = null;
            game.Seconds(15);
        }
    }

    [Fact]
    public void NobodyWhoLeavesIsToldThatAllIsSavedWhileItIsNot()
    {
        Faults.Expect("the disk is full");
        Slots.Put("mine", "scene", "{'Scene':'tottoriCafe'}");
        SaveManager.Instance!.LoadSaveSlot("mine");
        game.Until(() => game.FindOrNone("Player") is not null && game.IsShown, 30);
        var files = (MemoryFiles)game.App.Services.Get<IFiles>();
        files.WriteError = new IOException("there is no room", 28);
        Slots.Get<BasicSaveData>("saves/quests").Save();
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        game.Seconds(.5);
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
        foreach (var button in (string[])["Quit", "ToTitle"]) Assert.Contains("could not be saved", Ask(button));

        files.WriteError = null;
        game.Seconds(15);
        foreach (var button in (string[])["Quit", "ToTitle"]) Assert.Contains("Everything is saved", Ask(button));

        string Ask(string button)
        {
            game.Click(button);
            game.Seconds(.5);
            var question = game.Get<Text>("Popup/Description").Value;
            game.Click("Popup/Cancel");
            game.Seconds(.5);
            return question;
        }
    }
}
