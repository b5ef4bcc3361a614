using R3;
using System.Text;
using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Online.Accounts;
using Zentoria.Save.Cloud;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Tests.Save;

namespace Zentoria.Tests.Online;

/// <summary>Two computers with the same account, and a server that keeps one journey for it.</summary>
public sealed class CloudSaveTests : IDisposable
{
    const string holders = """
        <CharacterNameSavedDataHolder name="playerName" saveFileName="playerName" />
        <BackEndCredentialSaveDataHolder name="account" saveFileName="account" />
        <BackEndCloudSaveDataHolder name="cloud" saveFileName="cloud" versioning="steps/versioning" credentialSaveData="saves/account" />
        """;

    readonly CloudServer server = new();
    readonly Device home;
    readonly Device away;

    public CloudSaveTests()
    {
        home = new Device("home", server);
        away = new Device("away", server);
    }

    public void Dispose()
    {
        home.Dispose();
        away.Dispose();
    }

    [Fact]
    public void AJourneyGoesOnWhereItWasLeftOnTheOtherComputer()
    {
        home.Play(hour: 10, "ゆき");
        Assert.Equal("Ok", home.Upload());
        away.Play(hour: 9, "はな");
        var account = away.Account.ReadCustomId(away.Slot);
        away.Start(hour: 11);
        Assert.Equal("ゆき", away.Name);
        Assert.Equal("はな", away.ReplacedName);
        Assert.Equal(account, away.Account.ReadCustomId(away.Slot));
        Assert.Empty(away.Game.Errors);

        away.Play(hour: 12, "ゆきこ");
        Assert.Equal("Ok", away.Upload());
        home.Start(hour: 13);
        Assert.Equal("ゆきこ", home.Name);
    }

    [Fact]
    public void ALaterCopyIsNewerWhateverTheClockSays()
    {
        home.Play(hour: 10, "ゆき");
        home.Upload();
        away.Play(hour: 5, "はな");
        away.Start(hour: 11);
        home.Play(hour: 10, "ゆきこ");
        home.Upload();
        home.Play(hour: 9, "ゆきえ");
        home.Upload();
        away.Start(hour: 12);
        if (away.Conflicts > 0) Assert.Equal("Ok", away.Download(force: true));
        Assert.Equal("ゆきえ", away.NameIn(server.Journey));
        Assert.NotEqual("ゆき", away.Name);
    }

    [Fact]
    public void TheJourneyOfAnotherAccountIsNotWrittenOverUnasked()
    {
        home.Play(hour: 10, "ゆき");
        for (var i = 0; i < 4; i++) home.Upload();
        server.File = null;
        server.Version = 0;
        away.Play(hour: 11, "はな");
        away.Upload();
        Assert.Equal("", home.Upload());
        Assert.Equal((1, "はな"), (home.Conflicts, home.NameIn(server.Journey)));
    }

    /// <summary>Whoever only looks raises the server's number, too.</summary>
    [Fact]
    public void TheSameJourneyIsNeverInConflictWithItself()
    {
        home.Play(hour: 10, "ゆき");
        home.Upload();
        home.Play(hour: 11, "ゆきこ");
        for (var i = 0; i < 5; i++) away.Upload();
        var looks = server.Asked.Count;
        Assert.True(looks > 5);
        home.Start(hour: 12);
        Assert.Equal(("ゆきこ", 0), (home.Name, home.Conflicts));
        Assert.Equal("Ok", home.Upload());
    }

    [Theory]
    [InlineData("later", "はな", "ゆき")]
    [InlineData("mine", "はな", "はな")]
    [InlineData("theirs", "ゆき", "ゆき")]
    public void OfTwoJourneysThatBothWentOnThePlayerTakesOneAndTheOtherIsKept(string choice, string here, string there)
    {
        away.Play(hour: 8, "はな");
        home.Play(hour: 10, "ゆき");
        home.Upload();
        away.Play(hour: 11, "はな");
        away.Start(hour: 12);
        Assert.Equal((1, "", false), (away.Conflicts, away.Name, away.Cloud.IsDownloading.Value));
        Assert.Equal("ゆき", away.NameIn(away.Cloud.CurrentConflict!.CloudArchive!));

        if (choice == "later") away.Do(() => away.Cloud.IgnoreConflict());
        if (choice == "mine") Assert.Equal("Ok", away.Upload(force: true));
        if (choice == "theirs")
        {
            Assert.Equal("Ok", away.Download(force: true));
            away.Do(() => away.Game.Manager.LoadSaveSlot(away.Slot, skipCloudSaveCheck: true));
        }
        Assert.Equal((here, there), (away.Name, away.NameIn(server.Journey)));
        Assert.Equal(choice switch { "mine" => "ゆき", "theirs" => "はな", _ => null }, away.ReplacedName);
        Assert.Equal((choice != "later", false), (away.MayUpload, away.Cloud.IsInConflict));
    }

