using System.Globalization;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Toasts;
using Zentoria.Interface.Toggles;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Game;

/// <summary>What the player sets is what the game then does.</summary>
public sealed class OptionPlayTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe", 2560, 1080);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("key")]
    [InlineData("click")]
    [InlineData("gamepad")]
    [InlineData("gamepad by its cable")]
    public void TheGameWaitsForAGamepadThatIsLostWhileItIsUsed(string sign)
    {
        var pad = game.Devices.Connect(new XboxGamepad());
        InputSystem.Instance.Disconnect(pad);
        game.Frames(5);
        Assert.Equal(1, game.App.Time.TimeScale);

        // Twice: the second loss has to be noticed like the first.
        for (var i = 0; i < 2; i++)
        {
            InputSystem.Instance.Reconnect(pad);
            game.Devices.Tap(pad.ButtonEast);
            game.Frames(30);
            InputSystem.Instance.Disconnect(pad);
            game.Frames(5);
            Assert.Equal(0, game.App.Time.TimeScale);
            Assert.NotNull(game.FindOrNone("Waiting"));
            if (sign == "key") game.Tap(Key.Space);
            else if (sign == "click") game.Click("Waiting");
            else if (sign == "gamepad") InputSystem.Instance.Reconnect(pad);
            else pad = game.Devices.Connect(new XboxGamepad());
            game.Frames(5);
            Assert.Equal(1, game.App.Time.TimeScale);
            Assert.Null(game.FindOrNone("Waiting"));
            if (sign.StartsWith("gamepad", StringComparison.Ordinal)) InputSystem.Instance.Disconnect(pad);
            game.Tap(Key.Space);
        }
    }

    [Theory]
    [InlineData("key")]
    [InlineData("other gamepad")]
    public void WhatEndsTheWaitForAGamepadAnswersNothing(string sign)
    {
        var other = game.Devices.Connect(new XboxGamepad());
        var pad = game.Devices.Connect(new XboxGamepad());
        game.Devices.Tap(pad.ButtonEast);
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        game.Until(() => game.FindOrNone("Ready/Start") is not null);
        game.Seconds(1);
        game.Devices.Tap(pad.ButtonSouth);
        game.Seconds(3);
        var test = BattleManager.Instance!.Get<TestDataContainer>()!;
        Assert.True(test.IsDuringAQuestion.Value);
        InputSystem.Instance.Disconnect(pad);
        game.Frames(5);
        if (sign == "key") game.Tap(Key.Enter);
        else game.Devices.Tap(other.ButtonSouth);
        game.Seconds(1);
        Assert.Equal(1, game.App.Time.TimeScale);
        Assert.True(test.IsDuringAQuestion.Value);
        game.Tap(Key.Enter);
        Assert.False(test.IsDuringAQuestion.Value);
    }

    [Theory]
    [InlineData(.3)]
    [InlineData(.6)]
    [InlineData(4.2)]
    public void TheGameIsSeenToWaitAlsoBetweenTwoPlaces(double seconds)
    {
        var pad = game.Devices.Connect(new XboxGamepad());
        game.Devices.Tap(pad.ButtonEast);
        game.Frames(30);
        SceneLoader.Instance!.LoadScene("ritsurin", LoadingType.LoadingScreen, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        game.Seconds(seconds);
        InputSystem.Instance.Disconnect(pad);
        game.Frames(5);
        Assert.Equal(0, game.App.Time.TimeScale);
        game.Click("Waiting");
        Assert.Equal(1, game.App.Time.TimeScale);
    }

    /// <summary>It stands below the rate that was chosen.</summary>
    [Theory]
    [InlineData(30), InlineData(60), InlineData(90)]
    public void TheRateOfFramesIsToldAsItIs(int rate)
    {
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("DisplayTab");
        Run(1);
        for (var i = 0; i < 8; i++)
        {
            Run(.25);
            Assert.Equal($"{rate}", game.Get<Text>("ShownRate/Now").Value);
        }

        void Run(double seconds)
        {
            for (var i = 0; i < seconds * rate; i++) game.App.RunFrame(1.0 / rate);
        }
    }

    [Fact]
    public void TheRateIsOnlyOfferedWhereTheScreenDoesNotSetIt()
    {
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("DisplayTab");
        Assert.NotNull(game.FindOrNone("FrameRate/Name"));
        game.Click("VSync/Toggle");
        Assert.Null(game.FindOrNone("FrameRate/Name"));
        game.Click("VSync/Toggle");
        game.Click("Rate30");
        Assert.Equal(30, DisplayOptions.Instance.FPS.Value);
    }

    /// <summary>A pointer that nobody changed is no third of one.</summary>
    [Theory]
    [InlineData("ControlsTab", 3)]
    [InlineData("DisplayTab", 2)]
    public void WhatIsAsUsualIsAHundredPerCent(string tab, int count)
    {
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click(tab);
        var shares = game.App.Scenes.FindComponents<SliderShareTextView>().Where(static x => x.Object.ActiveInHierarchy).ToArray();
        Assert.Equal(count, shares.Length);
        Assert.All(shares, static x => Assert.Equal(1.ToString("P0", CultureInfo.CurrentCulture), x.Get<Text>()!.Value));
    }

    [Fact]
    public void CornersComeCloserOnWideScreensAndChangeSidesForLeftHandedPeople()
    {
        Assert.InRange(CornerOfMenu(), 2400, 2560);
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("AccessibilityTab");
        new Hands(game, Way.Mouse).Use("LeftHanded/Toggle");
        DisplayOptions.Instance.SmallUIRatio.SetValue("4:3");
        game.Click("Back");
        game.Seconds(.5);
        Assert.InRange(CornerOfMenu(), 560, 720);
        game.Click("Menu");
        game.Seconds(.5);
        Assert.True(Asset<UIScreen>("screens/menu").IsVisible.Value);
    }

    [Fact]
    public void WhoeverFeelsHurriedSwitchesTheirRedDotsOff()
    {
        Asset<BadgeWithEditableValueData>("badges/focusTest").SetValue(1, forceNotify: false);
        game.Frames(2);
        Assert.NotEqual(0, Asset<BadgeData>("badges/menu").Property.Value);
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("GameTab");
        game.Click("TestDots");
        Assert.False(Asset<BadgeData>("badges/focusTest").Visibility.Value);
        Assert.Equal(0, Asset<BadgeData>("badges/menu").Property.Value);
    }

    [Fact]
    public void TheNumberInTheCornerCountsOnlyWordsThatWait()
    {
        StoryStarts.Instance.Start(["feature", "review"]);
        Asset<BadgeWithEditableValueData>("badges/focusTest").SetValue(1, forceNotify: false);
        game.Frames(2);
        Assert.Equal("", game.Get<Text>("News/Number").Value);
        Assert.Null(game.FindOrNone("Reviews/Number"));
        Asset<BadgeWithEditableValueData>("dictionary/reviews-due").SetValue(4, forceNotify: false);
        game.Seconds(1);
        game.Screenshot("corner-reviews");
        Assert.Equal("4", game.Get<Text>("Reviews/Number").Value);
    }

    [Fact]
    public void KeysAreExplainedInTheLanguageThatWasChosenSince()
    {
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("ControlsTab");
        Assert.Equal("Walk up", game.Get<Text>("WalkUp/Name").Value);
        game.Click("LanguageTab");
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Click("ControlsTab");
        Assert.Equal("Aller en haut", game.Get<Text>("WalkUp/Name").Value);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Gamepad)]
    public void MarkedWordsOfTheHelpExplainThemselves(Way way)
    {
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        var hands = new Hands(game, way);
        hands.Use("HelpTab");
        game.Seconds(.3);
        hands.Use("Explained/Word");
        game.Seconds(.5);
        Assert.Contains("Look for a meaning", game.Get<Text>("Room/Words").Value);
    }

    [Fact]
    public void ALowBatteryIsAnnouncedToWhoWantsThat()
    {
        ((TestSystemInfo)game.App.Services.Get<ISystemInfo>()).BatteryLevel = .05f;
        game.Seconds(11);
        Assert.DoesNotContain(Notices(), static x => x.Contains("battery"));
        BatteryOptions.Instance.LowBatteryWarning.SetValue(true);
        game.Seconds(11);
        Assert.Contains(Notices(), static x => x.Contains("battery"));
    }

    IEnumerable<string> Notices() =>
        game.App.Scenes.FindComponents<Text>().Where(static x => x.IsActiveAndEnabled && x.GetInParents<MicroMessageModelDataContainer>() is not null)
            .Select(static x => x.Value);

    float CornerOfMenu()
    {
        var place = game.Find("Corner/Menu").Rect();
        return place.ToScreen(place.Rect.Center).X;
    }
}
