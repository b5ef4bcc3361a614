using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Input;

public sealed class ActionTests : IDisposable
{
    const string keyboardMouse = "Keyboard&Mouse";

    readonly App app = new();
    readonly TestDevices devices = new(InputSystem.Instance);
    readonly Gamepad pad;
    readonly List<string> heard = [];

    readonly InputAction move = new("move", ActionType.Value, "Vector2",
        new DirectionBinding("<Keyboard>/w", "<Keyboard>/s", "<Keyboard>/a", "<Keyboard>/d", keyboardMouse, "letters"),
        new InputBinding("<Gamepad>/leftStick", "Gamepad"));
    readonly InputAction jump = new("jump", bindings: [new("<Keyboard>/space", keyboardMouse), new("<Gamepad>/buttonSouth", "Gamepad")]);
    readonly InputAction click = new("click", bindings: new InputBinding("<Mouse>/leftButton", Interactions: "release"));
    readonly InputActionsAsset asset;

    public ActionTests()
    {
        pad = devices.Connect(new XboxGamepad());
        asset = new InputActionsAsset(
            [new ControlScheme(keyboardMouse, "Keyboard", "Mouse"), new ControlScheme("Gamepad", "Gamepad")],
            new InputActionMap("player", move, jump, click));
        foreach (var action in asset.Actions)
        {
            action.Started.Subscribe(x => heard.Add($"{x.Action.Name} started {x.Control?.Name}"));
            action.Performed.Subscribe(x => heard.Add(FormattableString.Invariant($"{x.Action.Name} performed {x.Value.X:0.#},{x.Value.Y:0.#}")));
            action.Canceled.Subscribe(x => heard.Add($"{x.Action.Name} canceled"));
        }
    }

    public void Dispose() => app.Dispose();

    void Frame() => app.RunFrame(0.1);

    void Expect(params string[] events)
    {
        Assert.Equal(events, heard);
        heard.Clear();
    }

    [Fact]
    public void ADirectionStartsOnceAndPerformsAtEveryChange()
    {
        asset.Enable();
        devices.Press(Key.D);
        devices.Press(Key.W);
        Frame();
        Expect("move started d", "move performed 1,0", "move performed 0.7,0.7");

        devices.Release(Key.D);
        devices.Release(Key.W);
        Frame();
        Expect("move performed 0,1", "move canceled");
    }

    [Fact]
    public void AButtonPerformsAtThePressAndAClickAtTheRelease()
    {
        asset.Enable();
        devices.Press(Key.Space);
        devices.Press(devices.Mouse.LeftButton);
        Frame();
        Expect("jump started space", "jump performed 1,0", "click started leftButton");
        Assert.True(jump.WasPerformedThisFrame && click is { IsPressed: true, WasPerformedThisFrame: false });

        devices.Release(Key.Space);
        devices.Release(devices.Mouse.LeftButton);
        Frame();
        Expect("jump canceled", "click performed 1,0", "click canceled");
        Assert.True(click is { WasReleasedThisFrame: true, IsPressed: false });
    }

    [Fact]
    public void ATapWithinOneFrameIsSeenByEventsAndByPolling()
    {
        asset.Enable();
        devices.Tap(pad.ButtonSouth);
        Frame();
        Expect("jump started buttonSouth", "jump performed 1,0", "jump canceled");
        Assert.True(jump is { WasPressedThisFrame: true, WasReleasedThisFrame: true, WasPerformedThisFrame: true, IsPressed: false });
        Frame();
        Assert.False(jump.WasPerformedThisFrame);
    }

    [Fact]
    public void WhatIsHeldWhileAnActionIsEnabledMovesButDoesNotPress()
    {
        devices.Press(Key.D);
        devices.Press(Key.Space);
        Frame();
        asset.Enable();
        Frame();
        Expect("move started d", "move performed 1,0");

        devices.Release(Key.Space);
        devices.Tap(Key.Space);
        Frame();
        Expect("jump started space", "jump performed 1,0", "jump canceled");
    }

