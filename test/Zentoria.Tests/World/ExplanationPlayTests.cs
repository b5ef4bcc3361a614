using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;

namespace Zentoria.Tests.World;

public sealed class ExplanationPlayTests
{
    /// <summary>The first one names the key of the map; whoever presses it at once looks at the map, and may travel away.</summary>
    [Fact]
    public void TheNextExplanationWaitsUntilThePlayerIsBackInTheWorld()
    {
        var journey = new Journey();
        journey.Begin("takamatsu", static () => Journey.Do(Journey.StepsUntil("ninjaShow")));
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        foreach (var start in new[] { "feature map", "tutorial map", "tutorial review" }) StoryStarts.Instance.Start(start.Split(' '));
        game.Until(static () => Now == "map");
        game.Tap(Key.M);
        game.Seconds(1);
        Assert.Equal((null, "map-prefecture"), (Now, Asset<UIScreenStack>("screens/stack").GetLast()?.Name));

        StoryStarts.Instance.Start(["go", "takamatsuNoodles"]);
        game.Until(() => game.App.Scenes.Active.Path == "takamatsuNoodles" && game.IsShown, 30);
        game.Until(static () => Now == "review");
        Assert.Null(Asset<UIScreenStack>("screens/stack").GetLast());
    }

    [Fact]
    public void WhoeverLeavesTheGameDuringTheFirstExplanationHearsItTheNextTime()
    {
        var journey = new Journey();
        journey.Begin("plane");
        for (var evening = 0; evening < 2; evening++)
        {
            using var game = journey.Continue();
            game.Until(() =>
            {
                if (Now is null) game.Tap(Key.Enter);
                return Now == "move";
            }, 60);
            if (evening == 1) new Traveller(game, Way.Keyboard).Attend();
        }
        using var last = journey.Continue();
        last.Seconds(2);
        Assert.Null(Now);
    }

    /// <summary>Enter went to the first kana, whose choices then lay over the others.</summary>
    [Fact]
    public void WhoeverHurriesTheExplanationOfWritingByKeysPressesNoKana()
    {
        using var game = new TestGame("tottoriCafe");
        game.Seconds(1);
        StoryStarts.Instance.Start(["lesson", "razezu"]);
        Confirm("PageNext");
        Confirm("Next");
        game.Seconds(1);
        game.Tap(Key.Enter);
        Assert.Equal(("typing", null), (Now, game.FindOrNone("Choices")));
        Confirm("Next", Key.Space);
        Assert.Null(Now);
        game.Seconds(.5);
        foreach (var letter in "umi")
        {
            game.Type(letter.ToString());
            game.Seconds(.1);
        }
        Assert.Equal("うみ", game.Get<InputField>("Field").Value);

        void Confirm(string button, Key key = Key.Enter)
        {
            game.Until(() => game.Chosen?.Object.Name == button, 20);
            game.Seconds(1);
            game.Tap(key);
        }
    }

    /// <summary>There a kana is chosen from the start.</summary>
    [Fact]
    public void WhoeverHurriesTheExplanationOfWritingByGamepadPressesNoKana()
    {
        using var game = new TestGame("tottoriCafe");
        var hands = new Hands(game, Way.Gamepad);
        game.Seconds(1);
        StoryStarts.Instance.Start(["lesson", "razezu"]);
        Patience.While(static () => Now != "typing", Press);
        Patience.While(static () => Now == "typing", Press);
        Press();
        Assert.NotNull(game.FindOrNone("Choices"));

        void Press()
        {
            Assert.Null(game.FindOrNone("Choices"));
            hands.ConfirmAtOnce();
            game.Seconds(.7);
        }
    }

    /// <summary>One press ended the explanation and closed the menu behind it.</summary>
    [Fact]
    public void WhoeverHurriesAnExplanationInTheMenuStaysThere()
    {
        using var game = new TestGame("takamatsu");
        game.Seconds(1);
        TutorialManager.Instance!.StartTutorial(Asset<TutorialData>("tutorials/menu"));
        game.Seconds(4);
        game.Tap(Key.Tab);
        game.Seconds(1);
        for (var press = 0; press < 2; press++)
        {
            game.Tap(Key.Space);
            game.Seconds(.45);
        }
        Assert.Equal((null, true), (Now, Asset<UIScreen>("screens/menu").IsInStack.Value));
    }

    static string? Now => TutorialManager.Instance?.CurrentTutorial.Value?.Key;
}
