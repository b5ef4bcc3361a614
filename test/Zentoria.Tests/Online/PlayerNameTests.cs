using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Online.BackEnd;
using Zentoria.Online.Names;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Online;

public sealed class PlayerNameTests : IDisposable
{
    const string slot = "a";

    readonly App app = new();
    readonly string folder = Directory.CreateTempSubdirectory("words").FullName;
    readonly ScriptedServer server;
    readonly BackEndDisplayNameSaveDataHolder shown = new BackEndDisplayNameSaveDataHolder().With("saveFileName", "shown");
    readonly CharacterNameSavedDataHolder own = new CharacterNameSavedDataHolder().With("saveFileName", "own");
    readonly ProfanityFilterSources words;

    public PlayerNameTests()
    {
        app.PrepareForTest();
        app.Services.Add(new Engine.Content.ContentLibrary(folder, typeof(ZentoriaGame).Assembly));
        File.WriteAllText(Path.Combine(folder, "words.txt"), "cat\r\n\r\n  dog \ncat\n^_^\n");
        words = new ProfanityFilterSources().With("sources", new[] { "words.txt" });
        server = new ScriptedServer(app);
        SaveStorage.Current.CreateSaveSlot(slot);
        BackEndManager.Instance.SetCustomId("ann");
        BackEndManager.Instance.Login().Subscribe();
        var updater = new SceneObject("Updater");
        updater.AddComponent<BackEndPlayerNameUpdater>().With("displayNameSavedData", shown).With("characterNameSavedData", own)
            .With("profanitySources", words);
        app.Scenes.Active.Add(updater);
        app.RunFrame(.1);
        Load();
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    TestClock Clock => (TestClock)app.Services.Get<TimeProvider>();

    int Sent => server.Asked.Count(static x => x == "SetDisplayName");

    void Load()
    {
        own.Load(slot);
        shown.Load(slot);
    }

    [Theory]
    [InlineData("my kat!", "my ***!")]
    [InlineData("Scatter", "S***ter")]
    [InlineData("(@7 and DOG", "*** and ***")]
    [InlineData("a ^_^", "a ***")]
    [InlineData("Mika", "Mika")]
    public void ListedWordsAreMaskedInTheirUsualDisguises(string name, string masked) => Assert.Equal(masked, new ProfanityFilter(words).Filter(name));

    [Theory]
    [InlineData("Io", "Io ")]
    [InlineData("1234567890123456789012345", "1234567890123456789012345")]
    [InlineData("12345678901234567890123456", "123456789012345678901234")]
    [InlineData("Scatter", "S***ter")]
    public void OthersSeeANameOfTheRightLength(string name, string sent)
    {
        server.Answer("SetDisplayName", "{}");
        own.ChangeName(name);
        Assert.Equal(sent, server.LastBody("SetDisplayName").GetProperty("DisplayName").GetString());
        Assert.Equal((name, false), (shown.DisplayName, shown.IsDirty));
    }

    [Fact]
    public void ANameIsSentUntilItArrivesAndAgainEveryMonth()
    {
        own.ChangeName("Mika");
        Assert.Equal((1, true), (Sent, shown.IsDirty));
        server.Answer("SetDisplayName", "{}");
        Load();
        Assert.Equal((2, false), (Sent, shown.IsDirty));
        Clock.Now += TimeSpan.FromDays(30);
        Load();
        Assert.Equal(2, Sent);
        Clock.Now += TimeSpan.FromDays(1);
        Load();
        Assert.Equal(3, Sent);
    }
}