    [Theory]
    [InlineData("cut off", 1)]
    [InlineData("not a save", 1)]
    [InlineData("other bytes", 1)]
    [InlineData("leads out", 1)]
    [InlineData("no version", 0)]
    [InlineData("newer version", 0)]
    public void WhatCannotBeUsedChangesNothing(string fault, int errors)
    {
        home.Play(hour: 10, "ゆき");
        home.Upload();
        away.Play(hour: 8, "はな");
        var journey = server.Journey;
        if (fault == "leads out") journey.SetEntry("../../online.json", [1], default);
        if (fault == "newer version") journey.SetEntry("version.data", Encoding.UTF8.GetBytes("9.00.00.00"), default);
        server.File = fault switch
        {
            "cut off" => server.File![..(server.File!.Length / 2)],
            "not a save" => [],
            "other bytes" => [.. server.File!.Select((x, i) => i % 100 == 50 ? (byte)~x : x)],
            "no version" => new CloudArchive("x").Pack(),
            _ => journey.Pack()
        };
        away.Start(hour: 11);
        Assert.Equal(("はな", errors, null), (away.Name, away.Game.Errors.Count, away.ReplacedName));
    }

    [Theory]
    [InlineData("no network", 0)]
    [InlineData("no server", 0)]
    [InlineData("no account", 0)]
    [InlineData("refused", 1)]
    [InlineData("damaged account", 0)]
    public void WithoutTheCloudTheJourneyOfThisComputerGoesOn(string reason, int errors)
    {
        if (reason == "damaged account") Faults.Expect("account was not loaded");
        away.Play(hour: 8, "はな");
        if (reason == "no network") away.Web.IsReachable = false;
        if (reason == "no server") server.Failures["GetFiles"] = ScriptedServer.Unreachable;
        if (reason == "refused") server.Failures["GetFiles"] = ScriptedServer.Refuse(1199, "Not today.");
        if (reason == "no account") away.Do(() => away.Account.ResetEmailAndPassword());
        if (reason == "damaged account") away.Game.Files.Write($"{SaveGame.Root}/{away.Slot}/account.data", "e2U="u8);
        away.Web.Requests.Clear();
        away.Start(hour: 11);
        Assert.Equal(("はな", errors), (away.Name, away.Game.Errors.Count));
        if (reason is "no network" or "no account") Assert.Empty(away.Web.Requests);
        if (reason != "refused") return;

        server.Failures.Clear();
        home.Play(hour: 12, "ゆき");
        home.Upload();
        away.Do(away.Game.Errors[0].RetryAction!);
        Assert.Equal("ゆき", away.Name);
    }

    [Fact]
    public void WhoeverHasNoServerForItNoticesNothing()
    {
        using var game = new SaveGame(holders: holders);
        game.Manager.Load();
        Assert.True(game.Manager.DataLoadedAtLeastOnce);
        var cloud = game.Get<BaseCloudSaveData>("saves/cloud");
        var told = new List<string>();
        cloud.UploadToTheCloud(force: true).Subscribe(x => told.Add(x.ToString()));
        cloud.DownloadFromTheCloud(cloud.GetCurrentSaveDirectory(), force: true).Subscribe(x => told.Add(x.ToString()));
        Assert.Equal([
            "CloudSaveUploadResult { Status = CloudSaveDisabled, ProfileVersion = 0, Success = False }",
            "CloudSaveDownloadResult { Status = CloudSaveDisabled, Success = False }"], told);
        Assert.Empty(((ScriptedWebClient)game.App.Services.Get<IWebClient>()).Requests);
    }

    /// <summary>Wherever the computer dies, one of the two journeys is there as a whole.</summary>
    [Fact]
    public void AnImportThatIsCutShortLeavesAWholeJourney()
    {
        Faults.Allow(DyingFiles.Error);
        home.Play(hour: 10, "ゆき");
        home.Upload();
        for (var changes = 0; ; changes += 3)
        {
            Assert.True(changes < 3000, "However much may be written, the import never comes to its end.");
            var files = new DyingFiles(new MemoryFiles());
            using var mortal = new Device("mortal", server, files);
            mortal.Play(hour: 8, "はな");
            var mine = mortal.Fingerprint;
            files.ChangesLeft = changes;
            var answer = mortal.Download(force: true);
            files.ChangesLeft = int.MaxValue;
            using var next = new SaveGame(files.Inner, holders);
            var slot = Assert.Single(next.Manager.GetSaveSlots());
            if (answer == "Ok") break;
            Assert.Equal(mine, Device.FingerprintOf(slot));
        }
    }

