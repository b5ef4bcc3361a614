using System.Text.RegularExpressions;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.Tests.World;

public sealed class PersonTests : IDisposable
{
    static readonly SKColor pink = new(255, 0, 255);

    readonly ArtLibrary art = new(Path.Combine(ContentFolder.Find(), "art"), static text => throw new InvalidOperationException(text));
    readonly PersonCatalog catalog;
    readonly PersonSprites sprites;

    public PersonTests()
    {
        catalog = new PersonCatalog(art.PathOf("people"));
        sprites = new PersonSprites(new PersonPainter(art, catalog));
    }

    public void Dispose() => sprites.Dispose();

    /// <summary>The highest row in which the hair's own colour is seen.</summary>
    int TopOfHair(params PersonLayer[] worn)
    {
        using var bitmap = new SKBitmap(128, 160);
        using var canvas = new SKCanvas(bitmap);
        new PersonPainter(art, catalog).DrawFigure(canvas, new PersonLook([new("body", "person"), new("hair", "bob", pink), .. worn]), MapFacing.Down, 1);
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y) is { Green: < 5, Red: > 100, Alpha: 255 }) return y;
        return int.MaxValue;
    }

    [Fact]
    public void AHatPressesTheHairDown()
    {
        var hat = catalog.Elements.First(element => element.Hides == "cut");
        Assert.InRange(TopOfHair(), 0, 30);
        Assert.InRange(TopOfHair(new PersonLayer("hats", hat.Name)), 35, 80);
    }

    [Theory]
    [InlineData(MapFacing.Down)]
    [InlineData(MapFacing.Up)]
    public void NoHairSticksOutOfAHood(MapFacing facing)
    {
        var elements = catalog.Elements.ToLookup(static x => x.Category);
        Assert.Empty(
            from hood in elements["hats"]
            where hood.Name.EndsWith("hood")
            let bald = Outline(new PersonLayer("hats", hood.Name))
            from hair in elements["hair"]
            where !Outline(new PersonLayer("hats", hood.Name), new PersonLayer("hair", hair.Name)).SequenceEqual(bald)
            select $"{hair.Name} under {hood.Name}");

        bool[] Outline(params PersonLayer[] worn)
        {
            using var bitmap = new SKBitmap(128, 160);
            using var canvas = new SKCanvas(bitmap);
            new PersonPainter(art, catalog).DrawFigure(canvas, new PersonLook([new("body", "person"), .. worn]), facing, 1);
            return [.. bitmap.Pixels.Select(static x => x.Alpha > 128)];
        }
    }

    [Fact]
    public void LeftIsRightMirroredAboutTheFeet()
    {
        var look = catalog.Look("rival")!;
        var right = sprites.Figure(look, MapFacing.Right, 2, 64);
        var left = sprites.Figure(look, MapFacing.Left, 2, 64);
        Assert.Equal(right.Extent, left.Extent);
        Assert.Equal(-right.Offset.X, left.Offset.X + left.Extent.Width);
    }

    /// <summary>Knees before the body, nothing below a chair that we see from behind, and everybody lower on the floor.</summary>
    [Fact]
    public void WhoeverSitsIsBent()
    {
        var look = catalog.Look("rival")!;
        var stands = Figure(MapFacing.Right, MapPosture.Stands);
        Assert.True(Figure(MapFacing.Right, MapPosture.Sits).Right > stands.Right + 4);
        Assert.True(Figure(MapFacing.Up, MapPosture.Sits).Bottom < stands.Bottom - 20);
        Assert.True(Figure(MapFacing.Down, MapPosture.Kneels).Top > stands.Top + 10);

        SKRectI Figure(MapFacing facing, MapPosture posture)
        {
            var image = sprites.Figure(look, facing, 1, 64, shadow: false, posture);
            return SKRectI.Create(image.Offset, image.Extent);
        }
    }

    /// <summary>Beside the hips there is nothing any more, neither a hand nor what it had.</summary>
    [Fact]
    public void WhoeverHoldsSomethingHasTheHandsBeforeTheBody()
    {
        Assert.NotEqual(0, BesideTheHips(holds: false));
        Assert.Equal(0, BesideTheHips(holds: true));

        byte BesideTheHips(bool holds)
        {
            using var bitmap = new SKBitmap(128, 160);
            using var canvas = new SKCanvas(bitmap);
            new PersonPainter(art, catalog).DrawFigure(canvas, new PersonLook([new("body", "person"), new("extras", "basket")]),
                MapFacing.Down, 1, holds: holds);
            return bitmap.GetPixel(40, 102).Alpha;
        }
    }

    [Fact]
    public void ShoesStayAtTheDoor()
    {
        var rival = catalog.Look("rival")!;
        var pair = catalog.ShoesAlone(rival.With(new PersonLayer("shoes", "sneakers", pink)));
        Assert.Equal([new("shoes", "sneakers", pink)], pair.Layers);
        Assert.Equal(pair, catalog.InSocks(pair));
        Assert.Empty(catalog.ShoesAlone(rival.With(new PersonLayer("shoes", "one_sock"))).Layers);
    }

    [Theory]
    [InlineData("elements.tsv", "\tindoors\n", "\tindoor\n", "line 123, row 'tabi', column 'worn': 'indoor' means nothing here. Did you mean 'indoors'?")]
    [InlineData("elements.tsv", "hair\tcrop\t#5A5568", "hair\tcrop\t5A5568", "line 2, row 'crop', column 'tint'")]
    [InlineData("elements.tsv", "hair\tcrop\t", "hair\tcrop ", "line 2")]
    [InlineData("cast.tsv", "#403E4E", "grey", "line 4, row 'rival', column 'second tint'")]
    [InlineData("cast.tsv", "eyes\tkeen", "eyes keen", "line 4, row 'rival', column 'second tint'")]
    [InlineData("passers_by.tsv", "eyes\tgentle", "eyes\t\tgentle", "line 3")]
    [InlineData("sizes.tsv", "0.95", "0,95", "line 3, row 'fumi', column 'size'")]
    public void AnErrorInTheListsOfPeopleIsNamed(string list, string right, string wrong, string expected)
    {
        var folder = Directory.CreateTempSubdirectory("people").FullName;
        foreach (var file in Directory.GetFiles(art.PathOf("people"), "*.tsv"))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var broken = Path.Combine(folder, list);
        File.WriteAllText(broken, File.ReadAllText(broken).Replace(right, wrong));
        Assert.Contains($"{list}, {expected}", Assert.Throws<ContentException>(() => new PersonCatalog(folder)).Message);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void WhoeverHidesInABushWearsTheShoesBelowIt()
    {
        var hidden = Regex.Matches(File.ReadAllText(Path.Combine(ContentFolder.Find(), "talks", "roadHokuei.talk")), @"== person (\w+) at bush(\w+)");
        Assert.Equal(5, hidden.Count);
        foreach (var child in hidden.Select(static x => x.Groups))
        {
            var shoes = catalog.Look(child[1].Value)!.Layers.Single(static x => x.Category == "shoes").Tint!.Value;
            var bush = Path.Combine(ContentFolder.Find(), "art", "world", "props", $"bush_shoes_{child[2].Value.ToLowerInvariant()}.svg");
            Assert.Contains($"#{shoes.Red:X2}{shoes.Green:X2}{shoes.Blue:X2}", File.ReadAllText(bush));
        }
    }

    [Fact]
    public void EqualLooksShareTheirPictures()
    {
        var look = catalog.Look("tome")!;
        var same = new PersonLook(look.Layers, look.Size);
        var other = look.With(new PersonLayer("hair", "bob", pink));
        Assert.Same(sprites.Figure(look, MapFacing.Up, 1, 43), sprites.Figure(same, MapFacing.Up, 1, 43));
        Assert.NotSame(sprites.Figure(look, MapFacing.Up, 1, 43), sprites.Figure(other, MapFacing.Up, 1, 43));
        Assert.Equal(.88f, other.Size);
    }

    [Fact]
    public void EverybodyOfTheCastIsMadeOfElementsThatExist()
    {
        var missing =
            from name in catalog.Names
            from layer in catalog.Look(name)!.Layers
            where !Directory.Exists(art.PathOf($"people/skins/{layer.Category}/{layer.Element}"))
            select $"{name}: {layer.Category}/{layer.Element}";
        Assert.Empty(missing);
    }
}
