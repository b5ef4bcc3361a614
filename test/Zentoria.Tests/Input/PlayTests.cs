using R3;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Input;

/// <summary>Everything on a screen can be used with each kind of device alone.</summary>
public sealed class PlayTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void EveryControlOfTheThemeWorks(Way way)
    {
        game.Show("ui/kit");
        var hands = new Hands(game, way);
        var clicks = 0;
        game.Play.Get<Button>("Yes").Clicked.Subscribe(_ => clicks++);
        hands.Use("Yes");
        Assert.Equal(1, clicks);

        hands.Use("Off");
        hands.Use("Uncheck");
        hands.Use("Radio2");
        Assert.All(["Off", "Uncheck", "Radio2"], x => Assert.True(game.Play.Get<Toggle>(x).IsOn));

        hands.PushRight("Slider");
        game.Play.Screenshot($"slider-{way}");
        Assert.Equal(1, game.Play.Get<Slider>("Slider").Value);

        var speed = game.Play.Get<DropDown>("Speed");
        hands.Use("Speed");
        Assert.True(speed.IsExpanded);
        game.Play.Screenshot($"list-{way}");
        speed.Object.GetAllInChildren<DropDownRow>()[2].Object.Name = "Third";
        hands.Use("Third");
        Assert.Equal((2, false), (speed.Value, speed.IsExpanded));

        hands.Use("Name");
        Assert.True(game.Play.Get<InputField>("Name").IsFocused);
        game.Play.Screenshot($"field-{way}");
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void OptionsAreSet(Way way)
    {
        game.Show("views/options");
        Asset<UIScreen>("screens/options").Open();
        game.Play.Seconds(.5);
        var hands = new Hands(game, way);
        hands.Use("AccessibilityTab");
        hands.Use("Battery/Toggle");
        game.Play.Screenshot($"options-{way}");
        Assert.True(BatteryOptions.Instance.LowBatteryWarning.Value);
        hands.Use("Back");
        game.Play.Seconds(.5);
        Assert.False(Asset<UIScreen>("screens/options").IsInStack.Value);
    }
}
