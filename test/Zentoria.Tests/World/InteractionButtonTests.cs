using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;

namespace Zentoria.Tests.World;

public sealed class InteractionButtonTests : IDisposable
{
    readonly TestGame game = new("takamatsuGuesthouse");

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoIsInReachIsShownInTheCornerAndSpokenToByAPress()
    {
        game.SeeSceneOut();
        Assert.Null(game.FindOrNone("Interact"));
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        game.Seconds(.3);
        Assert.InRange(Corner(), 1100, 1280);
        AccessibilityOptions.Instance.LeftHandedMode.Value = true;
        game.Frames(2);
        Assert.InRange(Corner(), 0, 180);

        game.Click("Interact");
        game.Seconds(.5);
        Assert.True(DialogueManager.Instance!.IsDialogueRunning);
        Assert.Null(game.FindOrNone("Interact"));

        NPCDialogueManager.Instance!.StopDialogue();
        game.Until(() => game.FindOrNone("Interact") is not null);
        game.Click("Interact");
        game.Tap(Key.E);
        game.Seconds(1);
        Assert.False(DialogueManager.Instance.IsDialogueRunning);
        game.Click("Interact");
        game.Seconds(.5);
        Assert.True(DialogueManager.Instance.IsDialogueRunning);
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ASlowSecondPressThatClosesAPageBeginsNoTalk(Way way)
    {
        game.SeeSceneOut();
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        var hands = new Hands(game, way);
        var page = Asset<UIScreen>("screens/lessonEnd");
        page.Open();
        game.Seconds(2);
        hands.Confirm();
        Assert.False(page.IsInStack.Value);
        game.Seconds(.55);
        hands.ConfirmAtOnce();
        Assert.False(DialogueManager.Instance!.IsDialogueRunning);
        game.Seconds(1);
        hands.Confirm();
        Assert.True(DialogueManager.Instance.IsDialogueRunning);
    }

    /// <summary>Another key does.</summary>
    [Fact]
    public void WhoeverClosesTheMenuTalksAtOnce()
    {
        game.SeeSceneOut();
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(1);
        game.Tap(Key.Escape);
        game.Seconds(.3);
        game.Tap(Key.E);
        game.Seconds(.2);
        Assert.True(DialogueManager.Instance!.IsDialogueRunning);
    }

    [Fact]
    public void WhoeverPlaysByTouchSeesNoEmptyKeyOnIt()
    {
        game.SeeSceneOut();
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        game.Seconds(.3);
        Assert.True(game.Get<Image>("Interact/Key").Enabled);
        var screen = game.Devices.Connect(new Touchscreen());
        game.Devices.Touch(screen, 1, TouchPhase.Began, new Vector2(640, 20));
        game.Frames(3);
        game.Devices.Touch(screen, 1, TouchPhase.Ended, new Vector2(640, 20));
        game.Frames(3);
        game.Screenshot("interact-by-touch");
        Assert.False(game.Get<Image>("Interact/Key").Enabled);
    }

    float Corner()
    {
        var place = (RectTransform)game.Find("Interact").Transform;
        return place.ToScreen(place.Rect.Center).X;
    }
}