    [Fact]
    public void DisablingCancelsAndSilences()
    {
        asset.Enable();
        devices.Press(Key.D);
        Frame();
        heard.Clear();
        asset.Disable();
        devices.Press(Key.Space);
        Frame();
        Expect("move canceled");
        Assert.False(asset.Maps[0].Enabled);
    }

    [Fact]
    public void AnActionDisabledByItsOwnStartDoesNotPerform()
    {
        jump.Started.Subscribe(_ => jump.Disable());
        jump.Enable();
        devices.Tap(Key.Space);
        Frame();
        Expect("jump started space", "jump canceled");
    }

    [Fact]
    public void OnlyPairedDevicesUnderTheCurrentSchemeAreHeard()
    {
        var player = new PlayerInput { Actions = asset, NeverSwitchAutomatically = true };
        var managers = new SceneObject("Managers");
        managers.AddComponent(player);
        app.Scenes.Active.Add(managers);
        Frame();
        Assert.Equal(keyboardMouse, player.CurrentControlScheme);
        Assert.Equal(["w", "s", "a", "d"], move.Controls.Select(x => x.Name));

        asset.Enable();
        devices.Tap(pad.ButtonSouth);
        Frame();
        Expect();

        devices.Push(pad.LeftStick, Vector2.UnitX);
        Frame();
        player.SwitchControlScheme("Gamepad", pad);
        devices.Tap(Key.Space);
        Frame();
        Expect("move started leftStick", "move performed 1,0");
        Assert.Throws<ArgumentException>(() => player.SwitchControlScheme("gamepad", pad));
    }

    [Fact]
    public void UnpluggingAPadLetsGoOfWhatItHeld()
    {
        asset.Enable();
        devices.Push(pad.LeftStick, Vector2.UnitY);
        Frame();
        heard.Clear();
        InputSystem.Instance.Disconnect(pad);
        Expect("move canceled");
        Assert.DoesNotContain(move.Controls, x => x.Device == pad);
    }

    [Theory]
    [InlineData("<Gamepad>/buttonSouth", "A", "Gamepad", "buttonSouth")]
    [InlineData("<Keyboard>/leftArrow", "Left Arrow", "Keyboard", "leftArrow")]
    [InlineData("<Pen>/tip", "Tip", "Pen", "tip")]
    [InlineData("<Gamepad>/dpad/up", "D-Pad/Up", "Gamepad", "dpad/up")]
    public void BindingsReadAsPlayersKnowThem(string path, string text, string layout, string inDevice)
    {
        var action = new InputAction("any", bindings: new InputBinding(path));
        Assert.Equal((text, layout, inDevice), (action.GetDisplayString(0, out var foundLayout, out var foundPath), foundLayout, foundPath));
    }

    [Fact]
    public void TheTextOfAGroupJoinsItsBindingsAndLeavesCompositesOut()
    {
        var action = new InputAction("ok",
            bindings: [new("<Keyboard>/enter", keyboardMouse), new("<Keyboard>/space", keyboardMouse), new("<Gamepad>/start", "Gamepad")]);
        Assert.Equal("Enter | Space", action.GetDisplayString(keyboardMouse));
        Assert.Equal("", move.GetDisplayString(keyboardMouse));
        Assert.Equal("W/S/A/D", move.GetDisplayString(0));
        Assert.Equal((1, 5, -1), (move.FindBinding(keyboardMouse), move.FindBinding("Gamepad"), move.FindBinding("Touch")));
    }

    [Fact]
    public void ABindingCanStandForWhateverAnotherActionIsBoundTo()
    {
        var (leap, go) = (new InputAction("leap", bindings: new InputBinding("<Keyboard>/space")), new InputAction("go", bindings: new InputBinding("leap")));
        _ = new InputActionMap("other", leap, go);
        go.Enable();
        leap.OverridePath(0, "<Keyboard>/j");
        devices.Press(Key.J);
        Frame();
        Assert.True(go.IsPressed);
        leap.RemoveOverrides();
        Assert.Equal([devices.Keyboard[Key.Space]], go.Controls);
    }

