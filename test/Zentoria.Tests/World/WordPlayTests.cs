using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Game.Words;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Plays;
using Zentoria.World.TapToWalk;

namespace Zentoria.Tests.World;

public class WordPlayTests
{
    [Theory]
    [InlineData("tottoriCafe", "K00335", "K00335", "電")]
    [InlineData("takamatsu", "ToWest", "K00121", "西")]
    public void WhatOneHasLearntOneCanName(string scene, string thing, string word, string written)
    {
        using var game = new TestGame(scene);
        var player = game.Get<Interactor>("Player");
        game.Stand(thing, new Vector2(0, -.8f), Key.W);
        Assert.Null(player.Target.Value);

        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word, save: false);
        game.Until(() => player.Target.Value is not null);
        game.Tap(Key.E);
        game.Until(() => DialogueManager.Instance!.IsDialogueRunning);
        Assert.Contains(written, DialogueManager.Instance!.Get<GameTextDataContainer>()!.Value!.ToString());
    }

    /// <summary>Whoever turns to a guest in the café means the guest.</summary>
    [Theory]
    [InlineData(2.85, false)]
    [InlineData(6.35, true)]
    public void OnlyAnEmptyChairIsNamed(double chair, bool isNamed)
    {
        using var game = new TestGame("kurashikiCafe");
        game.SeeSceneOut();
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord("K00009", save: false);
        game.Find("Player").Transform.Position = new Vector3((float)chair, -12.6f, 0);
        game.Hold(Key.W, .05);
        game.Seconds(.5);
        Assert.Equal(isNamed, game.Get<Interactor>("Player").Target.Value is not null);
    }

    /// <summary>A few steps from the potter with a stool aside or behind, and before the bowl that she is turning.</summary>
    [Theory]
    [InlineData(11.2, 11.6, 12.45, 13.35, Direction2D.Up, "homura")]
    [InlineData(11.2, 11.6, 12.45, 13.35, Direction2D.Left, "homura")]
    [InlineData(11.2, 11.6, 12.45, 13.35, Direction2D.Right, "K00009")]
    [InlineData(6.4, 9.3, 8.7, 10, Direction2D.Left, "homura")]
    public void WhoIsLookedAtIsMeantRatherThanAName(double potterX, double potterY, double x, double y, Direction2D facing, string meant)
    {
        using var game = new TestGame("bizenWorkshop");
        game.SeeSceneOut();
        foreach (var word in (string[])["K00009", "K00568"]) Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word, save: false);
        game.Find("homura").Transform.Position = new Vector3((float)potterX, -(float)potterY, 0);
        game.Find("Player").Transform.Position = new Vector3((float)x, -(float)y, 0);
        game.Get<DirectionDataContainer>("Player").SetDirection(facing);
        game.Seconds(.5);
        Assert.Equal(meant, game.Get<Interactor>("Player").Target.Value?.Transform.Object.Name);
    }

    /// <summary>From two steps away on any side of anybody.</summary>
    [Fact]
    public void NoNameComesBetweenThePlayerAndWhomTheyFace()
    {
        using var game = new TestGame("takamatsu", 320, 180);
        var (faced, missed) = (0, new List<string>());
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            game.Get<MapPlays>("Map").Enabled = false;
            game.Frames(2);
            foreach (var word in game.App.Scenes.FindComponents<VocabularyInteractable>()) word.EnableInteraction(true);
            var player = game.Get<Interactor>("Player");
            var obstacles = new Obstacles(LayerMask.Of(0), player.Get<Collider>());
            foreach (var person in game.App.Scenes.FindComponents<NPCInteractable>().Where(static x => x is { IsReady: true, Priority: > 0 }).ToArray())
                foreach (var way in (Vector2[])[new(2, 0), new(-2, 0), new(0, 2), new(0, -2), new(1.7f, 1), new(-1.7f, 1), new(1.7f, -1), new(-1.7f, -1)])
                {
                    var place = person.Transform.Position.ToVector2() + way;
                    if (!obstacles.IsFree(place, .2f)) continue;
                    player.Transform.Position = new Vector3(place, 0);
                    player.Get<DirectionDataContainer>()!.SetDirection((-way).ToDirection());
                    game.Frames(2);
                    player.Enable(true);
                    faced++;
                    if (player.Target.Value is VocabularyInteractable name)
                        missed.Add($"{map}: {name.Object.Name} rather than {person.Object.Name} from {way}");
                }
        }
        Assert.True(faced > 500 && missed.Count == 0, $"{faced} faced, but\n{string.Join("\n", missed)}");
    }
}
