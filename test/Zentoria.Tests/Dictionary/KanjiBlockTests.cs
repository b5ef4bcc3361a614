using R3;
using Xunit;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Screens;
using Zentoria.Tests.Toolkit;

namespace Zentoria.Tests.Dictionary;

public sealed class CountingAnimator : BasicAnimator
{
    public int Count { get; private set; }
    public override float DefaultDuration => 1;

    public override TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        Count++;
        return NewSequence();
    }
}

/// <summary>What lists of kanji can be put together from, beside those that the game has.</summary>
public sealed class KanjiBlockTests : IDisposable
{
    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    static KanjiModel[] Models(string kanji) =>
        [.. kanji.Select(static x => new KanjiModel(new KanjiEntry(x, "5", 4, "1", 1, 1, 1, "", [], []), null, isUnlocked: true, 0))];

    [Fact]
    public void ARowHandsItsPartOfTheListToItsCells()
    {
        var row = game.Add("row", """
            <KanjiListRowDataSetter dataList="#Left #Middle #Right" />
            <Object name="Left"><KanjiModelReactiveDataContainer /></Object>
            <Object name="Middle"><KanjiModelReactiveDataContainer /></Object>
            <Object name="Right"><KanjiModelReactiveDataContainer /></Object>
            """);
        Assert.Equal(["日月火", "水木", "", "日月火"], new[] { 0, 1, 2, 0 }.Select(Show));

        string Show(int number)
        {
            row.Get<KanjiListRowDataSetter>()!.SetData(number, Models("日月火水木"));
            return string.Concat(row.Children.Select(static x => x.Get<KanjiModelReactiveDataContainer>()!.Value?.KanjiEntry.Kanji));
        }
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 2)]
    public void AnimatorsPlayForEveryOtherKanji(bool skipsTheFirst, int expected)
    {
        var page = game.Add("page", $"""
            <KanjiModelReactiveDataContainer />
            <Object name="Sign"><AnimationTriggerOnKanjiDataChanged animators="#Sign" skipLastValueOnSubscribe="{skipsTheFirst}" /><CountingAnimator /></Object>
            """);
        var (sign, shown, models) = (page.Children[0], page.Get<KanjiModelReactiveDataContainer>()!, Models("日月"));
        shown.SetValue(models[0]);
        shown.SetValue(models[0]);
        sign.Active = false;
        shown.SetValue(models[1]);
        sign.Active = true;
        shown.SetValue(null);
        Assert.Equal(expected, sign.Get<CountingAnimator>()!.Count);
    }

    [Fact]
    public void AChosenKanjiHasItsScreenUntilThatIsClosed()
    {
        game.WriteAssets("screens", """<UIScreenStack name="stack" /><UIScreen name="kanji" stack="screens/stack" />""");
        var page = game.Add("page", """
            <KanjiListDataContainer hasFilter="false" autoSelection="false" />
            <KanjiInfoScreenOpenerAccordingToKanjiSelection listData="#page" screen="screens/kanji" kanjiModelData="#Details" />
            <Object name="Details"><KanjiModelReactiveDataContainer /></Object>
            """);
        var (list, details) = (page.Get<KanjiListDataContainer>()!, page.Children[0].Get<KanjiModelReactiveDataContainer>()!);
        var (screen, kanji) = (game.Content.Get<UIScreen>("screens/kanji"), Models("日月"));
        game.Frames(2);
        Assert.False(screen.IsInStack.Value);
        foreach (var chosen in new[] { kanji[0], kanji[1], kanji[1] })
        {
            list.Select(chosen);
            game.Seconds(1);
            Assert.Equal((true, chosen), (screen.IsInStack.Value, details.Value));
        }
        screen.Close();
        Assert.Null(details.Value);
        list.Select(kanji[1]);
        Assert.Equal((true, kanji[1]), (screen.IsInStack.Value, details.Value));
        list.Select(null);
        Assert.False(screen.IsInStack.Value);
    }

    [Fact]
    public void ASharedWordTellsAlsoThatItIsTheSameAgain()
    {
        game.WriteAssets("words", """<ReactiveDictionayEntryDataHolder name="current" />""");
        var (word, told) = (game.Content.Get<ReactiveDictionayEntryDataHolder>("words/current"), 0);
        using var _ = word.DictionaryEntry.Changes.Subscribe(_ => told++);
        word.SetValue(null);
        word.SetValue(null);
        Assert.Equal(2, told);
    }
}
