using R3;
using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Online.Accounts;
using Zentoria.Save.Cloud;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Tests.Online;

/// <summary>The journey of this computer is Hana's; online there is Yuki's, made at the same time.</summary>
public sealed class CloudSavePlayTests : IDisposable
{
    const string slot = "mine";

    readonly CloudServer server = new();
    readonly TestGame game;

    public CloudSavePlayTests()
    {
        game = new TestGame(ZentoriaGame.FirstScene, prepare: server.Serve);
        SaveStorage.Current.CreateSaveSlot(slot);
        Put("Yuki", "hinase", 26_100);
        server.File = CloudArchive.FromSlotContent(SaveStorage.Current.ReadSaveSlotContent(slot)!).Pack();
        server.FileTime = Clock.Now.UtcDateTime;
        server.Version = 5;
        Clock.Now += TimeSpan.FromHours(1);
        Put("Hana", "hinaseClinic", 4000);
    }

    public void Dispose() => game.Dispose();

    static BaseCloudSaveData Cloud => Asset<BaseCloudSaveData>("cloud-saves/copy");
    static string Name => Asset<CharacterNameSavedDataHolder>("saves/playerName").CharacterName;

    TestClock Clock => (TestClock)game.App.Services.Get<TimeProvider>();

    static void Put(string name, string scene, long seconds)
    {
        Asset<BackEndCredentialSaveDataHolder>("saves/account").WriteData(slot, new() { C = "ann", E = "somebody", P = "set" });
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = name });
        Asset<SceneTagSaveData>("saves/scene").WriteData(slot, new() { Scene = scene });
        Asset<GameDurationSavedDataHolder>("saves/duration").WriteData(slot, new() { D = seconds });
        SaveStorage.Current.WriteFile(slot, "version.data", "1.00.08.00"u8.ToArray());
    }

    void Continue()
    {
        using (game.App.Enter()) SaveManager.Instance!.Load();
        game.Until(static () => Asset<UIScreen>("screens/cloudConflict").IsVisible.Value || Name != "");
        game.Seconds(.5);
    }

    void Quit()
    {
        using var _ = game.App.Enter();
        MainEvents.Instance.NotifyExitGame();
    }

    void UntilPlayed() => game.Until(() => Name != "" && game.IsShown && game.FindOrNone("Corner/Menu") is not null, seconds: 30);

    [Theory]
    [InlineData(Way.Mouse, "There/Take", "Yuki", "Yuki")]
    [InlineData(Way.Keyboard, "Here/Take", "Hana", "Hana")]
    [InlineData(Way.Gamepad, "Later", "Hana", "Yuki")]
    [InlineData(Way.Gamepad, "back", "Hana", "Yuki")]
    public void ThePlayerChoosesBetweenTwoJourneys(Way way, string choice, string here, string there)
    {
        Continue();
        Assert.Equal("", Name);
        game.Screenshot("cloud-conflict");
        var hands = new Hands(game, way);
        if (choice == "back")
        {
            hands.GoTo(game.Find("Later"));
            hands.GoBack();
        }
        else hands.Use(choice);
        UntilPlayed();
        Assert.Equal((here, there), (Name, Asset<CharacterNameSavedDataHolder>("saves/playerName").ReadDataFromArchive(server.Journey)!.N));
        Assert.False(Asset<UIScreen>("screens/cloudConflict").IsInStack.Value);
    }

    [Fact]
    public void TheJourneyIsCopiedAfterProgressAndBeforeTheEnd()
    {
        server.File = null;
        Continue();
        UntilPlayed();
        game.Seconds(3);
        server.Asked.Clear();
        var quests = Asset<QuestSaveDataHolder>("saves/quests");
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value.Take(3))
        {
            quests.CompleteQuest(quest, save: true);
            game.Seconds(1);
        }
        Assert.Empty(server.Asked);
        game.Seconds(4);
        Assert.Single(server.Asked, static x => x == "FinalizeFileUploads");

        server.Failures["GetFiles"] = ScriptedServer.Refuse(1199, "Not today.");
        Quit();
        game.Seconds(1);
        Assert.False(game.App.QuitRequested);
        game.Click("Popup/Cancel");
        game.Seconds(1);
        server.Failures.Clear();
        Quit();
        game.Seconds(1);
        Assert.Equal((2, true), (server.Asked.Count(static x => x == "FinalizeFileUploads"), game.App.QuitRequested));
    }

    [Fact]
    public void NobodyHasToWaitForTheLastCopy()
    {
        server.File = null;
        Continue();
        UntilPlayed();
        game.Seconds(3);
        var web = (ScriptedWebClient)game.App.Services.Get<IWebClient>();
        var slow = new TaskCompletionSource();
        web.Line = slow.Task;
        Quit();
        game.Seconds(.5);
        game.Screenshot("cloud-quit");
        game.Click("Popup/Cancel");
        slow.SetResult();
        game.Seconds(2);
        Assert.False(game.App.QuitRequested);

        web.Line = new TaskCompletionSource().Task;
        Quit();
        game.Seconds(.5);
        Assert.False(game.App.QuitRequested);
        game.Click("Popup/Confirm");
        Assert.True(game.App.QuitRequested);
    }

    [Fact]
    public void TheOptionsCopyAndFetchTheJourney()
    {
        server.File = null;
        Continue();
        UntilPlayed();
        LanguageOptions.Instance.Language.SetValue("fr");
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        var hands = new Hands(game, Way.Keyboard);
        hands.Use("SavesTab");
        game.Seconds(.5);
        game.Screenshot("cloud-options");
        server.Failures["put"] = new WebReply(500, [], "The disk is full.");
        Press("UploadNow");
        game.Screenshot("cloud-error");
        Assert.NotNull(game.FindOrNone("Popup/Confirm"));
        server.Failures.Clear();
        hands.Use("Popup/Confirm");
        game.Seconds(2);
        Assert.NotNull(server.File);
        Press("DownloadNow");
        game.Screenshot("cloud-nothing");

        void Press(string button)
        {
            hands.Use(button);
            game.Seconds(.5);
            hands.Use("Popup/Confirm");
            game.Seconds(2);
        }
    }
}
