using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.World;

public class WordPlayTests
{
    const string phone = "K00335";

    [Fact]
    public void WhatOneHasLearntOneCanName()
    {
        using var game = new TestGame("tottoriCafe");
        var player = game.Get<Interactor>("Player");
        game.Stand(phone, new Vector2(0, -.8f), Key.W);
        Assert.Null(player.Target.Value);

        ContentLibrary.Current.Get<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(phone, save: false);
        game.Until(() => player.Target.Value is not null);
        game.Tap(Key.E);
        game.Until(() => DialogueManager.Instance!.IsDialogueRunning);
        Assert.Contains("電", DialogueManager.Instance!.Get<GameTextDataContainer>()!.Value!.ToString());
    }
}
