using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Interface;

public sealed class TutorialTests
{
    static readonly string[] names = ["Left", "Right", "Top", "Bottom"];

    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void AStepPointsAtTheButtonItWaitsFor(int width, int height)
    {
        using var stage = new Stage(width, height);
        stage.Show("managers/texts");
        var view = stage.Show("views/tutorial");
        var screen = stage.Show("views/options");
        stage.Content.Get<UIScreen>("screens/options").Open();
        stage.Seconds(.5);

        var tab = screen.FindBelow("AccessibilityTab");
        var key = new StringDataHolder().With("value", "tab");
        var back = screen.FindBelow("Back");
        back.AddComponent(new TutorialNextStepButton().With("key", key));
        tab.AddComponent(new TutorialHighlightedElement().With("key", key));
        var next = stage.Content.Get<StringDataHolder>("tutorials/next");
        var steps = new[]
        {
            Step("The first page is short.", next),
            Step("Here is whatever makes the game easier on eyes, ears and hands.", key).With("delaySec", 2f)
                .With("highlightedElementKey", new Optional<StringDataHolder>(key)).With("dialogueBoxPosition", TutorialStep.Position.Bottom),
        };
        var tutorial = new TutorialData().With("key", "test").With("steps", steps);
        var manager = TutorialManager.Instance!;

        manager.StartTutorial(tutorial);
        stage.Seconds(.1);
        Assert.True(view.FindBelow("Blocker").Active);
        Assert.False(view.FindBelow("Next").Active);
        stage.Seconds(4);
        stage.Save("tutorial");
        stage.Click(view.FindBelow("Next"));
        Assert.False(manager.IsTutorialRunning);
        Assert.True(TutorialStatusData.Instance.IsTutorialRunning.Value);
        Assert.False(view.FindBelow("Blocker").Active);

        stage.Seconds(8);
        stage.Save("tutorial-highlight");
        Assert.True(view.FindBelow("Arrow").Active);
        Assert.False(view.FindBelow("Blocker").Active);
        LooksAtTab();
        stage.Screen.Resize(width, width * 3 / 4);
        stage.Frames(6);
        LooksAtTab();

        stage.Click(back);
        stage.Seconds(.5);
        Assert.Null(manager.CurrentTutorial.Value);
        Assert.False(TutorialStatusData.Instance.IsTutorialRunning.Value);
        Assert.False(view.FindBelow("Sheet").Active);
        Assert.True(stage.Content.Get<TutorialsSavedDataHolder>("saves/tutorials").IsTutorialCompleted(tutorial));

        void LooksAtTab()
        {
            var hole = view.FindBelow("Masks").Rect().Rect;
            var masks = names.Select(x => view.FindBelow(x).Rect()).ToArray();
            // As near as whole pixels allow.
            var pixel = hole.Width / width;
            Assert.Equal(tab.Rect().Width + 20, hole.Width - masks[0].Width - masks[1].Width, pixel + .1f);
            Assert.Equal(tab.Rect().Height + 20, hole.Height - masks[2].Height - masks[3].Height, pixel + .1f);
            Assert.Equal(back.Rect().WorldCenter.X, view.FindBelow("Arrow").Rect().Position.X, 1f);
        }
    }

    [Fact]
    public void AFinishedTutorialIsToldSavedAndGone()
    {
        using var stage = new Stage();
        var manager = TutorialManager.Instance!;
        var saved = stage.Content.Get<TutorialsSavedDataHolder>("saves/tutorials");
        var tutorial = stage.Content.Get<TutorialData>("tutorials/battle");
        var told = new List<string>();
        manager.OnTutorialFinished.Subscribe(x => told.Add($"finished {manager.CurrentTutorial.Value == x}"));
        saved.OnTutorialFinished.Subscribe(_ => told.Add("saved"));
        manager.CurrentTutorial.Changes.Where(x => x is null).Subscribe(_ => told.Add($"gone {TutorialStatusData.Instance.IsTutorialRunning.Value}"));

        var starter = new TutorialStarter().With("tutorial", tutorial).With("tutorialSavedData", saved);
        TutorialOptions.Instance.Enable.SetValue(false);
        starter.Trigger(null);
        Assert.Null(manager.CurrentTutorial.Value);
        TutorialOptions.Instance.Enable.SetValue(true);
        starter.Trigger(null);
        manager.GoToNextStep();
        manager.GoToNextStep();
        Assert.Equal(["finished True", "saved", "gone True"], told);
        Assert.True(starter.HasNoEffect());

        told.Clear();
        starter.Trigger(null);
        manager.StartTutorial(tutorial);
        manager.FinishTutorial(tutorial);
        Assert.Equal(["finished True", "gone True"], told);
    }

    [Fact]
    public void AStepThatIsStillWaitedForDoesNotOutliveItsTutorial()
    {
        using var stage = new Stage();
        var next = stage.Content.Get<StringDataHolder>("tutorials/next");
        var tutorial = new TutorialData().With("key", "test").With("steps", new[] { Step("a", next), Step("b", next).With("delaySec", 1f) });
        var manager = TutorialManager.Instance!;
        manager.StartTutorial(tutorial);
        manager.GoToNextStep();
        manager.FinishTutorial(tutorial);
        stage.Seconds(2);
        Assert.False(manager.IsTutorialRunning);
    }

    [Fact]
    public void WhileThePlayerTriesItTheTextSpeaksOfTheirKeysDeviceAndLanguage()
    {
        using var game = new TestGame("tottoriCafe");
        TutorialManager.Instance!.StartTutorial(Asset<TutorialData>("tutorials/move"));
        game.Seconds(4);
        Assert.Contains("[WASD]", Said());
        var move = Asset<InputActionReference>("input/actions/move").Action!;
        move.OverridePath(1, "<Keyboard>/i");
        Asset<ControlBindingSaveDataHolder>("input/bindings/saved").Save(move);
        Assert.Contains("[I S A D]", Said());
        var pad = game.Devices.Connect(new XboxGamepad());
        game.Devices.Tap(pad.RightShoulder);
        game.Seconds(.2);
        Assert.Contains("xbox_leftStick", Said());
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Seconds(.2);
        Assert.StartsWith("Tu peux", Said());
        Assert.True(game.Find("Next").Active);

        string Said() => game.Get<Text>("Words").Value;
    }

    [Theory]
    [InlineData("", 5), InlineData("-list", 0), InlineData("Battle", 1), InlineData("battle", 0)]
    public void TheConsoleStartsTutorials(string arguments, int result)
    {
        using var stage = new Stage();
        var command = new TutorialCommand().With("tutorialList", new[] { stage.Content.Get<TutorialData>("tutorials/battle") });
        Assert.Equal(result, command.Process(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        Assert.Equal(arguments == "battle", TutorialManager.Instance!.IsTutorialRunning);
    }

    static TutorialStep Step(string text, StringDataHolder button) =>
        new TutorialStep().With("text", GameText.FromText(text)).With("buttonKey", button);
}
