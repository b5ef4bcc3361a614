using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Tables;

public class StrokesTests
{
    readonly TextTable strokes = TextTable.Load(Fetched.File(Fetched.Strokes));

    [Fact]
    public void EveryTaughtKanjiHasItsStrokes()
    {
        var kanji = TextTable.Load(Path.Combine(ContentFolder.Find(), "tables", "kanji.tsv"));
        Assert.All(kanji.Keys, key => Assert.Equal(kanji.Cell(key, "Stroke"), Outlines(key).Length.ToString()));
    }

    [Fact]
    public void EveryWordCanBePractised()
    {
        var words = TextTable.Load(Path.Combine(ContentFolder.Find(), "tables", "words.tsv"));
        Assert.All(words.Keys, key => Assert.All(words.Cell(key, "Word").GetJapaneseCharacters(), character =>
            Assert.All(character.Value, x => Assert.Contains(x.ToString(), strokes.Keys))));
    }

    [Theory]
    [InlineData("あ", 3)]
    [InlineData("ぱ", 4)]
    [InlineData("ゃ", 3)]
    [InlineData("ヴ", 5)]
    [InlineData("ヶ", 3)]
    [InlineData("ー", 1)]
    public void KanaHaveTheirStrokes(string kana, int count) => Assert.Equal(count, Outlines(kana).Length);

    [Fact]
    public void NumberedPointsLieInTheirStroke() => Assert.All(strokes.Keys, key =>
    {
        foreach (var (outline, points) in Outlines(key).Zip(strokes.Cell(key, "Points").Split('|'), (o, p) => (o, p.Split(' '))))
        {
            using var path = SKPath.ParseSvgPathData(outline);
            Assert.True(points.Length >= 2);
            Assert.All(points, point => Assert.True(point.Split(',') is [var x, var y] && path.Contains(int.Parse(x), int.Parse(y)), point));
        }
    });

    string[] Outlines(string character) => strokes.Cell(character, "Strokes").Split('|');
}
