using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Cloud;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Save.Versioning;

namespace Zentoria.Tests.Online;

/// <summary>Somebody on a new computer, whose journey is on the server.</summary>
public sealed class AccountPlayTests : IDisposable
{
    static readonly string secrets =
        $", \"CloudSaves\": true, \"Key\": \"{Convert.ToBase64String(new byte[32])}\", \"Vector\": \"{Convert.ToBase64String(new byte[16])}\"";

    readonly TestGame game;
    ScriptedServer server = null!;

    public AccountPlayTests()
    {
        game = new TestGame(ZentoriaGame.FirstScene, prepare: app => server = new ScriptedServer(app, secrets));
        server.Answer("LoginWithEmail", """{ "PlayerId": "P", "Session": "S" }""");
        server.Answer("GetAccountInfo", """{ "CustomId": "mika", "Email": "mika@home.example" }""");
        server.Answer("GetFiles",
            """{ "ProfileVersion": 4, "Metadata": { "save.gz": { "FileName": "save.gz", "DownloadUrl": "https://files.example/get?secret", "LastModified": "2024-05-06T10:00:00Z", "Size": 9 } } }""");
    }

    public void Dispose() => game.Dispose();

    static void MakeJourney(string slot)
    {
        SaveStorage.Current.CreateSaveSlot(slot);
        Asset<BaseVersioning>("versions/steps").RefreshVersionFile(slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "Mika" });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, "takamatsu");
        Asset<BackEndCredentialSaveDataHolder>("saves/account").WriteFromAccountInfo(slot, new AccountInfo { CustomId = "mika", Email = "mika@home.example" });
    }

    void Serve(byte[]? journey)
    {
        var answer = server.Web.Answer;
        server.Web.Answer =
            request => request.Method != "GET" ? answer(request) : journey is null ? ScriptedServer.Unreachable : new WebReply(200, journey, null);
    }

    void LogIn(Hands hands)
    {
        hands.Use("More/Options");
        game.Seconds(.5);
        hands.Use("SavesTab");
        game.Seconds(.5);
        hands.Use("NotLinked/LogIn");
        game.Seconds(.5);
        Write("Email/Address", "mika@home.example");
        Write("Password/Secret", "geheim");
        hands.Use("Form/Go");

        void Write(string field, string text)
        {
            hands.Use(field);
            game.Type(text);
            if (hands.Way == Way.Keyboard) hands.GoBack();
            game.Seconds(.2);
        }
    }

    [Theory]
    [InlineData(Way.Mouse, true)]
    [InlineData(Way.Keyboard, false)]
    public void AJourneyIsTakenUpWithItsAccount(Way way, bool isHere)
    {
        MakeJourney("elsewhere");
        Serve(CloudArchive.FromSlotContent(SaveStorage.Current.ReadSaveSlotContent("elsewhere")!).Pack());
        if (!isHere) SaveManager.Instance!.DeleteSave("elsewhere");
        LogIn(new Hands(game, way));
        game.Until(() => game.FindOrNone("Corner/Menu") is not null && game.IsShown, seconds: 30);
        Assert.Equal("Mika", Asset<CharacterNameSavedDataHolder>("saves/playerName").CharacterName);
        Assert.Equal((1, "mika@home.example"), (SaveManager.Instance!.GetSaveSlotNumber(), Asset<BackEndCredentialSaveDataHolder>("saves/account").Email));
        game.Seconds(3);
        Assert.Equal("P-mika", BackEndManager.Instance.PlayerId);
        Assert.Null(server.Web.Requests.Last(static x => x.Method == "GET").Session);
    }

    [Fact]
    public void TheListTellsWhoseAJourneyIs()
    {
        MakeJourney("here");
        game.App.Scenes.LoadNow("title", Engine.Scenes.SceneLoadMode.Single);
        game.Seconds(.5);
        Assert.Equal("mika@home.example", game.Get<Text>("Journey/Account").Value);
    }

    [Fact]
    public void AJourneyThatCannotBeFetchedLeavesNothingBehind()
    {
        Serve(null);
        LogIn(new Hands(game, Way.Mouse));
        game.Until(() => game.FindOrNone("Popup/Description") is not null);
        Assert.Equal((0, false), (SaveManager.Instance!.GetSaveSlotNumber(), BackEndManager.Instance.IsLoggedIn));
        Assert.DoesNotContain("secret", game.Get<Text>("Popup/Description").Value);
    }

    [Theory]
    [InlineData(true, "The account is gone.")]
    [InlineData(false, "The account is still there. Please try again later.")]
    public void AnAccountIsDeletedOnceTheServerSaysSo(bool isGone, string told)
    {
        if (isGone) server.Answer("DeletePlayerAccount", "{}");
        MakeJourney("here");
        var account = Asset<BackEndCredentialSaveDataHolder>("saves/account");
        account.Load("here");
        BackEndManager.Instance.Login().Subscribe();
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("SavesTab");
        game.Seconds(.3);
        game.Click("Linked/Delete");
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        game.Until(() => game.FindOrNone("Toast/Words") is not null && game.Get<Text>("Toast/Words").Value == told);
        Assert.Equal((!isGone, "mika", !isGone), (account.IsEmailLinked(), account.ReadCustomId("here"), BackEndManager.Instance.IsLoggedIn));
    }

    [Fact]
    public void APasswordTypedWithAGamepadIsNotSeen()
    {
        var hands = new Hands(game, Way.Gamepad);
        Asset<UIScreen>("screens/logIn").Open();
        game.Seconds(.5);
        hands.Use("Password/Secret");
        game.Seconds(.5);
        OnScreenVirtualKeyboard.Instance!.VirtualKeyboard.SetValue("geheim", appendCarret: false, fromInputField: false);
        game.Seconds(.3);
        Assert.DoesNotContain(game.App.Scenes.FindComponents<Text>(), static x => x.Value == "geheim");
        hands.GoBack();
        game.Seconds(.5);
        Assert.Equal("geheim", game.Get<InputField>("Password/Secret").Value);
    }

    [Fact]
    public void AWrongPasswordIsToldBelowItsField()
    {
        server.Answer("LoginWithEmail", ScriptedServer.Refuse(1142));
        LogIn(new Hands(game, Way.Mouse));
        game.Seconds(.5);
        Assert.Equal("E-mail and password do not know each other.", game.Get<Text>("Password/Wrong").Value);
    }
}
