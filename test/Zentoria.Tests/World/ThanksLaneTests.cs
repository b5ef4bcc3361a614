using System.Numerics;
using R3;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Save.Player;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Interaction;
using Zentoria.World.Things;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class ThanksLaneTests
{
    /// <summary>Where the shrine begins.</summary>
    const float endOfLane = -17;
    const float topOfPlate = 3.5f;
    const float topOfGate = 2.75f;

    static void SetNames(int count) =>
        Asset<StringArrayDataHolder>("supporters/all").SetValue([.. Enumerable.Range(0, count).Select(static x => $"Name {x:00}").Reverse()]);

    [Fact]
    public void OnesOwnDoorHasTheNameThatOneHasNow()
    {
        using var game = new TestGame("thanksLane");
        game.SeeSceneOut();
        var name = Asset<CharacterNameSavedDataHolder>("saves/playerName");
        name.ChangeName("MMMM");
        game.Find("Player").Transform.Position = new Vector3(12.6f, -14, 0);
        game.Seconds(1);
        var ink = InkOnPlate();
        name.ChangeName("--");
        game.Seconds(1);
        Assert.InRange(InkOnPlate(), 1, ink / 3);

        int InkOnPlate()
        {
            var middle = WorldCamera.Current!.WorldToScreen(new Vector2(12.6f, -9.13f));
            using var picture = game.Look();
            using var plate = picture.Subset(SKRectI.Create((int)middle.X - 30, picture.Height - (int)middle.Y - 7, 60, 14));
            using var pixels = SKBitmap.FromImage(plate);
            return pixels.Pixels.Count(static x => x.Red < 120 && x.Green < 100);
        }
    }

    /// <summary>Whoever steps up to a door or the gate still reads what stands above it.</summary>
    [Fact]
    public void TheMarkerHangsAboveEveryPlate()
    {
        using var game = new TestGame("thanksLane");
        game.SeeSceneOut();
        var doors = game.App.Scenes.FindComponents<WorldInteractable>()
            .Where(static x => x.Image is { } image && (image.Path.Contains("/door_") || IsGate(x)) && x.Object.Parent?.Name != "Door").ToArray();
        Assert.True(doors.Length > 15);
        foreach (var door in doors)
        {
            game.Find("Player").Transform.Position = door.Transform.Position - new Vector3(0, .6f, 0);
            game.Until(() => game.FindOrNone(door.Object.Name + "/Marker") is not null, 3);
            var top = IsGate(door) ? topOfGate : topOfPlate;
            Assert.True(game.Find(door.Object.Name + "/Marker").Transform.Position.Y - door.Transform.Position.Y > top, door.Object.Name);
        }

        static bool IsGate(WorldInteractable x) => x.Image!.Path.EndsWith("/thanks_gate", StringComparison.Ordinal);
    }

    /// <summary>They stand on clouds beside the lane, out of arm's reach for whoever walked up to one by a click.</summary>
    [Fact]
    public void EveryDoorTellsItsNameAfterAClick()
    {
        using var game = new TestGame("thanksLane");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var (lane, player) = (game.Get<PatronsTributeInstantiator>("Doors"), game.Find("Player"));
        SceneObject? met = null;
        player.Get<Interactor>()!.OnInteractionStarted.Subscribe(x => met = x.Transform.Object.Parent);
        for (var i = lane.Init() - 1; i >= 0; i--)
        {
            var place = lane.Transform.Position + new Vector3(i % 2 * 8.8f, lane.Distance * i, 0);
            player.Transform.Position = place with { X = 18 + i * .31f, Y = place.Y - 1 };
            lane.RefreshVisibleDoors(force: true);
            game.Seconds(1.2);
            game.Click(WorldCamera.Current!.WorldToScreen(place.ToVector2() + new Vector2(0, 1.5f)));
            game.Until(() => met is not null, 4);
            Assert.Equal(place, met!.Transform.Position);
            met = null;
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(1);
        }
    }

    /// <summary>Special names stand nearest to the gate, and whoever walks on opens no more doors than are seen.</summary>
    [Fact]
    public void EverybodyHasADoorAndOnlyThoseNearbyExist()
    {
        using var game = new TestGame("thanksLane");
        game.SeeSceneOut();
        AssertThatAllFit("The lane is too short for the list. thanksLane.map says how to make it longer.");
        SetNames(15);
        AssertThatAllFit("They do not move closer together.");
        SetNames(60);
        var lane = game.Get<PatronsTributeInstantiator>("Doors");
        Assert.Equal(61, lane.Init());

        Assert.Equal("<style=SpecialPatrons>Ulrich Apel</style>", NameAt(0));
        Assert.Equal("Name 00", NameAt(1));
        var first = game.Find("Doors").Children.Count;
        Assert.Equal("Name 19", NameAt(20));
        Assert.Equal("Name 00", NameAt(1));
        Assert.InRange(game.Find("Doors").Children.Count, first, first + 12);

        void AssertThatAllFit(string message)
        {
            var doors = game.Get<PatronsTributeInstantiator>("Doors");
            var last = doors.Init() - 1;
            Assert.True(game.Find("Doors").Transform.Position.Y + doors.Distance * last < endOfLane, message);
        }

        string? NameAt(int index)
        {
            var place = game.Find("Doors").Transform.Position + new Vector3(index % 2 * 8.8f, lane.Distance * index, 0);
            game.Find("Player").Transform.Position = place - Vector3.UnitY;
            lane.RefreshVisibleDoors(force: true);
            var door = game.Find("Doors").Children.First(x => x.Active && (x.Transform.Position - place).Length() < .1f);
            game.Get<Interactor>("Player").Interact(door.GetInChildren<ObjectInteractable>()!);
            game.Seconds(.3);
            var name = game.App.Scenes.FindComponent<DialogueManager>()!.Get<GameTextDataContainer>()!.Value?.GetText();
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(.5);
            return name;
        }
    }
}
