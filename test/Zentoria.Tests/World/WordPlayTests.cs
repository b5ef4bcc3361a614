using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Story.Dialogues;
using Zentoria.Testing;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.World;

public class WordPlayTests
{
    const string Phone = "K00335";

    [Fact]
    public void WhatOneHasLearntOneCanName()
    {
        using var game = new TestGame("tottoriCafe");
        var player = game.Get<Interactor>("Player");
        player.Transform.Position = game.Find(Phone).Transform.Position + new Vector3(0, -.8f, 0);
        game.Hold(Key.W, .05);
        game.Until(() => player.Enabled.Value);
        game.Frames(5);
        Assert.Null(player.Target.Value);

        ContentLibrary.Current.Get<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(Phone, save: false);
        game.Until(() => player.Target.Value is not null);
        game.Tap(Key.E);
        game.Until(() => DialogueManager.Instance!.IsDialogueRunning);
        Assert.Contains("電", DialogueManager.Instance!.Get<GameTextDataContainer>()!.Value!.ToString());
    }
}
