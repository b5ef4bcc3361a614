using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Reactive;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Tests.Interface;

public sealed class ToggleTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AToggleAndItsOptionFollowEachOther()
    {
        var option = AccessibilityOptions.Instance.PauseOnUnFocus;
        var binding = new PauseOnUnfocusOptionToggle();
        var toggle = stage.Add("Toggle", "center", new Image(), new Toggle(), binding).Get<Toggle>()!;
        Assert.True(toggle.IsOn);
        Assert.False(BoolOption.Exists(option.Key));
        stage.Click(toggle.Object);
        Assert.False(option.Value);
        option.SetValue(true);
        Assert.True(toggle.IsOn);
        binding.TriggerAction();
        Assert.False(option.Value || toggle.IsOn);
    }

    /// <summary>Also when they have left before its first frame, as it takes a while to load.</summary>
    [Theory]
    [InlineData(true, 0), InlineData(false, 1)]
    public void TheGameWaitsForThoseWhoLookAwayIfTheyLike(bool waits, float pace)
    {
        AccessibilityOptions.Instance.PauseOnUnFocus.SetValue(waits);
        stage.Add("Pauser", "center", new GamePauserOnUnfocus());
        stage.Screen.Focus(false);
        Assert.Equal(pace, stage.App.Time.TimeScale);
        stage.Screen.Focus(true);
        Assert.Equal(1, stage.App.Time.TimeScale);
    }

    /// <summary>The pointer is still there when something was just switched on or off.</summary>
    [Theory]
    [InlineData("answer"), InlineData("card"), InlineData("checkbox"), InlineData("chip"), InlineData("row"), InlineData("segment"), InlineData("tab_cloth")]
    [InlineData("toggle")]
    public void OneSeesUnderThePointerWhetherAToggleIsOn(string skin)
    {
        var toggle = stage.Add("Toggle", "center", new Image(), new Toggle(), new ControlSkin().With("skin", skin)).Get<Toggle>()!;
        stage.Frames();
        stage.Devices.MoveTo(toggle.Rect.WorldCenter);
        stage.Frames(2);
        var off = Drawing();
        toggle.IsOn = !toggle.IsOn;
        stage.Frames(2);
        Assert.NotEqual(off, Drawing());

        string Drawing() => File.ReadAllText(ArtLibrary.Instance.PathOf($"ui/panels/{toggle.Get<Image>()!.Skin}.svg"));
    }

    [Fact]
    public void AToggleMayShowTheOpposite()
    {
        var data = new ReactiveBoolDataContainer();
        var toggle = stage.Add("Toggle", "center", data, new Image(), new Toggle(), new ToggleRelatedToBoolReactiveData()).Get<Toggle>()!;
        Assert.True(toggle.IsOn);
        stage.Click(toggle.Object);
        Assert.True(data.Value);
        Assert.False(toggle.IsOn);
        data.SetValue(false);
        Assert.True(toggle.IsOn);
    }

    [Fact]
    public void ASpeakerTellsWhetherItsSoundIsOn()
    {
        var (speaker, ground) = (new Image(), new GameColorApplier());
        stage.Add("Speaker", "center", speaker);
        stage.Add("Ground", "center", new Image(), ground);
        var toggle = stage.Add("Toggle", "center", new Image(), new Toggle(), new MusicToggle()
            .With("speakerImage", speaker).With("muteSprite", new Sprite("off")).With("notMuteSprite", new Sprite("on")).With("backgroundColorApplier", ground)
            .With("muteColor", new GameColor().With("color", SKColors.Gray)).With("notMuteColor", new GameColor().With("color", SKColors.Green)));
        stage.Frames();
        Assert.Equal(("on", SKColors.Green), (speaker.Sprite!.Path, ground.Get<Image>()!.Color));
        stage.Click(toggle);
        Assert.True(AudioOptions.Instance.Mute.Value);
        Assert.Equal(("off", SKColors.Gray), (speaker.Sprite!.Path, ground.Get<Image>()!.Color));
    }

    sealed class MusicToggle : MuteSoundBaseToggle
    {
        protected override ReadOnlyValue<bool> EnableProperty => AudioOptions.Instance.Mute.Property.Map(static x => !x);

        protected override void EnableSound(bool isEnable) => AudioOptions.Instance.Mute.SetValue(!isEnable);
    }

    [Theory]
    [InlineData(1, 0), InlineData(.5f, .35f), InlineData(1.5f, 0), InlineData(-1, .7f)]
    public void TheSliderSetsTheBrightnessAndItsSheetDarkensTheScreen(float brightness, float opacity)
    {
        var slider = stage.Add("Slider", "center 200 40", new PressArea(), new Slider { Min = -2, Max = 2 }, new BrightnessOptionSlider()).Get<Slider>()!;
        var sheet = stage.Add("Sheet", "fill", new CanvasGroup(), new BrightnessCanvasView()).Get<CanvasGroup>()!;
        stage.Frames();
        Assert.Equal(1, slider.Value);
        slider.Value = brightness;
        Assert.Equal(brightness, DisplayOptions.Instance.Brightness.Value);
        Assert.Equal(opacity, sheet.Alpha, .001f);
    }
}
