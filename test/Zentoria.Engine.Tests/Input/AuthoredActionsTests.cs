using System.Numerics;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Input;

public sealed class AuthoredActionsTests : IDisposable
{
    readonly App app = new();
    readonly TestDevices devices;
    readonly ContentLibrary library = new(ContentFolder.Find());

    public AuthoredActionsTests()
    {
        app.AddTestServices();
        app.Services.Add(library);
        devices = new TestDevices(InputSystem.Instance);
    }

    public void Dispose() => app.Dispose();

    InputActionReference Reference(string name) => library.Get<InputActionReference>($"input/actions/{name}");

    [Theory]
    [InlineData("move", "Keyboard&Mouse", "up", "<Keyboard>/w")]
    [InlineData("move", "Gamepad", "up", "<Gamepad>/dpad/up")]
    [InlineData("interact", "Gamepad", "", "<Gamepad>/buttonSouth")]
    [InlineData("click", "Keyboard&Mouse", "", "<Mouse>/leftButton")]
    public void TheGamesOwnActionsLoadWithTheirBindings(string name, string group, string part, string path)
    {
        var binding = Reference(name).Action!.Bindings.First(x => x.BelongsTo(group) && x.Name == part);
        Assert.Equal(path, binding.EffectivePath);
        Assert.Empty(library.Problems);
    }

    [Fact]
    public void AStickMovesTheVirtualMouseAndItsClickCountsAsOne()
    {
        var pad = devices.Connect(new Gamepad());
        var mouse = new VirtualMouse { CursorSpeed = 100 };
        Set(mouse, "_moveAction", Reference("virtual-mouse-move"));
        Set(mouse, "_leftButtonAction", Reference("virtual-mouse-click"));
        var place = new SceneObject("Virtual mouse");
        place.AddComponent(mouse);
        app.Scenes.Active.Add(place);
        mouse.Device!.MoveTo(new Vector2(50, 50));

        devices.Push(pad.RightStick, Vector2.UnitX);
        app.RunFrame(0.1);
        app.RunFrame(0.1);
        Assert.Equal((new Vector2(60, 50), new Vector2(60, 50)), (mouse.Device.Position.Value, InputSystem.Instance.Pointer.Position));
        devices.Push(pad.RightStick, -Vector2.UnitX);
        for (var i = 0; i < 10; i++) app.RunFrame(0.1);
        Assert.Equal(new Vector2(0, 50), mouse.Device.Position.Value);

        devices.Press(pad.RightTrigger);
        app.RunFrame(0.1);
        Assert.True(mouse.Device.LeftButton.WasPressedThisFrame && InputSystem.Instance.Pointer.WasPressedThisFrame);
        Assert.Equal((mouse.Device, devices.Mouse), (InputSystem.Instance.Pointer.Device, InputSystem.Instance.Mouse));

        mouse.Enabled = false;
        Assert.DoesNotContain(mouse.Device, InputSystem.Instance.Devices);
    }

    [Fact]
    public void InHardwareModeTheSystemsPointerFollowsAndTheRealMouseRests()
    {
        var pad = devices.Connect(new Gamepad());
        var mouse = new VirtualMouse { CursorMode = VirtualCursorMode.HardwareCursorIfAvailable, CursorSpeed = 100 };
        Set(mouse, "_moveAction", Reference("virtual-mouse-move"));
        devices.MoveTo(new Vector2(30, 40));
        app.RunFrame(0.1);
        var place = new SceneObject("Virtual mouse");
        place.AddComponent(mouse);
        app.Scenes.Active.Add(place);
        Assert.False(devices.Mouse.Enabled);

        devices.Push(pad.RightStick, Vector2.UnitY);
        app.RunFrame(0.1);
        Assert.Equal(new Vector2(30, 50), ((OffscreenCursor)app.Services.Get<ISystemCursor>()).Position);
        mouse.Enabled = false;
        Assert.True(devices.Mouse.Enabled);
    }

    /// <summary>As content does.</summary>
    static void Set(Component component, string field, object value) =>
        component.GetType().GetField(field, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(component, value);
}
