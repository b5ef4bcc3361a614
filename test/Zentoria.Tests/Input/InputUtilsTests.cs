using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;

namespace Zentoria.Tests.Input;

public sealed class InputUtilsTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void FamiliesOfPadsAreToldApart()
    {
        Assert.False(InputUtils.IsGamepadEnabled() || InputUtils.IsXboxGamepadEnabled() || InputUtils.IsPlaystationGamepadEnabled());
        var pad = game.Devices.Connect(new PlayStationGamepad());
        Assert.Equal((true, false, true), (InputUtils.IsGamepadEnabled(), InputUtils.IsXboxGamepadEnabled(), InputUtils.IsPlaystationGamepadEnabled()));
        // Plugged in is not used.
        Assert.False(InputUtils.IsGamepadRecentlyUsed(100));
        game.Tap(pad.ButtonSouth);
        game.Play.Seconds(2);
        Assert.Equal((true, false), (InputUtils.IsGamepadRecentlyUsed(3), InputUtils.IsGamepadRecentlyUsed(1)));
    }

    [Fact]
    public void ThePointerIsTheVirtualMouseOnceTheRealOneIsOff()
    {
        InputUtils.GetVirtualMouse()!.MoveTo(new Vector2(30, 40));
        game.Devices.MoveTo(new Vector2(10, 20));
        game.Play.Frames(1);
        Assert.Equal((true, new Vector2(10, 20)), (InputUtils.HasVirtualMouse(), InputUtils.GetMouseUIPosition(false)));
        InputUtils.EnableNativeMouse(false);
        Assert.Equal((false, new Vector2(30, 40)), (InputUtils.IsNativeMouseEnabled(), InputUtils.GetMouseUIPosition(false)));
    }

    [Theory]
    [InlineData(TouchPhase.Ended, true)]
    [InlineData(TouchPhase.Canceled, false)]
    public void ATouchTakenAwayIsNoRelease(TouchPhase end, bool isUp)
    {
        var screen = game.Devices.Connect(new Touchscreen());
        game.Devices.Touch(screen, 4, TouchPhase.Began, new Vector2(50));
        game.Play.Frames(1);
        Assert.True(InputUtils.IsTouchDown());
        game.Devices.Touch(screen, 4, end, new Vector2(50));
        game.Play.Frames(1);
        Assert.Equal(isUp, InputUtils.IsTouchUp());
    }

    [Fact]
    public void KeysBelongToATextWhileItsFieldHasThem()
    {
        var field = game.Show("ui/input-field");
        Assert.False(InputUtils.IsInputFieldActive());
        game.Play.Click("InputField");
        Assert.True(InputUtils.IsInputFieldActive() && InputUtils.IsPointerOverUIObject());
        InputUtils.UnSelect(field);
        Assert.False(field.Get<InputField>()!.IsFocused);
    }

    [Fact]
    public void WhoeverWritesTheLetterForBackStaysWhereTheyAre()
    {
        var back = Asset<InputActionReference>("input/actions/back").Action!;
        back.OverridePath(0, "<Keyboard>/x");
        back.Enable();
        var field = game.Show("ui/input-field");
        game.Play.Click("InputField");
        Assert.False(IsBackPressed());
        InputUtils.UnSelect(field);
        Assert.True(IsBackPressed());

        bool IsBackPressed()
        {
            game.Devices.Press(Key.X);
            game.Play.Frames(1);
            var isPressed = InputUtils.IsBackActionPressed(back);
            game.Devices.Release(Key.X);
            game.Play.Frames(6);
            return isPressed;
        }
    }

    [Fact]
    public void SomethingCanBePutUnderThePointer()
    {
        var place = game.Canvas.AddRect("Follower", "bottom-left 10 10").Rect();
        game.Play.Resize(960, 540);
        game.Devices.MoveTo(new Vector2(480, 135));
        game.Play.Frames(1);
        place.SetAtMousePosition(game.Canvas.Rect());
        Assert.Equal(new Vector2(960, 270), place.AnchoredPosition);
    }
}
