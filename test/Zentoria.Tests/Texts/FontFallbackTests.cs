using Xunit;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts.FontFallback;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Texts;

public sealed class FontFallbackTests : IDisposable
{
    const string packages = "packages/node_modules/@expo-google-fonts/";

    readonly TextGame game = new();
    readonly FontFamily font = new("game");
    readonly List<string> device;

    public FontFallbackTests() => device =
    [
        File("noto-sans-jp/500Medium/NotoSansJP_500Medium.ttf"),
        File("zen-maru-gothic/500Medium/ZenMaruGothic_500Medium.ttf"),
    ];

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheFirstNameThatTheDeviceHasCounts()
    {
        Assert.True(await Named("meiryo", "ZENMARU", "noto").Load(font, device));
        Assert.Equal(["Zen Maru Gothic"], font.Fallbacks.Select(x => x.Name));
    }

    [Fact]
    public async Task AllFallbacksAreTriedAndOneMissingIsAFailure()
    {
        var shipped = new FontData().With("fontRefToLoad", new AssetReferenceFont(packages + "noto-sans-jp/500Medium/NotoSansJP_500Medium.ttf"));
        var lacking = Named("meiryo").With("fallbacks", new List<FontData> { Named("nowhere"), shipped });
        Assert.False(await lacking.Load(font, device));
        Assert.Single(font.Fallbacks);
        Assert.False(await Named("nowhere").Load(font, device));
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

    static FontData Named(params string[] names) => new FontData().With("possibleNames", names.ToList());

    string File(string name) => Path.Combine(game.Content.Folder, packages, name);
}
