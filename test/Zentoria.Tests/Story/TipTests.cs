using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Game.Places;
using Zentoria.Interface.Texts;
using Zentoria.Save.Manager;
using Zentoria.Story.Tips;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Display;

namespace Zentoria.Tests.Story;

public sealed class TipTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATipFitsWherePlayersAreAndWhatTheyKnow()
    {
        var tips = Asset<TipsDictionary>("tips/all");
        (int Prefecture, int MaxPrefecture, int MaxGroup, string[] Expected)[] cases =
        [
            (0, -1, 0, ["1"]),
            (-2, 3, 40, ["1"]),
            (0, 0, 3, ["p0g0-1", "p0g0-2", "p0g0-3", "p0g3-1", "p0g3-2", "p0g3-3"]),
            (1, 1, 2, ["p0g0-1", "p0g0-2", "p0g0-3", "p0g3-1", "p0g3-2", "p0g3-3", "p0g5-1", "p0g5-2", "p0g5-3", "p1g1-1", "p1g1-2", "p1g1-3"]),
        ];
        foreach (var (prefecture, maxPrefecture, maxGroup, expected) in cases)
            Assert.Equal(expected,
                Enumerable.Range(0, 400).Select(_ => tips.GetRandomTip(prefecture, maxPrefecture, maxGroup)!.Key).Distinct().Order(StringComparer.Ordinal));
        Assert.Equal(("を marks what it happens to: the fish in “I eat fish”. Poor fish.", true),
            (tips.GetText("p0g5-2")!.GetText(), tips.Get<Tip>("p0g5-2")!.Image is not null));
    }

    [Fact]
    public void APictureShowsWhatItsTipTellsOf()
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words").GetValues().ToArray();
        foreach (var tip in Asset<TipsDictionary>("tips/all").GetValues<Tip>().Where(static x => x.Image is not null))
        {
            var pictured = words.First(x => x.Image == tip.Image);
            Assert.Contains(Regex.Split(pictured.Definition, @"\W+").Where(static x => x.Length > 3).Append(pictured.Word.Word),
                x => tip.Text.Contains(x, StringComparison.OrdinalIgnoreCase));
        }
    }

    [Fact]
    public void TheLoadingScreenTellsOne()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.IsShown);
        LoadingScreen.Instance!.Show();
        game.Frames(2);
        Assert.Equal("1", game.Get<TipDataContainer>("Tip").Value!.Key);
        LoadingScreen.Instance.Hide();
        Asset<ConsoleCommand>("console/unlockUntil").Process(["ritsurin", "-noTeleport"]);
        LoadingScreen.Instance.Show();
        game.Screenshot("tip");
        Assert.NotEqual("1", game.Get<TipDataContainer>("Tip").Value!.Key);
        var size = game.Get<Text>("Tip/Words").Layout.FontSize;
        TextFontOptions.Instance.FontSize.SetValue((int)TextFontOptions.Size.Big);
        game.Frames(2);
        Assert.True(game.Get<Text>("Tip/Words").Layout.FontSize > size);
    }
}
