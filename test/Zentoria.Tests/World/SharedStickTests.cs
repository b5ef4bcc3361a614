using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Game.Player;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.World;

/// <summary>Somebody who points with the stick that also walks.</summary>
public sealed class SharedStickTests : IDisposable
{
    readonly TestGame game = new("takamatsu", 320, 180);
    readonly Gamepad pad;

    public SharedStickTests()
    {
        pad = game.Devices.Connect(new Gamepad());
        Asset<InputActionReference>("input/actions/virtual-mouse-move").Action!.OverridePath(0, "<Gamepad>/leftStick");
        Switcher.RefreshControlConflictCheck();
        Tap(pad.ButtonNorth);
    }

    VirtualMousePlayerControlSwitcher Switcher => game.Get<VirtualMousePlayerControlSwitcher>("Player");

    public void Dispose() => game.Dispose();

    [Fact]
    public void AButtonGivesItToThePointerAndBackReturnsIt()
    {
        Assert.True(Walks());
        Tap(pad.RightStickPress);
        Tap(pad.RightStickPress);
        Assert.True(Switcher.IsInVirtualMouseMode);
        Assert.False(Walks());
        Tap(pad.ButtonEast);
        Assert.True(Walks());
    }

    [Fact]
    public void OnAScreenItPointsByItself()
    {
        Tap(pad.RightStickPress);
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
        Assert.True(Switcher.IsPlayerControlModeEnabled);
        Assert.True(Asset<InputActionReference>("input/actions/virtual-mouse-move").Action!.Enabled);
    }

    bool Walks()
    {
        var before = game.Find("Player").Transform.Position;
        game.Devices.Push(pad.LeftStick, -Vector2.UnitX);
        game.Seconds(.3);
        game.Devices.Push(pad.LeftStick, Vector2.Zero);
        game.Frames(2);
        return before != game.Find("Player").Transform.Position;
    }

    void Tap(ButtonControl button)
    {
        game.Devices.Press(button);
        game.Frames(2);
        game.Devices.Release(button);
        game.Frames(4);
    }
}
