using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;

namespace Zentoria.Tests.World;

/// <summary>Where two people stand or sit while they talk.</summary>
public sealed class TalkingPlaceTests
{
    /// <summary>From the guests' cushions, and from inside her.</summary>
    [Theory]
    [InlineData(0, -2.3f, Direction2D.Up)]
    [InlineData(.1f, 0, Direction2D.Up)]
    [InlineData(-.5f, .2f, Direction2D.Left)]
    public void TwoWhoTalkFaceEachOtherAndHaveElbowRoom(float x, float y, Direction2D facing)
    {
        using var game = new TestGame("ritsurinTeaHouse");
        game.SeeSceneOut();
        var (player, hostess) = (game.Find("Player"), game.Find("chiyo"));
        player.Transform.Position = hostess.Transform.Position + new Vector3(x, y, 0);
        player.Get<DirectionDataContainer>()!.SetDirection(facing);
        game.Seconds(1);
        game.Tap(Key.E);
        game.Until(static () => DialogueManager.Instance!.IsDialogueRunning, 2);
        game.Seconds(.5);
        var way = hostess.Transform.Position.ToVector2() - player.Transform.Position.ToVector2();
        Assert.InRange(way.Length(), 1, 3);
        Assert.Equal(way.ToDirection(), player.Get<DirectionDataContainer>()!.CurrentDirection);
        Assert.Equal((-way).ToDirection(), hostess.Get<DirectionDataContainer>()!.CurrentDirection);
    }

    /// <summary>On the lowest path of the map.</summary>
    [Fact]
    public void WhatOneLooksAtStandsAboveTheBox()
    {
        using var game = new TestGame("marugame");
        game.Stand("bamboo", new Vector2(0, -1.4f), Key.W);
        game.Tap(Key.E);
        game.Until(static () => DialogueManager.Instance!.IsDialogueRunning, 2);
        game.Seconds(1);
        var box = (RectTransform)game.Find("MessageBox").Transform;
        Assert.True(box.FromScreen(WorldCamera.Current!.WorldToScreen(game.Find("Player").Transform.Position.ToVector2())).Y > box.Rect.Max.Y);
    }

    /// <summary>Wherever on it they stop, on all cushions of all houses; walking on they get up.</summary>
    [Fact]
    public void WhoeverStopsOnACushionKneels()
    {
        using var game = new TestGame("takamatsu");
        var (kneeling, standing) = (0, new List<string>());
        foreach (var name in WorldSystem.Instance.Maps.Names)
        {
            var cushions = WorldSystem.Instance.Maps.Load(name).Rooms.SelectMany(static x => x.Things).Where(static x => x.Limits == default)
                .SelectMany(static x => x.Places).Where(static x => x.File.Contains("cushion")).ToArray();
            if (cushions.Length == 0) continue;
            game.App.Scenes.LoadNow(name, SceneLoadMode.Single);
            game.Get<MapPlays>("Map").Enabled = false;
            var player = game.Find("Player");
            foreach (var cushion in cushions)
            {
                var place = cushion.At + new Vector2(.3f, .3f);
                player.Transform.Position = new Vector3(place, 0);
                game.Frames(5);
                // Somebody or something else has this one.
                if (player.Transform.Position.ToVector2().DistanceTo(cushion.At) > .6f) continue;
                if (player.Get<PersonRenderer>()!.Posture == MapPosture.Kneels) kneeling++;
                else standing.Add($"{name}: {cushion.At}");
            }
            player.Transform.Position += new Vector3(.3f, 0, 0);
            Assert.Equal(MapPosture.Stands, player.Get<PersonRenderer>()!.Posture);
        }
        Assert.True(kneeling > 50 && standing.Count == 0, $"{kneeling} kneel, but not at\n{string.Join("\n", standing)}");
    }

    [Fact]
    public void WhoeverSitsKeepsSittingWhenSpokenTo()
    {
        using var game = new TestGame("hinaseClinic");
        game.SeeSceneOut();
        var patient = game.Find("razezu");
        var before = patient.Get<DirectionDataContainer>()!.CurrentDirection;
        game.Find("Player").Transform.Position = patient.Transform.Position + new Vector3(1.8f, 0, 0);
        game.Find("Player").Get<DirectionDataContainer>()!.SetDirection(Direction2D.Left);
        game.Seconds(1);
        game.Tap(Key.E);
        game.Until(static () => DialogueManager.Instance!.IsDialogueRunning, 2);
        Assert.Equal((MapPosture.Sits, before), (patient.Get<PersonRenderer>()!.Posture, patient.Get<DirectionDataContainer>()!.CurrentDirection));
    }

    /// <summary>He came for the dinner; what he says then he would also say in his classroom.</summary>
    [Fact]
    public void WhoeverIsLeftAfterASceneCanBeSpokenTo()
    {
        using var game = new TestGame("tottoriStore");
        game.SeeSceneOut();
        var people = game.Get<MapPeople>("Map");
        var player = game.Find("Player");
        people.Appear("father", player.Transform.Position.ToVector2() + new Vector2(1.5f, 0));
        people.EndScene();
        player.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Right);
        game.Seconds(1);
        Assert.Equal("father", player.Get<Interactor>()!.Target.Value?.Transform.Object.Name);
    }

    /// <summary>He looked away when the duel was over; what she holds is in front of her.</summary>
    [Fact]
    public void InASceneThePlayerTurnsToWhoeverSpeaks()
    {
        using var game = new TestGame("dunes");
        game.SeeSceneOut();
        var player = game.Find("Player");
        game.Get<MapPeople>("Map").Appear("rival", player.Transform.Position.ToVector2() + new Vector2(1.6f, 0));
        player.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Left);
        StoryStarts.Instance.Start(["scene", "upThere"]);
        game.Until(static () => NPCDialogueManager.Instance!.CurrentNPC?.Key.StartsWith("rival", StringComparison.Ordinal) == true);
        game.Frames(3);
        Assert.Equal(Direction2D.Right, player.Get<DirectionDataContainer>()!.CurrentDirection);
        Assert.True(game.Find("biscuit_tin").Transform.Position.X < game.Find("rival").Transform.Position.X);
    }
}
