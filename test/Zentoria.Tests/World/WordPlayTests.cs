using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Input;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Interaction;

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
        using var game = new TestGame("kurashikiCafe") { IsDrawn = false };
        game.SeeSceneOut();
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord("K00009", save: false);
        game.Find("Player").Transform.Position = new Vector3((float)chair, -12.6f, 0);
        game.Hold(Key.W, .05);
        game.Seconds(.5);
        Assert.Equal(isNamed, game.Get<Interactor>("Player").Target.Value is not null);
    }
}
