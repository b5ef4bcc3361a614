using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Tests.Interface;

/// <summary>Buttons of content that does not exist yet.</summary>
public sealed class PressBlockTests : IDisposable
{
    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>The panel is open, the map is closed, the menu is on the screen.</summary>
    [Theory]
    [InlineData("<CloseWidgetButton objectToClose='#Panel' />", "menu")]
    [InlineData("<BoolDataSetterButton value='true' />", "panel menu yes")]
    [InlineData("<CloseScreenButton screen='screens/menu' />", "panel")]
    [InlineData("<OpenMultipleScreensButton screens='screens/map screens/bag' />", "panel menu map bag")]
    [InlineData("<OpenUrlButton url='https://a.jp' />", "panel menu https://a.jp")]
    [InlineData("<OpenUrlBetaDependantButton url='https://a.jp' betaUrl='https://b.jp' />", "panel menu https://a.jp")]
    public void OnePressDoesOneThing(string button, string expected)
    {
        game.WriteAssets("screens", """
            <UIScreenStack name="stack" /><UIScreen name="menu" stack="screens/stack" />
            <UIScreen name="map" stack="screens/stack" /><UIScreen name="bag" stack="screens/stack" />
            """);
        var opened = new RecordingUrlOpener();
        game.App.Services.Add<IUrlOpener>(opened);
        var page = game.Add("page", $"""
            <ReactiveBoolDataContainer /><Object name="Panel" /><Object name="Press" rect="center 90 90"><Button />{button}</Object>
            """);
        game.Content.Get<UIScreen>("screens/menu").Open();
        game.Frames(2);
        page.Children[1].Get<BasicButton>()!.TriggerAction();
        game.Frames(2);

        var seen = new List<string>();
        if (page.Children[0].Active) seen.Add("panel");
        seen.AddRange(new[] { "menu", "map", "bag" }.Where(x => game.Content.Get<UIScreen>("screens/" + x).IsInStack.Value));
        if (page.Get<ReactiveBoolDataContainer>()!.Value) seen.Add("yes");
        seen.AddRange(opened.Opened);
        Assert.Equal(expected, string.Join(' ', seen));
    }
}
