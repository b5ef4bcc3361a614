using Xunit;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts.FontFallback;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Texts;

public sealed class FontFallbackTests : IDisposable
{
    const string noto = "node_modules/@expo-google-fonts/noto-sans-jp/500Medium/NotoSansJP_500Medium.ttf";
    const string zenMaru = "node_modules/@expo-google-fonts/zen-maru-gothic/500Medium/ZenMaruGothic_500Medium.ttf";

    readonly TextGame game = new();
    readonly FontFamily font = new("game");

    static List<string> Device => [Fetched.File(noto), Fetched.File(zenMaru)];

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheFirstNameThatTheDeviceHasCounts()
    {
        Assert.True(await Named("meiryo", "ZENMARU", "noto").Load(font, Device));
        Assert.Equal(["Zen Maru Gothic"], font.Fallbacks.Select(x => x.Name));
    }

    [Fact]
    public async Task AllFallbacksAreTriedAndOneMissingIsAFailure()
    {
        var shipped = new FontData().With("fontRefToLoad", new AssetReferenceFont("packages/" + noto));
        var lacking = Named("meiryo").With("fallbacks", new List<FontData> { Named("nowhere"), shipped });
        Assert.False(await lacking.Load(font, Device));
        Assert.Single(font.Fallbacks);
        Assert.False(await Named("nowhere").Load(font, Device));
    }

    [Fact]
    public void TextsWaitUntilAllFontsWereTried()
    {
        game.StartLocalization();
        Assert.False(OSFontsLoader.FontLoaded.Value);
        for (var i = 0; i < 6000 && !OSFontsLoader.FontLoaded.Value; i++)
        {
            game.Frames();
            Thread.Sleep(10);
        }
        Assert.True(OSFontsLoader.FontLoaded.Value);
    }

    /// <summary>Another thread would change them under a text that is just being laid out.</summary>
    [Fact]
    public void FontsOfTheFirstSceneComeWithAFrame()
    {
        using var beginning = new Beginning();
        var before = Fonts.Instance.Game.Fallbacks.Count;
        ZentoriaGame.Start(beginning.App);
        Thread.Sleep(1500);
        Assert.Equal(before, Fonts.Instance.Game.Fallbacks.Count);
    }

    static FontData Named(params string[] names) => new FontData().With("possibleNames", names.ToList());

    sealed class Beginning() : TestStage(1280, 720);
}
