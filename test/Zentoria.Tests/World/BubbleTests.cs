using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Text;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Bubbles;

namespace Zentoria.Tests.World;

public sealed class BubbleTests : IDisposable
{
    readonly TestGame game = new("takamatsu");
    readonly GameTextBasedBubbleDialogue line = new(new GameText("greetDay", Asset<GameTextDictionaryVariable>("japanese-texts/all")));
    readonly BubbleSpeaker speaker;

    public BubbleTests()
    {
        game.SeeSceneOut();
        speaker = game.App.Scenes.FindComponents<BubbleSpeaker>()[0];
        speaker.DefaultDialogues.Clear();
    }

    SpeechBubbleDisplayer Bubble => speaker.GetInChildren<SpeechBubbleDisplayer>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ABubbleGoesByItselfAndANewOneHasItsOwnTime()
    {
        speaker.Speak(line);
        game.Seconds(2);
        speaker.Speak(line);
        game.Seconds(2.4);
        Assert.True(speaker.IsSpeaking);
        game.Seconds(1);
        Assert.False(speaker.IsSpeaking);

        speaker.Trigger(null);
        Assert.False(speaker.IsSpeaking);
        Asset<UIScreen>("screens/options").Open();
        speaker.Speak(line);
        Assert.False(speaker.IsSpeaking);
    }

    [Fact]
    public void AFirstTapHoldsItAndASecondOneSendsItAway()
    {
        speaker.Speak(line);
        game.Seconds(1);
        Bubble.TogglePause();
        game.Seconds(28.5);
        Assert.True(speaker.IsSpeaking);
        game.Seconds(1);
        Assert.False(speaker.IsSpeaking);

        speaker.Speak(line);
        Assert.False(Bubble.IsPaused);
        game.Seconds(1);
        Bubble.TogglePause();
        Bubble.TogglePause();
        Assert.False(speaker.IsSpeaking);
    }

    /// <summary>The line itself holds the bubble.</summary>
    [Fact]
    public void TheSpeakerBehindALineSaysItAsOftenAsItIsClicked()
    {
        SpeakBesidePlayer();
        game.Seconds(1);
        var text = Bubble.Object.GetInChildren<Text>()!;
        for (var times = 1; times <= 2; times++)
        {
            Click(text.Layout.Characters.Length - 1);
            game.Frames(35);
            Assert.Equal((times, false), (game.Sounds.Entries.Count(static x => x.Clip.Address.Contains("/bubbles/")), Bubble.IsPaused));
        }
        Click(0);
        Assert.True(Bubble.IsPaused);

        void Click(int character)
        {
            var place = text.Rect.ToWorld(text.FromLayout(text.Layout.BoundsOf(character).Center));
            game.Click(WorldCamera.Current!.WorldToScreen(place));
        }
    }

    /// <summary>Whoever presses it again and again can read for as long as they like.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void TheKeyThatRepeatsLinesRepeatsTheNearestBubble(Way way)
    {
        var pad = way is Way.Gamepad ? game.Devices.Connect(new XboxGamepad()) : null;
        SpeakBesidePlayer();
        for (var times = 1; times <= 3; times++)
        {
            game.Seconds(1.5);
            Assert.True(speaker.IsSpeaking);
            game.Devices.Tap(pad?.LeftShoulder ?? game.Devices.Keyboard[Key.L]);
            game.Frames(35);
            Assert.Equal(times, game.Sounds.Entries.Count(static x => x.Clip.Address.Contains("/bubbles/")));
        }
        game.Seconds(3);
        Assert.False(speaker.IsSpeaking);
    }

    [Fact]
    public void WhoeverTapsABubbleThatIsGoingKeepsIt()
    {
        speaker.Speak(line);
        game.Seconds(line.DurationSec + .05);
        Assert.True(speaker.IsSpeaking);
        Bubble.TogglePause();
        game.Seconds(5);
        Assert.True(speaker.IsSpeaking);
    }

    [Fact]
    public void TwoWhoKnowTheSameLinesDoNotSayOneAtOnce()
    {
        var texts = Asset<GameTextDictionaryVariable>("japanese-texts/all");
        var other = game.App.Scenes.FindComponents<BubbleSpeaker>()[1];
        other.DefaultDialogues.Clear();
        speaker.DefaultDialogues.AddRange([line, new GameTextBasedBubbleDialogue(new GameText("greetEvening", texts))]);
        other.DefaultDialogues.AddRange([line, new GameTextBasedBubbleDialogue(new GameText("greetEvening", texts))]);
        for (var i = 0; i < 20; i++)
        {
            speaker.Speak();
            other.Speak();
            game.Frames(2);
            Assert.NotEqual(Bubble.Object.GetInChildren<Text>()!.Value, other.GetInChildren<SpeechBubbleDisplayer>()!.Object.GetInChildren<Text>()!.Value);
        }
    }

    [Fact]
    public void APlaceCanLetSomebodySpeakAfterAWhile()
    {
        var container = new SceneObject("Place");
        container.AddComponent(new BubbleSpeakerContainer().With("bubbleSpeaker", speaker));
        var starter = new BubbleDialogueStarter().With("dialogue", new TextBubbleDialogue().With("text", "!")).With("delaySec", .5f);
        container.AddChild("Starter").AddComponent(starter);
        game.App.Scenes.Active.Add(container);
        starter.Trigger(null);
        game.Seconds(.4);
        Assert.False(speaker.IsSpeaking);
        game.Seconds(.5);
        Assert.True(speaker.IsSpeaking);
        Assert.Equal("!", Bubble.Object.GetInChildren<Text>()!.Value);
    }

    void SpeakBesidePlayer()
    {
        var place = Asset<TalkBook>("talks").PlaceCalled("takamatsu")!;
        speaker.Transform.Position = game.Find("Player").Transform.Position + new Vector3(2, 0, 0);
        speaker.Speak(new GameTextBasedBubbleDialogue(place.Text(place.Blocks.First(static x => x.Kind == "bubbles").Texts[0])));
    }
}
