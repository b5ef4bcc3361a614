using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Typewriter;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

/// <summary>On a line that leads on, a press on a word explains it, and any other press goes on.</summary>
public sealed class WordsInTalksTests : IDisposable
{
    const string sea = "<link=w:K00005>海</link>";

    readonly TestGame game = new("takamatsu");
    int explained;

    public WordsInTalksTests() => game.Until(() => game.IsShown);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void AreExplained(Way way)
    {
        var hands = new Hands(game, way);
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        var speech = Speak();
        if (way == Way.Mouse)
        {
            game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)));
            game.Frames(6);
        }
        else hands.Use("Speech/Word");
        game.Seconds(.3);
        Assert.Equal(1, explained);
        Assert.Contains("海", speech.Value);

        if (way == Way.Mouse) game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(6).Center)));
        else hands.Use("TalkBox/Next");
        game.Seconds(.3);
        Assert.Equal("The end.", speech.Value);
    }

    /// <summary>Whoever wants no explanations goes on wherever they click, and has no words to choose.</summary>
    [Fact]
    public void AreInNobodysWayWhoWantsNoExplanations()
    {
        GameOptions.Instance.WordTooltip.SetValue(false);
        var speech = Speak();
        Assert.Null(game.FindOrNone("Speech/Word"));
        game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)));
        game.Seconds(.5);
        Assert.Equal("The end.", speech.Value);
    }

    [Fact]
    public void AnotherClickOnTheSameWordGoesOn()
    {
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        var speech = Speak();
        var word = speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center));
        game.Click(word);
        game.Seconds(1);
        game.Click(word);
        game.Seconds(.5);
        Assert.Equal((1, "The end."), (explained, speech.Value));
        Assert.Equal(["dialogue"], Asset<UIScreenStack>("screens/stack").Stack.Select(static x => x.Name));
    }

    /// <summary>Twice at once only asks for the explanation.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void AnotherPressOnTheSameWordGoesOn(Way way)
    {
        var hands = new Hands(game, way);
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        var speech = Speak();
        hands.Use("Speech/Word");
        hands.ConfirmAtOnce();
        game.Seconds(1);
        Assert.Equal((1, true), (explained, speech.Value.Contains('海')));
        hands.Confirm();
        game.Seconds(.5);
        Assert.Equal((1, "The end."), (explained, speech.Value));
        Assert.Equal(["dialogue"], Asset<UIScreenStack>("screens/stack").Stack.Select(static x => x.Name));
    }

    /// <summary>Whoever looked a word up wants to read the line again with it.</summary>
    [Fact]
    public void AClickThatClosesWhatOneHasReadTurnsNoPage()
    {
        var speech = Speak();
        game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)));
        game.Seconds(3);
        foreach (var line in new[] { "まだ長い話", "The end." })
        {
            game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(6).Center)));
            game.Seconds(.5);
            Assert.Contains(line, speech.Value);
            Assert.Equal(["dialogue"], Asset<UIScreenStack>("screens/stack").Stack.Select(static x => x.Name));
        }
    }

    /// <summary>Whoever wants to hear a line twice would lose it.</summary>
    [Fact]
    public void AreHeardAgainWithEachClickOnTheirSpeaker()
    {
        Begin("<link=audio:w:K00005>海</link>。それから、まだ長い話がつづきます。");
        game.Until(() => game.FindOrNone("Talk/Continue") is not null);
        game.Seconds(.2);
        var speech = game.Get<Text>("Talk/Speech");
        for (var times = 1; times <= 3; times++)
        {
            game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)));
            game.Seconds(1);
            Assert.Equal(times, game.Sounds.Entries.Count(static x => x.Clip.Address.EndsWith("K00005", StringComparison.Ordinal)));
            Assert.Contains("まだ長い話", speech.Value);
        }
    }

    /// <summary>Whoever only wanted to hear one would have given it.</summary>
    [Fact]
    public void HaveNoSpeakersInAnswers()
    {
        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/kurashiki/swanOnPaper"), Asset<NPCData>("people/nagare"),
            forceOpen: false);
        game.Until(() =>
        {
            if (game.FindOrNone("Talk/Continue") is not null) game.Tap(Key.Enter);
            return game.FindOrNone("Answers/Answer1") is not null;
        });
        game.Frames(2);
        var answer = game.Get<Text>("Answer1/Label").Value;
        Assert.Contains("はい", answer);
        Assert.DoesNotContain("Speaker", answer);
    }

    /// <summary>Whoever uses the word then has it explained, and reads on with the next press.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void AreExplainedOnTheFirstOfTwoPages(Way way)
    {
        var hands = new Hands(game, way);
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        Begin($"{sea}. {string.Concat(Enumerable.Repeat("It goes on and on. ", 40))}");
        var speech = game.Get<Text>("Talk/Speech");
        game.Until(() => game.FindOrNone("Speech/Word") is not null);
        game.Seconds(.5);
        hands.Use("Speech/Word");
        game.Seconds(1);
        Assert.Equal((1, 1), (explained, speech.Page));
        hands.Confirm();
        game.Seconds(.5);
        Assert.Equal((1, 2), (explained, speech.Page));
    }

    [Fact]
    public void AWordUnderTheMouseIsMarkedInTheNextTalkToo()
    {
        for (var talk = 0; talk < 2; talk++)
        {
            var speech = Speak();
            game.Devices.MoveTo(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)) + new Vector2(talk, 0));
            game.Frames(2);
            Assert.Equal(ControlState.Hover, game.Get<Button>("Speech/Word").ControlState);
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(1);
        }
    }

    /// <summary>Whoever hurries the text cannot know what will stand there.</summary>
    [Theory]
    [InlineData("それから、まだ長い話がつづきます。{0}。", false)]
    [InlineData("{0}。それから、まだ長い話がつづきます。", true)]
    public void AreExplainedOnceTheyAreWritten(string line, bool isWritten)
    {
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        Begin(string.Format(line, sea));
        game.Until(() => game.FindOrNone("Talk/Speech") is not null);
        game.Seconds(.4);
        var speech = game.Get<Text>("Talk/Speech");
        var typer = speech.Get<TextTyper>()!;
        Assert.True(typer.IsTyping);
        game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(speech.Layout.Links[0].FirstCharacter).Center)));
        game.Frames(6);
        Assert.Equal((isWritten ? 1 : 0, true, "海"), (explained, typer.IsFullyTyped, speech.Layout.Links[0].Text));
    }

    /// <summary>Or the explanation would stand in the way of whoever walks on.</summary>
    [Fact]
    public void AreNotExplainedAnyMoreWhileTheTalkFadesAway()
    {
        var speech = Speak();
        DialogueManager.Instance!.CancelDialogue();
        game.Frames(2);
        Assert.NotNull(game.FindOrNone("Talk/Speech"));
        game.Click(speech.Rect.ToScreen(speech.FromLayout(speech.Layout.BoundsOf(0).Center)));
        game.Seconds(.5);
        Assert.Empty(Asset<UIScreenStack>("screens/stack").Stack);
    }

    /// <summary>Though nobody leaves the scene itself by it.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void BackClosesAnExplanationDuringAScene(Way way)
    {
        var (hands, stack) = (new Hands(game, way), Asset<UIScreenStack>("screens/stack").Stack);
        Speak();
        ActionSequenceEvents.Instance.StartSequence(new ActionSequenceStarter().With("hideUI", true));
        hands.Use("Speech/Word");
        game.Seconds(.3);
        Assert.Equal(["dialogue", "wordTooltip"], stack.Select(static x => x.Name));
        for (var i = 0; i < 2; i++)
        {
            hands.GoBack();
            game.Seconds(.5);
            Assert.Equal(["dialogue"], stack.Select(static x => x.Name));
        }
    }

    /// <summary>Though the speaker's name, behind the explanation, is nearer to the word.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ExplainTheirKanjiToo(Way way)
    {
        var (hands, stack) = (new Hands(game, way), Asset<UIScreenStack>("screens/stack").Stack);
        Speak();
        hands.Use("Speech/Word");
        game.Seconds(.5);
        hands.Move(Vector2.UnitY);
        hands.Confirm();
        game.Seconds(.5);
        Assert.Equal(["dialogue", "wordTooltip", "kanjiTooltip"], stack.Select(static x => x.Name));
        hands.Move(-Vector2.UnitY);
        game.Seconds(.5);
        Assert.Equal(["dialogue", "wordTooltip"], stack.Select(static x => x.Name));
        Assert.Equal(game.Find("Speech/Word").Rect(), game.Chosen);
        hands.Move(Vector2.UnitY);
        hands.GoBack();
        game.Seconds(.5);
        Assert.Equal(["dialogue"], stack.Select(static x => x.Name));
        Assert.Equal(game.Find("Speech/Word").Rect(), game.Chosen);

        game.App.Scenes.LoadNow("empty", SceneLoadMode.Single);
        game.Seconds(1);
        Assert.DoesNotContain(Census.Take(game.App, game).Gone, static x => x.Contains("NavigationTarget"));
    }

    /// <summary>Until the first of two lines stands there.</summary>
    Text Speak()
    {
        Begin(sea + "。それから、まだ長い話がつづきます。");
        game.Until(() => game.FindOrNone("Talk/Continue") is not null);
        game.Seconds(.2);
        return game.Get<Text>("Talk/Speech");
    }

    static void Begin(string line)
    {
        Asset<Zentoria.Dictionary.Discoveries.WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord("K00005", save: false);
        NPCDialogueManager.Instance!.StartDialogueWithNPC(DialogueNodeData.Create([GameText.FromText(line), GameText.FromText("The end.")]),
            Asset<NPCData>("people/razezu"), forceOpen: false);
    }
}
