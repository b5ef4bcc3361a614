using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Toolkit;

public sealed class LinkTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("links-").FullName;
    readonly App app = new();

    public LinkTests() => app.PrepareForTest();

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    string Opened => ((RecordingUrlOpener)app.Services.Get<IUrlOpener>()).Opened[^1];

    [Fact]
    public void AnEmailKeepsItsTextWhole()
    {
        Utils.SendEmail("help@zentoria.example", "1+1 & more", "a b\nc");
        Assert.Equal("mailto:help@zentoria.example?subject=1%2B1%20%26%20more&body=a%20b%0Ac", Opened);
    }

    [Theory]
    [InlineData("tanaka@mail.jp", "tan***a@mail.jp")]
    [InlineData("tanak@mail.jp", "tan***k@mail.jp")]
    [InlineData("tana@mail.jp", "tana@mail.jp")]
    [InlineData("tanaka@mail@jp", "tanaka@mail@jp")]
    [InlineData("", "")]
    [InlineData(null, null)]
    public void AnAddressIsHiddenButForItsOwner(string? email, string? shown) => Assert.Equal(shown, Utils.PartiallyHideEmail(email));

    [Fact]
    public void TheStorePageIsTheOneOfTheStoreThatHasTheGame()
    {
        Directory.CreateDirectory(Path.Combine(folder, "assets"));
        File.WriteAllText(Path.Combine(folder, "assets", "apps.xml"), """
            <Assets>
              <GameAppData name="itch" bundleId="a.b" itchioCompanyName="makers" itchioAppId="game" />
              <GameAppData name="phone" bundleId="a.b" itchioCompanyName="makers" />
            </Assets>
            """);
        using var content = new ContentLibrary(folder, typeof(GameAppData).Assembly);
        content.Get<GameAppData>("apps/itch").OpenCurrentPlatformStorePage();
        Assert.Equal("https://makers.itch.io/game", Opened);
        content.Get<GameAppData>("apps/itch").OpenCurrentAppRatingPage();
        Assert.Equal("https://makers.itch.io/game/rate?source=game", Opened);
        content.Get<GameAppData>("apps/phone").OpenCurrentAppRatingPage();
        Assert.EndsWith("/store/apps/details?id=a.b", Opened);
    }

    [Fact]
    public void IdentifiersHaveTheirLengthAndTheTimeLast()
    {
        var time = app.Services.Get<TimeProvider>().GetUtcNow().ToString("yyMMddHHmmssfff");
        Assert.Equal(time, Utils.GenerateUniqueId(limitSize: true));
        Assert.Equal(time[..10], Utils.GenerateUniqueId(10));
        Assert.Matches($"^[A-Za-z0-9]{{5}}{time}$", Utils.GenerateUniqueId(20));
        Assert.Equal(53, Utils.GenerateUniqueId(limitSize: false).Length);
    }

    [Fact]
    public void AFileIsShownInItsFolder()
    {
        Utils.RevealInFileBrowser(Path.Combine(folder, "my stats.csv"));
        Assert.Equal(new Uri(folder).AbsoluteUri, Opened);
    }
}
