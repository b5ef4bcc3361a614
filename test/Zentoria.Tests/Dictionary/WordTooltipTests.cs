using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Names;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Tooltips;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Dictionary;

public sealed class WordTooltipTests : IDisposable
{
    readonly Stage stage = new();
    readonly WordsSavedDataHolder discoveries;

    public WordTooltipTests()
    {
        stage.Show("managers/texts");
        stage.Show("managers/dictionary");
        discoveries = stage.Content.Get<WordsSavedDataHolder>("dictionary-saves/discoveries");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AWordInATextExplainsItselfAndItsKanji()
    {
        var text = Write("<link=w:K00005,w:K00006>海と山</link>");
        Click(text);
        Assert.Equal(("I have not met this word yet.", false), (Shown("Words"), Tooltip.FindBelow("Picture").Active));
        discoveries.UnlockWord("K00006", save: false);
        // The next click on the word would go through it.
        stage.Click(new Vector2(5, 5));
        Click(text);
        Assert.Equal(("mountain", true), (Shown("Words"), Tooltip.FindBelow("Picture").Active));
        Assert.StartsWith("<nobr><link=山>山</link><space", Shown("Title"));
        stage.Save("word-tooltip");

        var title = Tooltip.FindBelow("Title");
        stage.Click(title);
        stage.Frames(20);
        Assert.Equal(2, TooltipManager.Instance!.Object.Children.Count(
            static x => x.Get<Zentoria.Interface.Screens.UIScreenDisplayer>()!.Screen.IsInStack.Value));
        Assert.Equal("mountain", Shown("Words"));
        stage.Save("kanji-tooltip");
    }

    /// <summary>As in the lesson that teaches the word.</summary>
    [Theory]
    [InlineData(false, "mountain")]
    [InlineData(true, "I have not met this word yet.")]
    public void AnExplainedWordHasExplainedKanji(bool waitsForLesson, string meaning)
    {
        var text = Write("<link=w:K00006>山と海</link>");
        text.Get<WordTooltipOpener>()!.With("dontShowIfWordIsNotKnow", waitsForLesson);
        Click(text);
        stage.Click(Tooltip.FindBelow("Title"));
        stage.Frames(20);
        Assert.Equal(meaning, TooltipManager.Instance!.Object.Children[1].FindBelow("Words").Get<Text>()!.Value);
    }

    /// <summary>ません was in the sentences of the first day and unknown until the drill that ends Kagawa.</summary>
    [Theory]
    [InlineData("v:K00048cv", "p0g5", "not to eat")]
    [InlineData("a:K00191stem", "p1g20", "expensive")]
    [InlineData("v:K00001ta", "p2g17", "it is, am, are")]
    public void AFormIsExplainedOnceSentencesUseIt(string link, string lesson, string meaning)
    {
        discoveries.UnlockWord(link[2..8], save: false);
        var text = Write($"<link={link}>海と山</link>");
        Click(text);
        Assert.Equal("I have not met this word yet.", Shown("Words"));
        stage.Content.Get<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(stage.Content.Get<LessonData>("lessons/" + lesson), save: false);
        stage.Click(new Vector2(5, 5));
        Click(text);
        Assert.Contains(meaning + "<br>", Shown("Words"));
    }

    [Theory]
    [InlineData("v:K00048te", "<b>食べる</b><br>to eat<br><style=Conjugation>て form</style><br><size=80%><style=Meaning>verb</style></size>")]
    [InlineData("v:K00048z", "to eat<br><style=Conjugation>dictionary form</style><br><size=80%><style=Meaning>verb</style></size>")]
    [InlineData("v:K01047nai",
        "<b>すう</b><br>not to breathe in; not to smoke<br><style=Conjugation>plain negative</style><br><size=80%><style=Meaning>verb</style></size>")]
    [InlineData("w:K00005", "sea")]
    [InlineData("n:father", "Nagai Kazuo<br><size=80%><style=Meaning>a name</style></size>")]
    [InlineData("n:tome", "Nagai Tome<br><size=80%><style=Meaning>a name</style></size>")]
    [InlineData("n:ravelin", "Ravelin<br><size=80%><style=Meaning>a name</style></size>")]
    public void FormsSayWhatTheyComeFrom(string link, string expected)
    {
        var word = stage.Content.Get<JapaneseWordsDictionaries>("dictionary/all").Get(link[2..], link[0])!;
        var furigana = stage.Content.Get<Zentoria.Dictionary.Display.FuriganaSaveDataHolder>("dictionary-saves/furigana");
        furigana.ChangeOption(1);
        Assert.Equal(expected, TooltipsExtensions.GetTooltipText(word, isKnown: true, furigana));
    }

    [Fact]
    public void EveryNameCanBeReadInLatinLettersUnlessThePlayerWantsNone()
    {
        var furigana = stage.Content.Get<Zentoria.Dictionary.Display.FuriganaSaveDataHolder>("dictionary-saves/furigana");
        var names = stage.Content.Get<GameTextDictionaryVariable>("names/all").GetValues<NPCNameModel>();
        Assert.NotEmpty(names);
        Assert.All(names, static x => Assert.Matches("^[A-Z][a-z]+( [A-Z][a-z]+)?$", x.GetLatinName()));
        GameOptions.Instance.HideRomajiIndicationsForKana.SetValue(true);
        Assert.All(names, x => Assert.Equal("a name", TooltipsExtensions.GetTooltipText(x, isKnown: true, furigana)));
    }

    [Theory]
    [InlineData("x:K00005")]
    [InlineData("w:")]
    [InlineData("w:K99999")]
    [InlineData("海")]
    public void OtherLinksOpenNothing(string link)
    {
        Click(Write($"<link={link}>海と山</link>"));
        Assert.Empty(TooltipManager.Instance!.Object.Children);
    }

    [Fact]
    public void WhoWantsNoTooltipsGetsNone()
    {
        GameOptions.Instance.WordTooltip.SetValue(false);
        Click(Write("<link=w:K00005>海と山</link>"));
        Assert.Empty(TooltipManager.Instance!.Object.Children);
    }

    /// <summary>A click on the 井 of 長井トメ did nothing, and keys stopped there.</summary>
    [Fact]
    public void OnlyKanjiThatAreExplainedCanBeChosen()
    {
        Click(Write("<link=n:tome>長井トメ</link>"));
        var title = Tooltip.FindBelow("Title").Get<Text>()!;
        Assert.Equal(["長"], title.Layout.Links.ToArray().Where(title.LeadsOn).Select(static x => x.Id));
    }

    [Fact]
    public void APartOfAKanjiIsNamedByItsNumber()
    {
        var text = stage.Add("Parts", "center 400 80", new Text { Value = $"<link={(int)'氵':X}>氵氵氵氵</link>", ReceivesPresses = true, FontSize = 60 },
            new TextMeshLinkSelector(),
            new KanjiRadicalInTextTooltipOpened().With("tooltip", stage.Content.Get<TooltipBlueprint>("tooltips/text")).With("dictionary",
                stage.Content.Get<KanjiRadicalDictionary>("dictionary/radicals")));
        Click(text);
        Assert.Equal(("氵 (さんずい)", "water (on the left)"), (Shown("Title"), Shown("Words")));
    }

    static SceneObject Tooltip => TooltipManager.Instance!.Object.Children[0];

    static string Shown(string name) => Tooltip.FindBelow(name).Get<Text>()!.Value;

    SceneObject Write(string text)
    {
        var typed = SceneObject.Instantiate(stage.Content.Get<Template>("ui/typed-text"), stage.Add("Box", "center 600 200"));
        typed.Get<Text>()!.Value = text;
        return typed;
    }

    void Click(SceneObject text)
    {
        stage.Frames();
        stage.Click(text.Rect().ToScreen(text.Rect().Rect.Min with { Y = text.Rect().Rect.Max.Y } + new Vector2(30, -50)));
        stage.Frames(20);
    }
}
