/*
 * Opens the options screen at two window sizes, clicks through its four tabs and saves a picture
 * of each, then makes sure that the content reported no problems.
 */
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Interface;

public sealed class ScreenTests
{
    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        stage.Show("managers/texts");
        stage.Add("Factory", "fill", new ScreenFactory().With("stack", stage.Content.Get<UIScreenStack>("screens/stack"))
            .With("screenTemplates", new[] { stage.Content.Get<Template>("views/options") }));
        stage.Frames();
        stage.Content.Get<UIScreen>("screens/options").Open();
        // Gives the screen time to be made and to appear before the first tab is clicked.
        stage.Frames(40);
        foreach (var page in new[] { "Text", "Display", "Accessibility", "Language" })
        {
            // The tab's object is named after the page, so Text is found as TextTab and its
            // picture is saved as options-text.
            stage.Click(stage.Canvas.FindBelow(page + "Tab"));
            stage.Seconds(.3);
            stage.Save("options-" + page.ToLowerInvariant());
        }
        // Checked last, so that problems from every page opened above are included.
        Assert.Empty(stage.Content.Problems);
    }
}
