using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Toolkit;

public sealed class ConsoleTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", 2, "")]
    [InlineData("  help ", 0, "")]
    [InlineData("help me", 3, "")]
    [InlineData("SAY hello", 3, "")]
    [InlineData("say", 5, "")]
    [InlineData("say \"good morning\" all", 0, "good morning|all")]
    [InlineData("say  twice", 0, "|twice")]
    [InlineData("say -help", 0, "")]
    [InlineData("say -help now", 0, "-help|now")]
    public void ALineIsAWordAndItsArguments(string line, int result, string said)
    {
        var say = new Say();
        using var _ = game.App.Enter();
        Assert.Equal(result, new DeveloperConsole([say]).ProcessCommand(line));
        Assert.Equal(said, say.Said);
    }

    [Fact]
    public void TheConsoleOpensByItsKeyRunsWhatIsTypedAndShowsTheLog()
    {
        _ = DevConsoleManager.Instance;
        game.Tap(Key.F9);
        game.Type("help");
        game.Tap(Key.Enter);
        Assert.Contains("\t- teleport", game.Get<Text>("Messages").Value);
        var log = game.Get<ScrollView>("Log");
        Assert.True(log.Content.Height > log.Viewport.Height);
        Assert.Equal(0, log.VerticalNormalizedPosition, 0.01f);
        game.Type("nonsense <b>");
        game.Tap(Key.Enter);
        game.Click("Copy");
        Assert.EndsWith("<color=#FFEB04>Couldnt find command nonsense</color>", game.App.Services.Get<IClipboard>().Text);
        game.Screenshot("console");
        game.Click("Clear");
        Assert.Equal("", game.Get<Text>("Messages").Value);
        game.Tap(Key.F9);
        Assert.Null(game.FindOrNone("Messages"));
    }

    [Fact]
    public void EscapeClosesTheConsoleAndNothingBeneathIt()
    {
        using var title = new TestGame(ZentoriaGame.FirstScene);
        title.Seconds(2);
        title.Tap(Key.F9);
        Assert.NotNull(title.FindOrNone("Messages"));
        title.Tap(Key.Escape);
        title.Seconds(1);
        Assert.Null(title.FindOrNone("Messages"));
        Assert.Null(title.FindOrNone("Popup"));

        var isOpen = true;
        CancelableActionStack.Instance.Add(new CancelableAction(() => isOpen = false));
        title.Tap(Key.F9);
        title.Click("Clear");
        title.Tap(Key.Escape);
        title.Seconds(1);
        Assert.Equal((true, true), (isOpen, title.FindOrNone("Messages") is null));
    }

    [Fact]
    public void EarlierLinesComeBackAlsoAfterARestart()
    {
        _ = DevConsoleManager.Instance;
        game.Tap(Key.F9);
        foreach (var line in new[] { "one", "two", "three", "four", "five", "six" })
        {
            game.Type(line);
            game.Tap(Key.Enter);
        }
        Assert.Equal(["six", "five"], [Recall(Key.UpArrow), Recall(Key.UpArrow)]);
        Assert.Equal(["six", "one", "six"], [Recall(Key.DownArrow), Recall(Key.DownArrow), Recall(Key.UpArrow)]);
        game.Type("th");
        Assert.Equal("sixth", game.Get<InputField>("Line").Value);
        Assert.Equal("two;three;four;five;six", LocalPrefs.Instance.GetString("devConsoleCommandHistory"));
    }

    [Theory]
    [InlineData("weReceive", true)]
    [InlineData("random", true)]
    [InlineData("-list", false)]
    [InlineData("weReceiveNobody", false)]
    public void ATalkThatBeginsTakesThePlaceOfTheConsole(string talk, bool begins)
    {
        using var castle = new TestGame("castle");
        castle.SeeSceneOut();
        _ = DevConsoleManager.Instance;
        castle.Tap(Key.F9);
        castle.Type("dialogue " + talk);
        castle.Tap(Key.Enter);
        castle.Seconds(.5);
        Assert.Equal((begins, begins), (DialogueManager.Instance!.IsDialogueRunning, castle.FindOrNone("Messages") is null));
        castle.Tap(Key.F9);
        Assert.Equal(begins, castle.FindOrNone("Messages") is not null);
    }

    [Theory]
    [InlineData("2.5 -3", ConsoleResult.Done, 2.5f, -3)]
    [InlineData("2,5 -3 here", ConsoleResult.Done, 2.5f, -3)]
    [InlineData("2.5 west", ConsoleResult.BadArgument, 1, 1)]
    [InlineData("NaN 1e99", ConsoleResult.BadArgument, 1, 1)]
    [InlineData("2.5", ConsoleResult.MissingArgument, 1, 1)]
    public void TheTaggedObjectIsMovedOverTheGround(string place, int result, float x, float y)
    {
        var teleport = Asset<TeleportEntityWithTagCommand>("console/teleport");
        Assert.Equal(ConsoleResult.BadArgument, teleport.Process(["0", "0"]));
        var player = new SceneObject("Player") { Tag = "Player" };
        player.Transform.Position = new(1, 1, 7);
        game.App.Scenes.Active.Add(player);
        Assert.Equal(result, teleport.Process(place.Split(' ')));
        Assert.Equal(new(x, y, 7), player.Transform.Position);
    }

    string Recall(Key key)
    {
        game.Tap(key);
        return game.Get<InputField>("Line").Value;
    }

    sealed class Say : IConsoleCommand
    {
        public string Said { get; private set; } = "";
        public string CommandWord => "say";
        public string Help => "say words";

        public int Process(string[] args)
        {
            Said = string.Join('|', args);
            return args.Length == 0 ? ConsoleResult.MissingArgument : ConsoleResult.Done;
        }
    }
}
