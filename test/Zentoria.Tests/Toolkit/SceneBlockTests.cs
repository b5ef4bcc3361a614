using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Toolkit;

public sealed class Bulb : Component;

/// <summary>Small blocks as somebody writes them into a scene.</summary>
public sealed class SceneBlockTests : IDisposable
{
    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A shines at first, B does not; which of them does a second after the action?</summary>
    [Theory]
    [InlineData("<ObjectDisabler object='#A' />", "")]
    [InlineData("<ObjectDisabler object='#A' delayFrame='true' />", "")]
    [InlineData("<ObjectsEnabler objects='#A #B' />", "AB")]
    [InlineData("<ObjectsEnabler objects='#B' delaySeconds='.5' />", "AB")]
    [InlineData("<ObjectsEnabler objects='#B' delaySeconds='1.5' />", "A")]
    [InlineData("<ObjectSwitcher before='#A' after='#B' />", "B")]
    [InlineData("<ComponentDisabler component='#A' />", "")]
    [InlineData("<ComponentDisabler component='#A' /><ComponentEnabler component='#A' />", "A")]
    [InlineData("<TriggerTriggerable triggerable='#Far' />", "AB")]
    [InlineData("<TriggerTriggerables triggerables='#Far #A' />", "AB")]
    public void AnActionChangesWhatShines(string actions, string expected)
    {
        var room = game.Add("room", $"""
            {actions}
            <Object name="A"><Bulb /></Object><Object name="B" active="false"><Bulb /></Object><Object name="Far"><ObjectsEnabler objects="#B" /></Object>
            """);
        Assert.Equal("A", Shining(room));
        foreach (var action in room.GetAll<ITriggerable>())
        {
            Assert.False(action.HasNoEffect());
            action.Trigger(null);
        }
        game.Seconds(1);
        Assert.Equal(expected, Shining(room));
    }

    [Theory]
    [InlineData("<ObjectDisplayerBasedOnBoolVariable variable='values/on' content='#A' />", "B", "AB")]
    [InlineData("<ObjectDisplayerBasedOnBoolVariable variable='values/on' content='#A' hideIfTrue='true' />", "AB", "B")]
    [InlineData("<ObjectEnablerRelatedToBoolReactiveData object='#A' />", "B", "AB")]
    [InlineData("<LeftHandedModeObjectSwitcher rightHanded='#A' leftHanded='#B' />", "A", "B")]
    public void AValueDecidesWhatShines(string block, string whileOff, string whileOn)
    {
        game.WriteAssets("values", """<BoolReactiveVariable name="on" />""");
        var room = game.Add("room", $"""<ReactiveBoolDataContainer />{block}<Object name="A"><Bulb /></Object><Object name="B"><Bulb /></Object>""");
        foreach (var (isOn, expected) in new[] { (false, whileOff), (true, whileOn), (false, whileOff) })
        {
            game.Content.Get<BoolReactiveVariable>("values/on").SetValue(isOn);
            room.Get<ReactiveBoolDataContainer>()!.SetValue(isOn);
            AccessibilityOptions.Instance.LeftHandedMode.SetValue(isOn);
            game.Frames(2);
            Assert.Equal(expected, Shining(room));
        }
    }

    /// <summary>The build that players have on a desk.</summary>
    [Theory]
    [InlineData("BetaOnlyObject", false)]
    [InlineData("NonBetaOnlyDisplayer", true)]
    [InlineData("EditorOnlyObject", false)]
    [InlineData("OnlyInProductionObject", true)]
    [InlineData("DestroyIfSteam", true)]
    [InlineData("SteamOnlyObject", false)]
    [InlineData("HideObjectInIOSProduction", true)]
    [InlineData("IOSOnlyObject", false)]
    [InlineData("MobileOnlyObject allowAlsoOnWebGL='true'", false)]
    [InlineData("NotMobileObject", true)]
    [InlineData("StandaloneOnlyObject", true)]
    [InlineData("StandaloneAndNotSteamDeckObject", true)]
    [InlineData("ObjectDisplayerBasedOnPlatform platformsConcerned='Windows Mac Linux'", true)]
    [InlineData("ObjectDisplayerBasedOnPlatform platformsConcerned='Android IOS'", false)]
    [InlineData("ObjectHiderBasedOnPlatform platformsConcerned='Windows Mac Linux'", false)]
    [InlineData("ObjectHiderBasedOnPlatform platformsConcerned='Android IOS'", true)]
    public void SomeThingsAreOnlyForOtherBuilds(string block, bool stays)
    {
        var room = game.Add("room", $"""<Object name="A"><{block} /><Bulb /></Object>""");
        game.Frames(2);
        Assert.Equal(stays ? "A" : "", Shining(room));
    }

