using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Interface;

public sealed class TooltipTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    TooltipBuilder Create(string kind = "text") => TooltipManager.Instance!.Create(stage.Content.Get<TooltipBlueprint>("tooltips/" + kind));

    /// <summary>On a word's tooltip there are kanji to touch. The hint of a question covers an answer.</summary>
    [Theory]
    [InlineData("word", true)]
    [InlineData("text", false)]
    public void OnlyAClickBesideClosesWhatCanBeTouched(string kind, bool staysOpen)
    {
        var told = new List<string>();
        using var _ = R3.ObservableSubscribeExtensions.Subscribe(TooltipManager.Instance!.TooltipOpenedObservable, x => told.Add(x.Tag));
        stage.Click(new Vector2(600, 300));
        var tooltip = Create(kind).SetText("station").SetTag("word").Show();
        var screen = tooltip.Get<UIScreenDisplayer>()!.Screen;
        Assert.Equal(["word"], told);
        Assert.False(screen.IsInStack.Value);
        stage.Frames(20);
        Assert.True(screen.IsInStack.Value);

        stage.Click(tooltip.FindBelow("Bubble"));
        Assert.Equal(staysOpen, screen.IsInStack.Value);
        stage.Click(new Vector2(20));
        Assert.False(screen.IsInStack.Value);
    }

    [Fact]
    public void OfTwoInARowTheLastIsShown()
    {
        Create().SetText("first").Show();
        stage.Frames();
        var tooltip = Create().SetText("second").Show();
        stage.Frames(5);
        Assert.Equal("second", tooltip.FindBelow("Words").Get<Text>()!.Value);
        Assert.Single(stage.Content.Get<UIScreenStack>("screens/stack").Stack);
    }

    [Fact]
    public void ItShowsNoSpeakersAsNothingInItCanBeTouched()
    {
        var tooltip = Create().SetText(new AudioInTextFormatter().ProcessString("一つ<audio=w:K00997> </audio>, <audio=w:K00998>二つ</audio> …")).Show();
        stage.Frames(5);
        Assert.Equal("一つ, 二つ …", tooltip.FindBelow("Words").Get<Text>()!.Value);
    }

    [Theory]
    [InlineData(0, 299, VerticalPivot.Top, HorizontalPivot.Left), InlineData(0, 540, VerticalPivot.Bottom, HorizontalPivot.Left)]
    [InlineData(639, 539, VerticalPivot.Top, HorizontalPivot.Left), InlineData(1280, 539, VerticalPivot.Top, HorizontalPivot.Middle)]
    [InlineData(1281, 720, VerticalPivot.Bottom, HorizontalPivot.Right)]
    public void ItLiesWhereThereIsRoom(float x, float y, VerticalPivot vertical, HorizontalPivot horizontal)
    {
        Assert.Equal(vertical, TooltipPositionnerView.GetVerticalPivot(1080, y, isBig: false));
        Assert.Equal(horizontal, TooltipPositionnerView.GetHorizontalPivot(1920, x));
        Assert.Equal(y < 360 ? VerticalPivot.Top : y >= 720 ? VerticalPivot.Bottom : VerticalPivot.Middle,
            TooltipPositionnerView.GetVerticalPivot(1080, y, isBig: true));
    }

    [Theory]
    [InlineData(299, "", false), InlineData(300, "", true), InlineData(150, "<br><BR><br>", true), InlineData(100, "", false)]
    public void ManyWordsMakeItBig(int length, string breaks, bool isBig) =>
        Assert.Equal(isBig, TooltipPositionnerView.IsProbablyBigTooltip(new TooltipModel(default, Text: new string('x', length - breaks.Length) + breaks)));

    [Theory]
    [InlineData("a <tooltip key=Tag/Verb>verb</tooltip>.", "a <link=localization-Tag/Verb><style=Tooltip>verb</style></link>.")]
    [InlineData("<tooltip key=a b>verb</tooltip>", "<tooltip key=a b>verb</tooltip>")]
    [InlineData("<tooltip key=a><b>verb</b></tooltip>", "<tooltip key=a><b>verb</b></tooltip>")]
    public void MarksBecomeLinks(string text, string expected) => Assert.Equal(expected, new TooltipLinkFormatter().ProcessString(text));

    [Fact]
    public void APressedMarkIsExplained()
    {
        stage.Show("managers/texts");
        var words = stage.Add("Words", "center 300 60",
            new Text { Value = new TooltipLinkFormatter().ProcessString("<tooltip key=Basic/Yes>agree</tooltip>"), ReceivesPresses = true },
            new Zentoria.Interface.Texts.TextMeshLinkSelector(),
            new LocalizationTooltipInTextOpener().With("localizationDictionary", stage.Content.Get<GameTextDictionaryVariable>("texts")).With("tooltip",
                stage.Content.Get<TooltipBlueprint>("tooltips/text")));
        stage.Frames();
        stage.Click(words.Rect().ToScreen(words.Rect().Rect.Min + new Vector2(20, 30)));
        stage.Frames(5);
        Assert.Equal("Yes", TooltipManager.Instance!.Object.Children.Single().FindBelow("Words").Get<Text>()!.Value);
    }

    [Theory]
    [InlineData(1280, 720), InlineData(1920, 1080)]
    public void Pictures(int width, int height)
    {
        using var stage = new Stage(width, height);
        var blueprint = stage.Content.Get<TooltipBlueprint>("tooltips/text");
        stage.Devices.MoveTo(new Vector2(width * .5f, height * .3f));
        stage.Frames();
        TooltipManager.Instance!.Create(blueprint).SetTitle("駅").SetText("station").Show();
        stage.Frames(20);
        stage.Save("tooltip");
        stage.Devices.MoveTo(new Vector2(width * .9f, height * .8f));
        stage.Frames();
        TooltipManager.Instance!.Create(blueprint).SetText("A verb that likes to stand at the end. Everything else in the sentence can wait for it.").Show();
        stage.Frames(20);
        stage.Save("tooltip-corner");
    }
}