    [Theory]
    [InlineData("InitiateFileUploads")]
    [InlineData("put")]
    [InlineData("FinalizeFileUploads")]
    public void AnUploadThatIsCutShortLeavesTheOldCopy(string step)
    {
        home.Play(hour: 10, "ゆき");
        home.Upload();
        home.Play(hour: 11, "ゆきこ");
        server.Failures[step] = new WebReply(0, [], "The line is dead.");
        Assert.StartsWith("The line is dead.", home.Upload());
        Assert.Equal(("ゆき", false), (home.NameIn(server.Journey), home.Cloud.IsUploading.Value));
        server.Failures.Clear();
        home.Start(hour: 12);
        Assert.Equal(("ゆきこ", 0), (home.Name, home.Conflicts));
        Assert.Equal("Ok", home.Upload());
        Assert.Equal("ゆきこ", home.NameIn(server.Journey));
    }

    /// <summary>The game ended before it heard that all went well.</summary>
    [Fact]
    public void AnUploadWhoseAnswerWasNeverHeardIsNoOtherJourney()
    {
        home.Play(hour: 10, "ゆき");
        home.Upload();
        home.Play(hour: 11, "ゆきこ");
        server.IsAnswerLost = true;
        home.Upload();
        server.IsAnswerLost = false;
        Assert.Equal("ゆきこ", home.NameIn(server.Journey));
        home.Play(hour: 12, "ゆきえ");
        home.Start(hour: 13);
        Assert.Equal(("ゆきえ", 0), (home.Name, home.Conflicts));
    }

    sealed class Device : IDisposable
    {
        public Device(string id, CloudServer server, IFiles? files = null)
        {
            Game = new SaveGame(files, holders);
            ((TestSystemInfo)Game.App.Services.Get<ISystemInfo>()).DeviceId = id;
            server.Serve(Game.App);
            Game.Manager.StartNewGame();
            Account.SetEmailAndPassword("ann@home.example", "secret");
            Cloud.OnConflictSpotted.Subscribe(_ => Conflicts++);
            Slot = Cloud.GetCurrentSaveDirectory();
        }

        public SaveGame Game { get; }
        public string Slot { get; }
        public int Conflicts { get; private set; }
        public BaseCloudSaveData Cloud => Game.Get<BaseCloudSaveData>("saves/cloud");
        public BackEndCredentialSaveDataHolder Account => Game.Get<BackEndCredentialSaveDataHolder>("saves/account");
        public ScriptedWebClient Web => (ScriptedWebClient)Game.App.Services.Get<IWebClient>();
        public string Name => Player.CharacterName;

        CharacterNameSavedDataHolder Player => Game.Get<CharacterNameSavedDataHolder>("saves/playerName");

        public bool MayUpload
        {
            get
            {
                using var _ = Game.App.Enter();
                return Cloud.ShouldUploadByItself;
            }
        }

        public string? ReplacedName
        {
            get
            {
                var copies = Game.Files.ListFiles("/data/" + BaseCloudSaveData.ReplacedFolder);
                return copies.Count == 0 ? null : NameIn(CloudArchive.Unpack(Game.Files.Read(Assert.Single(copies))!));
            }
        }

        public string Fingerprint
        {
            get
            {
                using var _ = Game.App.Enter();
                return FingerprintOf(Slot);
            }
        }

        public static string FingerprintOf(string slot) =>
            string.Join('\n', SaveStorage.Current.ReadSaveSlotContent(slot)!.Files.OrderBy(static x => x.Path)
                .Select(static x => x.Path + Convert.ToHexString(x.Bytes)));

        public string NameIn(CloudArchive archive) => Player.ReadDataFromArchive(archive)!.N!;

        public void Do(Action action)
        {
            using (Game.App.Enter()) action();
            Game.Seconds(2);
        }

        public void Play(int hour, string name)
        {
            SetClock(hour);
            Do(() => Player.ChangeName(name));
        }

        /// <summary>The journey was left when it was last played.</summary>
        public void Start(int hour)
        {
            Do(() => Game.Manager.CloseSlot());
            SetClock(hour);
            Do(() => Game.Manager.Load());
        }

        public string Upload(bool force = false) => Ask(Cloud.UploadToTheCloud(force).Select(static x => x.Status.ToString()));

        public string Download(bool force) => Ask(Cloud.DownloadFromTheCloud(Slot, force).Select(static x => x.Status.ToString()));

        public void Dispose() => Game.Dispose();

        string Ask(Observable<string> transfer)
        {
            var told = "";
            Do(() => transfer.Subscribe(x => told += x, result => told += result.Exception?.Message));
            return told;
        }

        void SetClock(int hour) => Game.Clock.Now = new(2024, 5, 6, hour, 0, 0, TimeSpan.Zero);
    }
}
