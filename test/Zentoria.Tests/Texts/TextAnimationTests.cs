using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.TextAnimation;
using Zentoria.Interface.Texts;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Texts;

public class TextAnimationTests
{
    [Theory]
    [InlineData("Look, <anim=wave>food</anim>!", "Look, food!", 6, 9)]
    [InlineData("一<br>二<anim=shake><sprite name=\"star\">三</anim>", "一|二★三", 3, 4)]
    [InlineData("<style=Important>海</style><pause> <anim=scale><b>山</b></anim>", "海 山", 2, 2)]
    [InlineData("a<anim=unknown>b</anim>", "ab", -1, -1)]
    public void MarkedWordsMoveAndTheirMarkupIsNotSeen(string markup, string shown, int first, int last)
    {
        using var stage = new TyperStage();
        stage.Typer.Type(markup, skipAnimation: true);
        stage.Seconds(.1);
        var atRest = stage.Text.Layout.Characters.ToArray();
        var moved = Enumerable.Range(0, atRest.Length)
            .Where(i => atRest[i].IsVisible && Math.Abs(stage.Text.Layout.Mesh.Vertices[atRest[i].VertexIndex + 2].Y - atRest[i].Top) > .01f).ToList();
        Assert.Equal(first < 0 ? [] : Enumerable.Range(first, last - first + 1), moved);
        Assert.Equal(shown, string.Concat(atRest.Select(x => x.Character)).Replace("\uFFFC", "★").Replace("\n", "|"));
    }

    [Fact]
    public void AMovementWithAnEndStopsAndNoneStartsWhenThePlayerWantsStillLetters()
    {
        using var stage = new TyperStage();
        var wave = Asset<WaveTextAnimation>("text-animations/wave").With("durationSec", 1f);
        stage.Typer.Type("<anim=wave>波</anim>が来る", skipAnimation: true);
        stage.Seconds(.5);
        Assert.NotEqual(0, Offset(stage.Text));
        stage.Seconds(1);
        Assert.Equal(0, Offset(stage.Text), .001f);

        wave.With("durationSec", 0f);
        stage.Typer.Type("<anim=wave>波</anim>が来る", skipAnimation: true);
        stage.Seconds(.5);
        Assert.NotEqual(0, Offset(stage.Text));
        TextAnimationOptions.Instance.TextAnimationDisabled.SetValue(true);
        stage.Game.Frames();
        Assert.Equal(0, Offset(stage.Text), .001f);
        stage.Typer.Type("<anim=wave>波</anim>が来る", skipAnimation: true);
        stage.Seconds(.5);
        Assert.Equal(0, Offset(stage.Text), .001f);
    }

    [Fact]
    public void LettersComeBackToRestBetweenFrames()
    {
        using var stage = new TyperStage();
        stage.Typer.Type("<anim=shake>地震だ</anim>、机の下へ！");
        for (var frame = 0; frame < 200; frame++)
        {
            stage.Game.Frames();
            Assert.InRange(Math.Abs(Offset(stage.Text)), 0, 10);
        }
    }

    [Fact]
    public void AKeyIsThatOfItsFileUnlessItHasItsOwn()
    {
        using var game = new TextGame();
        var library = Asset<TextAnimationLibrary>("text-animations/all");
        Assert.IsType<ShakeTextAnimation>(library.Get("shake"));
        Assert.Null(library.Get("Shake"));
        Assert.Equal("<anim=wave>波</anim>", new TextAnimationFormatter().With("animation", library.Get("wave")).ProcessString("波"));
    }

    static float Offset(Text text)
    {
        var character = text.Layout.Characters[0];
        return text.Layout.Mesh.Vertices[character.VertexIndex + 2].Y - character.Top;
    }
}
