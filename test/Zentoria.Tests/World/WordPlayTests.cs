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
}
