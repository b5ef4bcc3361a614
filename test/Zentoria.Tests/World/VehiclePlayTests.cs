using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.Maps;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

/// <summary>In the garden of Ritsurin, where an island can be reached by boat only.</summary>
public sealed class VehiclePlayTests : IDisposable
{
    const string slot = "mine";

    readonly TestGame game = new();

    public VehiclePlayTests()
    {
        SaveStorage.Current.CreateSaveSlot(slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "Mika" });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, "ritsurin");
        Begin();
    }

    SceneObject Player => game.Find("Player");
    SceneObject Boat => game.Find("boatRitsurin");
    string? Ridden => Asset<PassengerCarrierSavedDataHolder>("saves/vehicle").ReadData(slot)?.C;

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneRowsToTheIslandAndGetsOffWhereverThereIsAShore()
    {
        Board();
        Assert.Equal("boatRitsurin", Ridden);
        var pier = Boat.Transform.Position;
        game.Hold(Key.S, 1.2);
        Assert.Null(game.FindOrNone("Controls/GetOff"));
        game.Hold(Key.A, 5);
        Assert.True(Boat.Transform.Position.X < pier.X - 6);
        Assert.True(Boat.Transform.Position.X > game.Find("islandShore").Transform.Position.X, "The boat went ashore.");

        game.Tap(Key.E);
        game.Seconds(.3);
        Assert.False(Boat.Get<PassengerCarrier>()!.ContainsPlayer());
        Assert.Equal("", Ridden);
        Assert.Equal(WorldLayer.Flat, Player.GetAllInChildren<SpriteRenderer>(includeInactive: true).Find(static x => x.Object.Name == "Goal")!.SortingLayer);
        var shore = Player.Transform.Position;
        game.Hold(Key.S, .5);
        Assert.True(Player.Transform.Position.Y < shore.Y - 1, "The player cannot walk on the island.");
    }

    [Fact]
    public void WhoGoesAlongRowsAlong()
    {
        game.Get<MapCompanions>("Map").Set("pilgrimDog", isWith: true);
        var dog = game.Find("pilgrimDog");
        Board();
        game.Seconds(.3);
        Assert.Contains(Boat.Get<PassengerCarrier>()!.Passengers, x => x.Object == dog);
        game.Hold(Key.S, 1.2);
        game.Hold(Key.A, 5);
        Assert.InRange((dog.Transform.Position - Boat.Transform.Position).Length(), 0, 2);

        game.Tap(Key.E);
        game.Seconds(.3);
        game.Hold(Key.S, .5);
        game.Seconds(.5);
        Assert.Empty(Boat.Get<PassengerCarrier>()!.Passengers);
        Assert.InRange((dog.Transform.Position - Player.Transform.Position).Length(), 0, 2);
    }

    [Fact]
    public void WhoLeavesTheGameOnBoardIsThereTheNextTime()
    {
        game.Get<MapCompanions>("Map").Set("pilgrimDog", isWith: true);
        Board();
        game.Hold(Key.S, 1.2);
        var place = Boat.Transform.Position;
        game.App.Scenes.LoadNow("title", SceneLoadMode.Single);
        Begin();
        Assert.True(Boat.Get<PassengerCarrier>()!.ContainsPlayer());
        Assert.True((Boat.Transform.Position - place).Length() < 1);
        game.Hold(Key.A, 1);
        Assert.True(Boat.Transform.Position.X < place.X - 1);
        Assert.Equal("SeatBehind", game.Find("pilgrimDog").Parent!.Name);
        Assert.Equal(Vector3.Zero, game.Find("pilgrimDog").Transform.LocalPosition);
    }

    [Fact]
    public void WhoTurnsToSomethingOnTheWayKeepsTheirSeat()
    {
        Board();
        // Until then one is told how to steer.
        game.Hold(Key.S, .5);
        game.Seconds(1);
        game.Devices.Press(Key.S);
        game.Seconds(.3);
        Player.Get<Interactor>()!.Interact(game.App.Scenes.FindComponents<ObjectInteractable>()[0]);
        game.Devices.Release(Key.S);
        Assert.Equal(Vector3.Zero, Player.Transform.LocalPosition);
    }

    [Fact]
    public void AClickOnTheWaterSteersTheBoat()
    {
        Board();
        var place = Boat.Transform.Position;
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Devices.Click(new Vector2(300, 300));
        game.Seconds(3);
        Assert.True(Boat.Transform.Position.X < place.X - 3);
    }

    [Fact]
    public void ALongBoatLiesAlongTheCanalAndTurnsAtItsCorner()
    {
        game.App.Scenes.LoadNow("kurashiki", SceneLoadMode.Single);
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["ride", "boatCanal"]);
        game.Seconds(1.5);
        game.SeeSceneOut();
        var hull = game.Find("boatCanal").GetInChildren<HullTurner>()!.Get<DirectionDataContainer>()!;
        game.Hold(Key.W, 1.5);
        Assert.Equal((Direction2D.Up, Direction2D.Left), (game.Get<DirectionDataContainer>("boatCanal").CurrentDirection, hull.CurrentDirection));
        game.Hold(Key.D, 5);
        game.Hold(Key.S, 1.5);
        Assert.Equal(Direction2D.Down, hull.CurrentDirection);
    }

    [Theory]
    [InlineData(Key.S, Key.W, 1)]
    [InlineData(Key.W, Key.S, -1)]
    public void OnNarrowWaterOneGetsOffOnTheNearerBank(Key first, Key then, int side)
    {
        game.App.Scenes.LoadNow("kurashiki", SceneLoadMode.Single);
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["ride", "boatCanal"]);
        game.Seconds(1.5);
        game.SeeSceneOut();
        game.Hold(Key.A, 2);
        game.Hold(first, 1.5);
        game.Hold(then, 1.5);
        game.Hold(Key.A, 1.3);
        game.Tap(Key.E);
        game.Seconds(.5);
        Assert.False(game.Find("boatCanal").Get<PassengerCarrier>()!.ContainsPlayer());
        Assert.Equal(side, Math.Sign(Player.Transform.Position.Y - game.Find("boatCanal").Transform.Position.Y));
    }

    /// <summary>Behind the wall at the end of a canal one could only get on again.</summary>
    [Theory]
    [InlineData("kurashiki")]
    [InlineData("kourakuen")]
    [InlineData("ritsurin")]
    public void WhoeverGetsOffCanGoSomewhere(string scene)
    {
        game.App.Scenes.LoadNow(scene, SceneLoadMode.Single);
        game.SeeSceneOut();
        var room = WorldSystem.Instance.Maps.Load(scene).RoomAt(Player.Transform.Position.ToVector2())!;
        var floor = new MapFloor(room, StoryConditions.Instance.IsNow);
        var reached = new HashSet<Vector2>();
        var open = new Queue<Vector2>(room.Spots.Where(static x => x is { Hidden: false, Afloat: false }).Select(static x => Vector2.Round(x.At * 2) / 2));
        while (open.TryDequeue(out var place))
            if (floor.IsFree(place) && reached.Add(place))
                foreach (var facing in Enum.GetValues<Direction2D>()) open.Enqueue(place + facing.ToVector2() / 2);
        var landings = game.App.Scenes.FindComponents<PassengerDisembarkationSpot>(includeInactive: true).ConvertAll(static x => x.Transform.Position.ToVector2());
        Assert.NotEmpty(landings);
        Assert.DoesNotContain(landings, x => !reached.Contains(x));
    }

    /// <summary>Such as the foot of a board, steps or a stone; with the keys held, one goes round it.</summary>
    [Theory]
    [InlineData("kurashiki", "boatCanal", 50, -15.95f, 1, 0)]
    [InlineData("kurashiki", "boatCanal", 50, -15.95f, 1, -1)]
    [InlineData("kurashiki", "boatCanal", 58.7f, -15.985f, 1, -1)]
    [InlineData("kurashiki", "boatCanal", 31.5f, -15.95f, -1, -1)]
    [InlineData("kourakuen", "boatPeach", -17, -2.4f, 1, 0)]
    [InlineData("ritsurin", "boatRitsurin", 46.5f, -17.3f, -1, 0)]
    public void NothingThatJutsOutOfTheShoreHoldsABoat(string scene, string vehicle, float x, float y, int right, int up)
    {
        game.App.Scenes.LoadNow(scene, SceneLoadMode.Single);
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["ride", vehicle]);
        game.Seconds(1.5);
        game.SeeSceneOut();
        var boat = game.Find(vehicle);
        boat.Transform.Position = new Vector3(x, y, 0);
        game.Frames(2);
        new Hands(game, Way.Keyboard).Walk(new Vector2(right, up));
        game.Seconds(2);
        Assert.True((boat.Transform.Position.X - x) * right > 2, $"It stops at {boat.Transform.Position}.");
    }

    [Fact]
    public void ThePeachHasMusicOfItsOwn()
    {
        game.App.Scenes.LoadNow("kourakuen", SceneLoadMode.Single);
        game.SeeSceneOut();
        var peach = game.Find("boatPeach").Get<PassengerCarrier>()!;
        var before = GameMusicPlayer.Instance!.GetCurrentMusic();
        peach.AddPassenger(Player.Get<PotentialPassenger>()!, null);
        game.Frames(2);
        Assert.Equal("music/harbour", GameMusicPlayer.Instance!.GetCurrentMusic()!.Address);
        peach.Passengers.Clear();
        game.Frames(2);
        Assert.Equal(before, GameMusicPlayer.Instance!.GetCurrentMusic());
    }

    void Begin()
    {
        SaveManager.Instance!.LoadSaveSlot(slot);
        game.Until(() => game.App.Scenes.Active.Path == "ritsurin" && !SceneLoader.Instance!.IsBusy, 20);
        game.SeeSceneOut();
    }

    void Board()
    {
        Player.Transform.Position = game.Find("pier").Transform.Position + new Vector3(-.8f, 0, 0);
        game.Hold(Key.S, .1);
        game.Tap(Key.E);
        game.Seconds(1.2);
        Assert.True(Boat.Get<PassengerCarrier>()!.ContainsPlayer());
    }
}
