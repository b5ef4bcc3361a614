/*
 * Checks how a screen's place in the stack turns into what is seen: its content fades in and out,
 * is hidden when covered, and is made by a factory or opened by a key. Screens from the helper
 * share one layer and one stack, so a later one covers an earlier one. Opening and closing change
 * the stack at once, while the picture follows over frames, so the tests step the stage between
 * the two.
 */
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Interface;

public sealed class ScreenDisplayTests : IDisposable
{
    readonly Stage stage = new();
    readonly UIScreenStack stack = new();
    readonly UIScreenLayer layer = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AScreenFadesInAndStaysUntilItHasFadedOut()
    {
        var (screen, content) = AddScreen("menu");
        // The helper does not switch the content off, so it is the displayer that hides it while
        // its screen is closed.
        Assert.False(content.Active);
        screen.Open();
        Assert.True(content.Active);
        stage.Frames();
        // One frame after opening the fade has barely begun; 0.3 seconds later it is complete.
        Assert.InRange(content.Get<CanvasGroup>()!.Alpha, 0, .1f);
        stage.Seconds(.3);
        Assert.Equal(1, content.Get<CanvasGroup>()!.Alpha);

        screen.Close();
        stage.Seconds(.1);
        // Closing keeps the content active while it fades: still there after 0.1 seconds, gone
        // after 0.3.
        Assert.True(content.Active);
        stage.Seconds(.2);
        Assert.False(content.Active);
    }

    [Fact]
    public void OpeningAgainWhileItClosesKeepsItOpen()
    {
        var (screen, content) = AddScreen("menu");
        screen.Open();
        stage.Seconds(.5);
        screen.Close();
        stage.Seconds(.1);
        // The closing fade is under way at this point. Opening must cancel it together with the
        // switching off at its end, or the content would vanish during the second that follows.
        screen.Open();
        stage.Seconds(1);
        Assert.True(content.Active);
        Assert.Equal(1, content.Get<CanvasGroup>()!.Alpha);

        // Here both calls fall between two frames, so the close has no time to show and the later
        // call decides.
        screen.Close();
        screen.Open();
        stage.Frames();
        Assert.True(content.Active);
    }

    /// <summary>
    /// A covered screen does not fade: it is gone within two frames, where a closing one is still
    /// active after 0.1 seconds. It returns just as quickly, at full opacity.
    /// </summary>
    [Fact]
    public void ACoveredScreenGoesAtOnceAndComesBack()
    {
        var (below, content) = AddScreen("below");
        var (above, _) = AddScreen("above");
        below.Open();
        stage.Seconds(.5);
        above.Open();
        // Covering takes effect with the next frames and not within the call, so the content is
        // still active here.
        Assert.True(content.Active);
        stage.Frames(2);
        Assert.False(content.Active);
        above.Close();
        stage.Frames(2);
        Assert.True(content.Active);
        Assert.Equal(1, content.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void AScreenWhoseSceneEndsClosesWithAllAboveIt()
    {
        var (below, content) = AddScreen("below");
        var (above, _) = AddScreen("above");
        below.Open();
        above.Open();
        // Destroying the root that carries the displayer closes its screen, and closing a screen
        // takes those above it along, so the stack ends up empty.
        content.Parent!.DestroyNow();
        Assert.True(stack.IsEmpty);
    }

    /// <summary>
    /// The factory builds nothing in advance. The first opening makes the one child whose displayer
    /// holds the opened screen, and opening again after a close uses that child once more.
    /// </summary>
    [Fact]
    public void TheFactoryMakesAScreenOnceAndWhenItFirstOpens()
    {
        var known = stage.Content.Get<UIScreenStack>("screens/stack");
        var options = stage.Content.Get<UIScreen>("screens/options");
        var factory = stage.Add("Factory", "fill",
            new ScreenFactory().With("stack", known).With("screenTemplates", new[] { stage.Content.Get<Template>("views/options") }));
        stage.Frames();
        Assert.Empty(factory.Children);
        options.Open();
        var made = Assert.Single(factory.Children);
        Assert.Same(options, made.Get<UIScreenDisplayer>()!.Screen);
        options.Close();
        options.Open();
        Assert.Single(factory.Children);
    }

    [Fact]
    public void AKeyOpensAScreenUnlessItBelongsToATypedText()
    {
        // The action is bound to the M key, the same key that would type a letter into the field.
        var map = new InputAction("map", ActionType.Button, "", new InputBinding("Keyboard/m"));
        var actions = new InputActionsAsset([], new InputActionMap("player", map));
        var (screen, _) = AddScreen("map");
        stage.Add("Opener", "center", new ScreenOpener().With("screen", screen),
            new OpenScreenActionMapper().With("action", new InputActionReference(actions, "player/map"))
                .With("preventIfAnyScreenIsOpened", true).With("stack", new Engine.Core.Optional<UIScreenStack>(stack)));
        var field = stage.Show("ui/input-field");
        stage.Frames();

        // The click puts the field in charge of the keyboard, so the M that follows belongs to the
        // text and the stack stays empty.
        stage.Click(field);
        stage.Devices.Tap(Key.M);
        stage.Frames();
        Assert.True(stack.IsEmpty);

        // With nothing selected the keyboard is free again, and the same key now opens the screen.
        EventSystem.Instance.Select(null);
        // So soon again it would be a key pressed twice.
        stage.Seconds(1);
        stage.Devices.Tap(Key.M);
        stage.Frames();
        Assert.Equal(1, stack.Count);
        screen.Close();
        var (other, _) = AddScreen("other");
        // Another screen is open now, and the mapper is told to hold back in that case, so M must
        // not bring up the map.
        other.Open();
        stage.Seconds(1);
        stage.Devices.Tap(Key.M);
        stage.Frames();
        Assert.False(screen.IsInStack.Value);
    }

    (UIScreen Screen, SceneObject Content) AddScreen(string name)
    {
        var screen = new UIScreen().With("layer", layer).With("stack", stack);
        var root = RectObjects.Create(name);
        var content = root.AddRect("Content");
        content.AddComponent<CanvasGroup>();
        var fade = content.AddComponent<FadeAnimator>();
        root.AddComponent(new UIScreenDisplayer().With("screen", screen).With("content", content).With("animators", new BasicReversedAnimator[] { fade }));
        // The root joins the canvas last, when the displayer already has its screen, content and
        // animators.
        root.SetParent(stage.Canvas);
        return (screen, content);
    }
}
