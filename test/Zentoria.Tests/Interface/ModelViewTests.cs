using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content.Art;
using Zentoria.Interface.Models;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Tests.Interface;

public sealed class ModelViewTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    sealed record Card(string? Title, Sprite? Image = null, float Opacity = 1, bool DisplayLock = false, bool IsInteractable = true, Action? ClickAction = null)
        : ITitle, IImage, IOpacity, IDisplayLock, IIsInteractable, IClickAction;

    [Fact]
    public void ViewsShowWhatTheModelOffers()
    {
        var container = new ModelContainer();
        var card = stage.Add("Card", "center 200 200", container);
        var title = card.AddRect("Title").AddComponent<Text>();
        title.Object.AddComponent(new TitleTextView().With("disableIfEmpty", true));
        var email = card.AddRect("Email").AddComponent(new Text { Value = "authored" });
        email.Object.AddComponent<EmailTextView>();
        var image = card.AddRect("Image").AddComponent<Image>();
        image.Object.AddComponent<ImageView>();
        var group = card.AddRect("Group").AddComponent(new CanvasGroup { Alpha = .3f });
        group.Object.AddComponent<OpacityView>();
        var color = card.AddRect("Color").AddComponent(new Image { Color = SKColors.Red });
        color.Object.AddComponent<BackgroundColorView>();
        var (locked, open) = (card.AddRect("Locked"), card.AddRect("Open"));
        card.AddComponent(new LockRelatedSwitcherView().With("displayAtTrueObject", locked).With("displayAtFalseObject", open));
        var clicks = 0;
        var button = card.AddRect("Button").AddComponent<Image>().Object;
        button.AddComponent<Button>();
        button.AddComponent<ClickActionButton>();
        button.AddComponent<IsInteractableView>();
        stage.Frames();

        Assert.Equal((false, "", false, 1f, SKColors.White), (title.Object.Active, email.Value, image.Enabled, group.Alpha, color.Color));
        Assert.Equal((false, true, false), (locked.Active, open.Active, button.Get<Button>()!.Interactable));

        container.SetValue(new Card("Mika", new Sprite("ui/icons/star"), .5f, true, ClickAction: () => clicks++));
        Assert.Equal((true, "Mika", true, .5f), (title.Object.Active, title.Value, image.Enabled, group.Alpha));
        Assert.Equal((true, false), (locked.Active, open.Active));
        stage.Click(button);
        Assert.Equal(1, clicks);

        container.SetValue(new Card(null, IsInteractable: false, ClickAction: () => clicks++));
        Assert.Equal((false, false), (title.Object.Active, image.Enabled));
        stage.Click(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AViewWithoutContainerIsEmpty()
    {
        var text = new Text { Value = "authored" };
        stage.Add("Alone", "center", text, new TitleTextView());
        stage.Frames();
        Assert.Equal("", text.Value);
    }
}
