using R3;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Core;
using Zentoria.Interface.Buttons;
using Zentoria.Minigames;
using Zentoria.Minigames.Dartfold;
using Zentoria.Minigames.Quillrun;
using Zentoria.Minigames.Views;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Minigames;

/// <summary>What stands in no scene, but helps whoever works on a minigame.</summary>
public sealed class DeveloperBlockTests : IDisposable
{
    readonly TestGame game = new("okayama");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ABoardIsSolvedAndALifeLostByOnePressEach()
    {
        Play("quillrun");
        var step = Asset<IntReactiveVariable>("minigames/step");
        var life = Asset<GameLife>("minigames/life");
        Add(new QuillrunCheatButton()).TriggerAction();
        game.Seconds(.5);
        Assert.Equal((2, 5), (step.Value, life.Value));
        Add(new LooseLifeButton().With("life", life)).TriggerAction();
        Assert.Equal((2, 4), (step.Value, life.Value));
    }

    [Fact]
    public void TheLogNamesEveryDartInTheAir()
    {
        Play("dartfold");
        var darts = Asset<KunaiCollectionReactiveDataHolder>("minigames/darts");
        game.Find("Game").AddComponent(new KunaiDebugStatus().With("currentKunai", darts));
        game.Until(() => darts.Count > 0, 8);
        var lines = new List<string>();
        using var log = Log.Messages.Subscribe(x => lines.Add(x.Text));
        darts.Value[0].SetIsTargeted();
        game.Until(() => darts.Count > 1, 8);
        game.Frames(3);
        Assert.Equal($"[Debug] Kunai: {darts.Value[0].KanaData.Value!.Value} (T,T),{darts.Value[1].KanaData.Value!.Value} (F,T)",
            lines.Last(static x => x.StartsWith("[Debug]")));
    }

    void Play(string minigame)
    {
        game.Seconds(1);
        StoryStarts.Instance.Start(["game", minigame]);
        game.Until(() => game.FindOrNone("Play") is { ActiveInHierarchy: true }, 15);
        game.Seconds(2);
        game.Click("Play");
        game.Seconds(1);
    }

    T Add<T>(T button) where T : BasicButton
    {
        var place = game.Find("Game").AddChild(typeof(T).Name);
        place.AddComponent(new Button());
        place.AddComponent(button);
        game.Frames(2);
        return button;
    }
}