    [Fact]
    public void OverridesSurviveAsJson()
    {
        Assert.Equal("", asset.SaveOverrides());
        jump.OverridePath(0, "<Keyboard>/j");
        var json = asset.SaveOverrides();
        Assert.Equal("""{"bindings":[{"action":"player/jump","id":"jump-0","path":"<Keyboard>/j","interactions":"","processors":""}]}""", json);

        jump.RemoveOverrides();
        move.OverridePath(1, "<Keyboard>/i");
        asset.LoadOverrides("");
        Assert.Equal("<Keyboard>/i", move.Bindings[1].EffectivePath);
        asset.LoadOverrides(json);
        Assert.Equal(("<Keyboard>/w", "<Keyboard>/j"), (move.Bindings[1].EffectivePath, jump.Bindings[0].EffectivePath));

        jump.Enable();
        devices.Tap(Key.J);
        devices.Tap(Key.Space);
        Frame();
        Expect("jump started j", "jump performed 1,0", "jump canceled");
        Assert.Throws<FormatException>(() => asset.LoadOverrides("{"));
    }

    [Fact]
    public void RebindingTakesTheFirstControlThatFitsAndKeepsItFromActing()
    {
        click.Enable();
        var other = new InputAction("other", bindings: new InputBinding("<Keyboard>/k"));
        other.Performed.Subscribe(_ => heard.Add("other performed"));
        other.Enable();
        var operation = new RebindingOperation(jump).WithBindingGroup(keyboardMouse).WithControlsMatching("<Keyboard>")
            .OnPotentialMatch(x => heard.Add($"match {x.SelectedControl!.Path}"))
            .OnComplete(_ => heard.Add("complete")).Start();

        devices.Tap(pad.ButtonWest);
        devices.Tap(Key.K);
        devices.Tap(Key.L);
        Frame();
        Expect("match /Keyboard/k", "complete");
        Assert.False(operation.IsRunning);
        Assert.Equal(["<Keyboard>/k", "<Gamepad>/buttonSouth"], jump.Bindings.Select(x => x.EffectivePath));
    }

    [Fact]
    public void ARefusedControlCanStartTheRebindingAgain()
    {
        void Ask() => new RebindingOperation(move).WithTargetBinding(1).WithExpectedControlType("Button")
            .OnPotentialMatch(x =>
            {
                if (x.SelectedControl!.Name != "s") return;
                heard.Add("refused");
                x.Dispose();
                Ask();
            })
            .OnCancel(_ => heard.Add("cancelled")).Start();

        Ask();
        devices.Tap(Key.S);
        devices.Tap(Key.U);
        Frame();
        Expect("refused");
        Assert.Equal("<Keyboard>/u", move.Bindings[1].EffectivePath);
    }

    [Fact]
    public void ASecondRebindingCancelsTheFirst()
    {
        var first = new RebindingOperation(jump).OnCancel(_ => heard.Add("cancelled")).Start();
        using var second = new RebindingOperation(jump).Start();
        Expect("cancelled");
        first.Cancel();
        Expect();
    }

    [Fact]
    public void ProcessorsChangeTheValueAndUnknownOnesAreNamed()
    {
        var turn = new InputAction("turn", ActionType.Value, "Axis", new InputBinding("<Gamepad>/rightTrigger", Processors: "invert;scale 0.5"));
        turn.Enable();
        devices.Set(pad.RightTrigger, 0.8f);
        Frame();
        Assert.Equal(-0.4f, turn.Value.X, 4);
        var error = Assert.Throws<FormatException>(() => new InputAction("x", bindings: new InputBinding("<Keyboard>/x", Processors: "double")).Enable());
        Assert.Contains("'double'", error.Message);
    }
}
