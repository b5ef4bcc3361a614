using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;

namespace Zentoria.Tests.Japanese;

public sealed class StrokeDrawingTests : IDisposable
{
    const int side = 300;

    readonly JapaneseGame game = new();
    readonly JapaneseCharacterDrawer drawer = JapaneseCharacterDrawer.Instance!;
    readonly CharacterTexture first;
    readonly CharacterTexture second;
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(side, side));

    public StrokeDrawingTests()
    {
        Fetched.File(Fetched.Strokes);
        first = game.Content.Get<CharacterTexture>("calligraphy/first");
        second = game.Content.Get<CharacterTexture>("calligraphy/second");
    }

    public void Dispose()
    {
        surface.Dispose();
        game.Dispose();
    }

    [Fact]
    public void StrokesAppearOneAfterAnother()
    {
        drawer.DrawCharacter(new Kanji("食"), first, withAnimation: false);
        var whole = Ink(first);
        drawer.Animate(0, 1);
        Assert.Equal(0, Ink(first));

        var ink = new List<int>();
        for (var i = 0; i < 20; i++)
        {
            game.Frames(10);
            ink.Add(Ink(first));
        }
        Assert.Equal(ink.Order(), ink);
        Assert.True(ink.Distinct().Count() > 15);
        Assert.Equal(whole, ink[^1]);

        drawer.Animate(0, 1);
        game.Frames(30);
        drawer.Hide();
        game.Frames(30);
        Assert.Equal(0, Ink(first));
    }

    [Fact]
    public void TheSmallKanaFollowsTheFirstAtNormalSpeed()
    {
        drawer.DrawCharacter(new Kana("し"), first, false);
        drawer.DrawCharacter(new Kana("ょ"), second, false);
        var (large, small) = (Ink(first), Ink(second));
        drawer.Animate(0, 4);
        game.Frames(10);
        Assert.Equal(large, Ink(first));
        Assert.InRange(Ink(second), 0, small / 2);
        game.Frames(60);
        Assert.Equal(small, Ink(second));
    }

    /// <summary>One writes from memory, and then looks how it is written.</summary>
    [Fact]
    public void WhatTheEyeCoversItShowsAgain()
    {
        var page = game.Show("views/calligraphy");
        game.Content.Get<CalligraphyCharactersReactiveVariable>("calligraphy/characters").SetValue(CalligraphyCharactersWithIndex.FromKanji("山"));
        game.Content.Get<UIScreen>("screens/calligraphy").Open();
        game.Seconds(2);
        var whole = Ink(first);
        Assert.NotEqual(0, whole);
        ClickAndWait("Visible", 2);
        Assert.Equal(0, Ink(first));
        ClickAndWait("Visible", 2);
        Assert.Equal(whole, Ink(first));

        ClickAndWait("Visible", .5);
        ClickAndWait("Slowly", 1.5);
        Assert.InRange(Ink(first), 1, whole - 1);

        void ClickAndWait(string button, double seconds)
        {
            game.Click(JapaneseGame.Find(page, button));
            game.Seconds(seconds);
        }
    }

    /// <summary>Of quick ones every second was lost.</summary>
    [Fact]
    public void EachClickGoesToTheNextCharacterOfTheWord()
    {
        var page = game.Show("views/calligraphy");
        game.Content.Get<CalligraphyCharactersReactiveVariable>("calligraphy/characters").SetValue(CalligraphyCharactersWithIndex.FromWord("とりあえず"));
        game.Content.Get<UIScreen>("screens/calligraphy").Open();
        game.Seconds(1);
        for (var i = 0; i < 3; i++)
        {
            game.Devices.Click(JapaneseGame.CenterOf(JapaneseGame.Find(page, "Next")));
            game.Seconds(.15);
        }
        Assert.Equal("え", JapaneseGame.Find(page, "Paper").Get<JapaneseCharacterDataContainer>()!.Value!.Value);
    }

    [Fact]
    public void ANewCharacterIsNotHiddenByWhatCoveredTheOneBefore()
    {
        drawer.DrawCharacter(new Kanji("食"), first, withAnimation: true);
        drawer.DrawCharacter(new Kanji("山"), first, withAnimation: false);
        Assert.NotEqual(0, Ink(first));
        drawer.DrawCharacter(new Kanji("鑰"), first, withAnimation: false);
        Assert.Equal(0, Ink(first));
    }

    [Fact]
    public void ControlPointsLieInFront()
    {
        drawer.ShowControlPoints(true);
        Assert.Equal(0, Ink(first));
        drawer.DrawCharacter(new Kana("い"), first, withAnimation: true);
        Assert.NotEqual(0, Ink(first));
        drawer.ShowControlPoints(false);
        Assert.Equal(0, Ink(first));
    }

    [Fact]
    public void ADeveloperLooksThroughAllCharacters()
    {
        var list = game.Show("japanese/calligraphy-debug");
        var characters = list.GetInChildren<DropDown>()!;
        Assert.Equal(10, characters.Value);
        Assert.True(characters.Options.Count > 300);

        game.Click(JapaneseGame.Find(list, "Katakana"));
        characters.Value = 0;
        game.Click(JapaneseGame.Find(list, "Previous"));
        game.Seconds(3);
        game.Save("calligraphy-debug");
        Assert.Equal("リョ", list.Get<JapaneseCharacterDataContainer>()!.Value!.Value);
    }

    /// <summary>How many pixels are inked.</summary>
    int Ink(CharacterTexture texture)
    {
        using var ink = new SKPaint { IsAntialias = true };
        surface.Canvas.Clear(SKColors.Transparent);
        texture.Paint(surface.Canvas, side, ink);
        using var pixels = surface.PeekPixels();
        var count = 0;
        foreach (var pixel in pixels.GetPixelSpan<uint>())
            if (pixel >> 24 > 127) count++;
        return count;
    }
}
