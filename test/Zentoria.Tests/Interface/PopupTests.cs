using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Interface;

public sealed class PopupTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    PopupBuilder Create(string blueprint = "confirmation") => PopupManager.Instance!.Create(stage.Content.Get<PopupBlueprint>("popups/" + blueprint));

    [Theory]
    [InlineData("Confirm", "confirm", false), InlineData("Cancel", "cancel", false), InlineData("Footer", "footer", false)]
    [InlineData("Shade", "", false), InlineData("Paper", "", true)]
    public void EachButtonDoesItsPartAndCloses(string pressed, string expected, bool staysOpen)
    {
        var said = "";
        var popup = Create().SetHasFooterButton(true)
            .SetConfirmAction(() => said += "confirm").SetCancelAction(() => said += "cancel").SetFooterAction(() => said += "footer").Show();
        stage.Seconds(.5);
        Press(popup, pressed);
        Assert.Equal(expected, said);
        Assert.Equal(staysOpen, IsOpen(popup));
    }

    /// <summary>Two thumbs said yes and no at once, and both were done.</summary>
    [Fact]
    public void OnlyTheFirstAnswerCounts()
    {
        var said = "";
        var popup = Create().SetConfirmAction(() => said += "confirm").SetCancelAction(() => said += "cancel").Show();
        stage.Seconds(.5);
        Press(popup, "Cancel");
        Press(popup, "Confirm");
        Assert.Equal("cancel", said);
    }

    [Fact]
    public void APopupShownByItsOwnButtonStays()
    {
        var retried = false;
        SceneObject popup = null!;
        Show("first try");
        stage.Seconds(.5);
        Press(popup, "Confirm");
        Assert.True(retried);
        Assert.True(IsOpen(popup));
        stage.Frames(2);
        Assert.Equal("second try", popup.FindBelow("Description").Get<Text>()!.Value);
        Press(popup, "Cancel");
        Assert.False(IsOpen(popup));

        void Show(string text) => popup = Create("error").SetDescription(text).SetConfirmAction(() =>
        {
            retried = true;
            Show("second try");
        }).Show();
    }

    [Fact]
    public void OnePopupOfAKindShowsTheLastModel()
    {
        var builder = Create().SetDescription("first").SetHasCancelButton(false);
        var first = builder.Model;
        var popup = builder.Show();
        Assert.Same(popup, builder.SetDescription("second").SetClosePopupOnConfirmation(false).Show());
        Assert.Equal("first", first.Description);
        Assert.Single(stage.Content.Get<UIScreenStack>("screens/stack").Stack);
        stage.Seconds(.5);
        Assert.Equal("second", popup.FindBelow("Description").Get<Text>()!.Value);
        Assert.False(popup.FindBelow("Cancel").Active);
        Press(popup, "Confirm");
        Assert.True(IsOpen(popup));
    }

    [Theory]
    [InlineData(false, false, "Cancel"), InlineData(true, false, "Cancel Confirm"), InlineData(true, true, "Cancel Confirm Footer")]
    public void AnErrorOffersWhatCanBeDone(bool canRetry, bool canWrite, string buttons)
    {
        stage.Canvas.AddComponent(new ErrorPopupDisplayer().With("popupBlueprint", stage.Content.Get<PopupBlueprint>("popups/error"))
            .With("supportEmail", new StringDataHolder().With("value", "help@example.org")).With("emailBodyText", GameText.FromText("Hello")));
        stage.Frames();
        ErrorManager.Instance.NotifyError(new BasicError(10, "Lost & found", canWrite, canRetry ? static () => { } : null, false));
        stage.Seconds(.5);
        var popup = PopupManager.Instance!.Object.Children.Single();
        Assert.Equal(buttons, string.Join(' ', new[] { "Cancel", "Confirm", "Footer" }.Where(x => popup.FindBelow(x).ActiveInHierarchy)));
        if (!canWrite) return;

        Press(popup, "Footer");
        var opened = Assert.Single(((RecordingUrlOpener)stage.App.Services.Get<IUrlOpener>()).Opened);
        Assert.StartsWith("mailto:help@example.org?subject=Zentoria%20Error%20Report&body=Hello%0A%0A%0A%0A%0A%0A---", opened);
        Assert.EndsWith("Error%20Code%3A%2010%0AError%20Message%3A%20Lost%20%26%20found%0A" + new string('-', 32) + "%0A", opened);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        stage.Show("managers/texts");
        stage.Show("views/options");
        stage.Content.Get<UIScreen>("screens/options").Open();
        stage.Seconds(.5);
        Show("confirmation").SetTitle("A present for Hana?").SetDescription("She loves sweets from <style=Town>Kyoto</style>.")
            .SetImage(new Sprite("ui/icons/gift")).SetCancelButtonText("Not now").SetConfirmationButtonText("Give it").Show();
        stage.Seconds(.6);
        stage.Save("popup");
        Show("error").SetImage(new Sprite("ui/icons/warning"))
            .SetDescription("The disk is full. The game cannot save until there is room again. Something small will do, such as a film about penguins.")
            .SetCancelButtonText("All right").SetConfirmationButtonText("Try again").SetHasFooterButton(true).SetFooterButtonText("Write to us").Show();
        stage.Seconds(.6);
        stage.Save("popup-error");

        PopupBuilder Show(string kind) => PopupManager.Instance!.Create(stage.Content.Get<PopupBlueprint>("popups/" + kind));
    }

    static bool IsOpen(SceneObject popup) => popup.Get<UIScreenDisplayer>()!.Screen.IsInStack.Value;

    /// <summary>The background is pressed where nothing lies over it.</summary>
    void Press(SceneObject popup, string name)
    {
        if (name == "Shade") stage.Click(new Vector2(20));
        else if (name == "Paper") stage.Click(popup.FindBelow("Title"));
        else stage.Click(popup.FindBelow(name));
    }
}
