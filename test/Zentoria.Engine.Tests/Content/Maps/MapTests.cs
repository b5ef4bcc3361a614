using System.Numerics;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Tests.Content.Maps;

public sealed class MapTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("maps").FullName;
    readonly MapLibrary game = new(Path.Combine(ContentFolder.Find(), "maps"));

    public void Dispose() => Directory.Delete(folder, true);

    MapScene Read(string text)
    {
        foreach (var list in (string[])["legend.tsv", "solid.tsv"])
            File.Copy(Path.Combine(ContentFolder.Find(), "maps", list), Path.Combine(folder, list), true);
        File.WriteAllText(Path.Combine(folder, "small.map"), text);
        return new MapLibrary(folder).Load("small");
    }

    static List<GroundPiece> Pieces(MapRoom room)
    {
        var pieces = new List<GroundPiece>();
        for (var row = 0; row < room.Ground.Rows; row++)
            for (var column = 0; column < room.Ground.Columns; column++)
                room.Ground.AddPieces(column, row, pieces);
        return pieces;
    }

    [Fact]
    public void EveryMapIsReadAndEverythingOnItIsDrawn()
    {
        var art = Path.Combine(ContentFolder.Find(), "art", "world");
        var missing =
            from name in game.Names
            from room in game.Load(name).Rooms
            from file in room.Things.SelectMany(thing => thing.Places).Where(place => !place.IsPerson && place.File != "").Select(place => place.File)
                .Concat(Pieces(room).Select(piece => piece.Tile)).Distinct()
            where !File.Exists(Path.Combine(art, file + ".svg"))
            select $"{name}/{room.Name}: {file}";
        Assert.Empty(missing);
        Assert.True(game.Names.Count() > 50);
    }

    [Fact]
    public void EveryExitLeadsToASpot()
    {
        var lost =
            from name in game.Names
            from exit in game.Load(name).Rooms.SelectMany(room => room.Areas).Where(area => area.Kind == MapAreaKind.Exit)
            where !game.Exists(exit.Scene!) || game.Load(exit.Scene!).Rooms.All(room => room.Spot(exit.Spot!) is null)
            select $"{name}: {exit.Scene}/{exit.Spot}";
        Assert.Empty(lost);
    }

    [Fact]
    public void RoomsHoldEverySpotOfTheirFile()
    {
        foreach (var name in game.Names)
        {
            var written = File.ReadLines(Path.Combine(ContentFolder.Find(), "maps", name + ".map"))
                .Count(static x => x.StartsWith("spot ", StringComparison.Ordinal));
            Assert.Equal((name, written), (name, game.Load(name).Rooms.Sum(static x => x.Spots.Count)));
        }
    }

    [Fact]
    public void PlacesAreTheWorldsWithYUpwards()
    {
        var scene = Read("""
            month 9
            hour 20 until morning
            == room yard at 10 30
            |....|
            |.cc.|
            |....|
            at 1 1
            props/bench	0.5	1	thing	mirror order 3 2 x 1 every 1.5 look seat solid 1 x 0.5
            spot home 2 1 left as woman_2 sits from breakfast
            exit 0 0 1 x 2 > kurashiki one way
            """);
        var room = Assert.Single(scene.Rooms);
        var bench = Assert.Single(room.Things);

        Assert.Equal(new Bounds(new(10, 27), new(14, 30)), room.Bounds);
        Assert.Equal(new Bounds(new(11, 28), new(13, 29)), Assert.Single(room.Shut));
        Assert.Equal([new MapPlace("props/bench", new(11.5f, 28)), new MapPlace("props/bench", new(13, 28))], bench.Places);
        Assert.Equal((true, 2f), (bench.Mirror, bench.Nearer));
        Assert.Equal(new MapFeet(MapFeetKind.Solid, new Bounds(new(11, 28), new(12, 28.5f)), 0), bench.Feet[0]);
        Assert.Equal(new MapSpot("home", new Vector2(13, 28), MapFacing.Left, new("breakfast", null)) { LooksAs = "woman_2", Posture = MapPosture.Sits },
            room.Spot("home"));
        Assert.Equal(("kurashiki", "fromSmall", true), (room.Areas[0].Scene, room.Areas[0].Spot, room.Areas[0].OneWay));
        Assert.True(scene.Hours[0].IsNight);
    }

    [Fact]
    public void EveryQuarterOfATileWearsTheEdgeOfItsNeighbours()
    {
        var ground = Read("== room pond\n|....|\n|.ww.|\n|.www|\n").Rooms[0].Ground;
        var pieces = new List<GroundPiece>();
        ground.AddPieces(1, 1, pieces);
        Assert.Equal(
        [
            new("tiles/water_nw", GroundPart.Nw), new("tiles/water_n", GroundPart.Ne), new("tiles/water_w", GroundPart.Sw),
        ], pieces.Skip(1));

        pieces.Clear();
        ground.AddPieces(2, 2, pieces);
        Assert.Equal([new("tiles/water_inner_ne", GroundPart.Ne)], pieces.Skip(1));
    }

    [Theory]
    [InlineData("wind 3", "small.map(1): before the first room")]
    [InlineData("== room a\n|..|\n|.|", "small.map(3): this row of the ground has 1 signs, the longest 2")]
    [InlineData("== room a\n|.$|", "small.map(2): no ground has the sign '$'")]
    [InlineData("== room a\nprops/bench 1 one thing", "small.map(2): y should be a number, not 'one'")]
    [InlineData("== room a\nprops/bench 1 1 thing 2 x 1 every 0,64", "small.map(2): the distance should be a number, not '0,64'")]
    [InlineData("== room a\nprops/bench 1 1 sky", "small.map(2): there is no layer 'sky'")]
    [InlineData("== room a\nprops/bench 1 1 thing shiny", "small.map(2): 'shiny' says nothing about a thing")]
    [InlineData("== room a\nspot b 1 1\nspot b 2 1", "small.map(3): there are two spots 'b'")]
    [InlineData("== room a\nexit 1 1 2 x 2 kurashiki", "small.map(2): an exit is")]
    public void FaultsNameFileAndLine(string text, string expected) =>
        Assert.Contains(expected, Assert.Throws<ContentException>(() => Read(text)).Message);

    [Theory]
    [InlineData("solit\t0\t0\t1\t1\t0\t0", "line 2, row 'props/bench', column 'kind': 'solit' means nothing here. Did you mean 'solid'?")]
    [InlineData("free\t0\t0\t0\t0\t0\t0\tseats", "column 'trait': 'seats' means nothing here. Did you mean 'seat'?")]
    [InlineData("solid\t0\t0\t4.88\t1\t0", "line 2, row 'props/bench', column 'rise'")]
    [InlineData("solid\t0\t0\t4,88\t1\t0\t0", "line 2, row 'props/bench', column 'wide'")]
    [InlineData("free\t0\t0\t0\t0\t0\tseat", "line 2, row 'props/bench', column 'rise'")]
    public void WhatIsSaidOfADrawingIsUnderstood(string said, string expected)
    {
        File.Copy(Path.Combine(ContentFolder.Find(), "maps", "legend.tsv"), Path.Combine(folder, "legend.tsv"));
        File.WriteAllText(Path.Combine(folder, "solid.tsv"), "file\tkind\tx\ty\twide\tdeep\thides\trise\ttrait\nprops/bench\t" + said);
        Assert.Contains(expected, Assert.Throws<ContentException>(() => new MapLibrary(folder).TraitOf("props/bench")).Message);
    }

    [Fact]
    public void AnUnknownSceneIsNotFoundButGuessed() =>
        Assert.Contains("Did you mean 'kurashiki'?", Assert.Throws<ContentException>(() => game.Load("kurasiki")).Message);
}