    [Theory]
    [InlineData("<PreprendStringTextFormatter name='x' before='→ ' />", "→ #WHO")]
    [InlineData("<StyleTextFormatter name='x' style='Meaning' />", "<style=Meaning>#WHO</style>")]
    [InlineData("<StringArrayAppendFormatter name='x' data='texts/names' />", "#WHO<page>Mika, Haru")]
    [InlineData("<StringArrayAppendFormatter name='x' data='texts/names' sort='true' />", "#WHO<page>Haru, Mika")]
    [InlineData("<VariableAndGameTextFormatterLibrary name='x' value='texts/who' />", "Mika")]
    public void ATextIsChangedOnItsWay(string formatter, string expected)
    {
        game.WriteAssets("texts", $"""
            <StringArrayDataHolder name="names" value="Mika Haru" /><GameTextVariableReplacer name="who" variable="WHO" correspondingText="=Mika" />
            {formatter}
            """);
        var made = game.Content.Get<TextFormatter>("texts/x");
        Assert.Empty(game.Content.Problems);
        Assert.Equal(expected, made.ProcessString("#WHO"));
    }

    [Fact]
    public void ThingsGoBackWhereTheyStood()
    {
        var room = game.Add("room", """
            <ObjectPositionReseter object="#A" /><ObjectsPositionReseter objects="#B #C" />
            <Object name="A" at="1,1" /><Object name="B" at="2,2" /><Object name="C" at="3,3" />
            """);
        var places = Array.ConvertAll([.. room.Children], static x => x.Transform.Position);
        foreach (var thing in room.Children) thing.Transform.Position += new System.Numerics.Vector3(5, 0, 0);
        foreach (var action in room.GetAll<ITriggerable>()) action.Trigger(null);
        Assert.Equal(places, room.Children.Select(static x => x.Transform.Position));
    }

    [Fact]
    public void EachStoreHasItsPage()
    {
        game.WriteAssets("stores", """
            <GameAppData name="game" bundleId="jp.game" steamId="42" /><GameAppData name="unknown" />
            <GameIconData name="icons" legacyAndroidIcons="title/icon ui/badge" standaloneIcons="title/icon" />
            """);
        var opened = new RecordingUrlOpener();
        game.App.Services.Add<IUrlOpener>(opened);
        foreach (var (store, hasNone) in new[] { ("game", false), ("unknown", true) })
        {
            var openers = game.Add(store, $"""
                <GameStorePageOpenerAccordingToCurrentPlatform gameApp="stores/{store}" /><SteamPageOpener appData="stores/{store}" />
                """);
            foreach (var opener in openers.GetAll<ITriggerable>())
            {
                Assert.Equal(hasNone, opener.HasNoEffect());
                if (!hasNone) opener.Trigger(null);
            }
        }
        Assert.Equal(["jp.game", "42"], opened.Opened.Select(static x => x.Split('=', '/')[^1]));

        var icons = game.Content.Get<GameIconData>("stores/icons");
        Assert.Equal([2, 2, 1, 0], new[]
        {
            icons.GetLegacyAndroidIcons(), icons.GetRoundAndroidIcons(), icons.GetStandaloneIcons(), icons.GetiOSSettingsIcons(),
        }.Select(static x => x.Length));
    }

    static string Shining(SceneObject room) => string.Concat(room
        .GetAllInChildren<Bulb>(includeInactive: true).Where(static x => x.IsActiveAndEnabled).Select(static x => x.Object.Name));
}
