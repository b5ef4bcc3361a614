using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Toasts;
using Zentoria.Tests.World;

namespace Zentoria.Tests.Interface;

public sealed class ToastTests
{
    [Fact]
    public void ToastsWaitTheirTurnAndTheOldestOfTooManyIsDropped()
    {
        using var stage = new Stage();
        var manager = MicroMessageManager.Instance!;
        var blueprint = stage.Content.Get<MicroMessageBlueprint>("toasts/simple");
        for (var i = 1; i <= 7; i++) manager.Create(blueprint).SetText(i.ToString()).SetTextColor(SKColors.Black).SetFontSizeMultiplier(1.5f).Show(.5f);

        var shown = new List<string>();
        for (var i = 0; i < 100; i++)
        {
            stage.Seconds(.1);
            if (manager.Object.Children.Single() is not { Active: true } toast) continue;
            var words = toast.FindBelow("Words").Get<Text>()!;
            Assert.Equal(40, words.FontSize);
            if (words.Value != shown.LastOrDefault()) shown.Add(words.Value);
            if (words.Value == "6") manager.ClearQueue();
        }
        Assert.Equal(["1", "3", "4", "5", "6"], shown);
    }

    /// <summary>One picture follows another within a moment, and no toast comes between them.</summary>
    [Fact]
    public void ToastsWaitUntilTheLastPictureIsGone()
    {
        using var stage = new Stage();
        var manager = MicroMessageManager.Instance!;
        manager.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple")).SetText("New").SetTextColor(SKColors.Black).Show(2);
        stage.Seconds(.5);
        Assert.True(IsShown());
        var first = stage.Add("First picture", "fill", new MicroMessageHolder());
        stage.Seconds(1);
        Assert.False(IsShown());
        first.Destroy();
        stage.Seconds(1);
        var second = stage.Add("Second picture", "fill", new MicroMessageHolder());
        stage.Seconds(6);
        Assert.False(IsShown());
        second.Destroy();
        stage.Seconds(4);
        Assert.True(IsShown());

        bool IsShown() => manager.Object.Children.Single().FindBelow("Slip").ActiveInHierarchy;
    }

    /// <summary>A scene and the way to the next place may bring more news than a moment in the world.</summary>
    [Fact]
    public void WhatASceneBroughtIsAllToldAfterIt()
    {
        using var stage = new Stage();
        var manager = MicroMessageManager.Instance!;
        var displayer = manager.GetDisplayer();
        string[] news = ["In your bag", "Done", "Achievement", "New task", "Stamp", "New place", "Clothes"];
        Tell(news[0]);
        displayer.Hold();
        foreach (var text in news[1..]) Tell(text);
        displayer.Release(0);

        var shown = new List<string>();
        for (var i = 0; i < 300; i++)
        {
            stage.Seconds(.1);
            if (manager.Object.Children.Single() is { Active: true } toast && toast.FindBelow("Words").Get<Text>()!.Value is var words
                && words != shown.LastOrDefault()) shown.Add(words);
        }
        Assert.Equal(news, shown);

        void Tell(string text) =>
            manager.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple")).SetText(text).SetTextColor(SKColors.Black).Show(1.5f);
    }

    /// <summary>Two short looks are enough, or the arrival somewhere would be told minutes later once more.</summary>
    [Fact]
    public void WhatWasReadBetweenScenesDoesNotComeBack()
    {
        using var stage = new Stage();
        var manager = MicroMessageManager.Instance!;
        var displayer = manager.GetDisplayer();
        manager.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple")).SetText("New place").SetTextColor(SKColors.Black).Show(2);
        for (var scene = 0; scene < 2; scene++)
        {
            Assert.True(manager.Object.Children.Single().Active);
            stage.Seconds(1);
            displayer.Hold();
            displayer.Release(1);
            stage.Seconds(1.1);
        }
        Assert.False(manager.Object.Children.Single().Active);
    }

    /// <summary>The first task was seen and heard over the title that fades away.</summary>
    [Fact]
    public void ANewJourneyTellsNothingBeforeItIsThere()
    {
        using var game = new TestGame(ZentoriaGame.FirstScene);
        game.Click("First");
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        Assert.False(game.IsShown);
        for (var i = 0; i < 60; i++)
        {
            Assert.False(game.App.Scenes.FindComponent<MicroMessageDisplayView>()?.IsShown() == true);
            game.Frames();
        }
        Assert.DoesNotContain(game.Sounds.Entries, static x => x.Clip.Address.StartsWith("jingles/", StringComparison.Ordinal));
    }

    /// <summary>The place where the last one was taken away is empty until then.</summary>
    [Fact]
    public void AToastComesInAlsoAfterOneThatWasCutShort()
    {
        using var stage = new Stage();
        var manager = MicroMessageManager.Instance!;
        foreach (var text in new[] { "Cut short", "Next" })
            manager.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple")).SetText(text).SetTextColor(SKColors.Black).Show(2);
        stage.Seconds(2);
        manager.GetDisplayer().Hold();
        manager.GetDisplayer().Release(.1f);
        var content = manager.Object.Children.Single().FindBelow("Content");
        while (!content.ActiveInHierarchy) stage.Frames(1);
        Assert.InRange(content.Get<CanvasGroup>()!.Alpha, 0, .5f);
    }

    /// <summary>Its title stands where a toast would.</summary>
    [Fact]
    public void WhatALessonBroughtIsReadBeforeTheNews()
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.SeeSceneOut();
        game.Seconds(5);
        var end = Asset<UIScreen>("screens/lessonEnd");
        end.Open();
        game.Seconds(1);
        MicroMessageManager.Instance!.Create(Asset<MicroMessageBlueprint>("toasts/simple")).SetText("Achievement").SetTextColor(SKColors.Black).Show(2);
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Slip"));
        end.Close();
        game.Until(() => game.FindOrNone("Slip/Words")?.Get<Text>()!.Value == "Achievement", 10);
    }

    [Theory]
    [InlineData(400, false)]
    [InlineData(860, true)]
    public void ALongTaskIsReadAboveTheToast(int width, bool isAbove)
    {
        using var stage = new Stage();
        var task = stage.Add("Task", $"top-left {width} 64 40 40", new MicroMessageNeighbour()).Rect();
        var manager = MicroMessageManager.Instance!;
        manager.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple")).SetText("New form").SetTextColor(SKColors.Black).Show(2);
        stage.Seconds(1);
        var slip = manager.Object.Children.Single().FindBelow("Slip").Rect();
        Assert.Equal(isAbove, slip.ToScreen(slip.Rect.Max).Y < task.ToScreen(task.Rect.Min).Y);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        MicroMessageManager.Instance!.Create(stage.Content.Get<MicroMessageBlueprint>("toasts/simple"))
            .SetText("You mastered <b>water</b>").SetTextColor(new SKColor(0xFF2B2A33)).SetImage(new Sprite("ui/icons/status_mastered")).Show(2);
        stage.Frames(40);
        stage.Save("toast");
    }
}
