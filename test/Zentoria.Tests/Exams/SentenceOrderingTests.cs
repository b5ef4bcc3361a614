using R3;
using Xunit;
using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Ordering;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Exams;

public sealed class SentenceOrderingTests : IDisposable
{
    const string sentence = "$海|は|広い|。|*山";

    readonly App app = new();
    readonly SceneObject screen = new("Test");
    readonly TestDataContainer test;
    readonly AnswerByBlocksDataContainer blocks;
    readonly List<string> events = [];

    public SentenceOrderingTests()
    {
        app.PrepareForTest();
        test = screen.AddComponent<TestDataContainer>();
        blocks = screen.AddComponent<AnswerByBlocksDataContainer>().With("fireCompleteAuto", true);
        screen.AddComponent<TestAnswerByBlocksResultChecker>();
        app.Scenes.Active.Add(screen);
        app.RunFrame(0.1);
        blocks.BlocksInResult.Replaced.Subscribe(x => events.Add(x.NewValue < 0 ? "free" : "place"));
        blocks.OnAllBlocksInResult.Changes.Subscribe(x => events.Add(x ? "full" : "open"));
        blocks.OnAnswerConfirmed.Subscribe(x => events.Add($"confirmed {x.IsCorrect} {x.DidntKnow}"));
        blocks.OnCompleted.Subscribe(x => events.Add($"completed {x.IsCorrect}"));
        blocks.OnBlockMoved.Subscribe(x => events.Add(x.IsFromPending ? "in" : "out"));
    }

    public void Dispose() => app.Dispose();

    int Find(string text) => Enumerable.Range(0, 9).First(x => blocks.GetBlock(x)?.ToWordString() == text);

    void Move(params string[] texts)
    {
        foreach (var text in texts) blocks.MoveBlock(Find(text), autoComfirmIfNeeded: true);
    }

    [Fact]
    public void TheLastBlockDecides()
    {
        blocks.Init(new JapaneseSentence(sentence));
        Assert.Equal((4, 3, false), (blocks.GetNBlocks(isResult: true), blocks.GetNBlocks(isResult: false), blocks.AreAllBlocksInResult()));
        Move("は", "広い");
        Assert.Equal(["place", "in", "place", "full", "confirmed True False", "completed True", "in"], events);
        Assert.Equal("海は広い。", blocks.GetCurrentAnswer());

        events.Clear();
        Move("広い", "山", "広い");
        Assert.Equal(["free", "open", "out", "place", "full", "confirmed False False", "completed False", "in", "confirmed False False",
            "completed False"], events);
        Assert.False(blocks.IsBlockInResult(Find("広い")));
        Assert.True(blocks.IsResultBlockAtCorrectPosition(blocks.GetBlock(Find("は"))!, Find("は")));
        Assert.False(blocks.IsResultBlockAtCorrectPosition(blocks.GetBlock(Find("山"))!, Find("山")));
    }

    [Theory]
    [InlineData("海|は|。")]
    [InlineData("$海|は|広い|です|。")]
    [InlineData("海|は|。|*山")]
    public void BlocksAreNeverOfferedInTheRightOrder(string source)
    {
        var right = string.Concat(new JapaneseSentence(source).GetBlocks().Where(static x => x.IsMovable()).Select(static x => x.ToWordString()));
        for (var i = 0; i < 100; i++)
        {
            blocks.Init(new JapaneseSentence(source));
            Assert.False(string.Concat(blocks.BlocksPending.Value.Select(x => blocks.GetBlock(x)!.ToWordString())).StartsWith(right, StringComparison.Ordinal));
        }
        blocks.Init(new JapaneseSentence("海|海"));
    }

    [Fact]
    public void ThePlayerMayWantToConfirmHimself()
    {
        GameOptions.Instance.ManualValidationForSentenceBlock.SetValue(true);
        blocks.Init(new JapaneseSentence(sentence));
        Move("は", "広い");
        Assert.DoesNotContain(events, static x => x.StartsWith("confirmed", StringComparison.Ordinal));
        blocks.ConfirmAnswer();
        Assert.Contains("confirmed True False", events);
    }

    [Fact]
    public void WhoDoesNotKnowSeesTheRightOrder()
    {
        blocks.Init(new JapaneseSentence(sentence));
        Move("山");
        blocks.DontKnowAnswer();
        Assert.Equal("海は広い。", blocks.GetCurrentAnswer());
        Assert.Equal("confirmed False True", events[^2]);
        blocks.Retry();
        Assert.Equal("海。", blocks.GetCurrentAnswer());
    }

    [Theory]
    [InlineData("海|　|は|広い", true)]
    [InlineData("海|は|広い", true)]
    [InlineData("海|は|海|広い", true)]
    [InlineData("広い|は|海", false)]
    public void TheTestJudgesTheOrderAndGoesOn(string source, bool isInOrder)
    {
        var ordered = new JapaneseSentence(source);
        test.SetTest(new SimpleTest(0, new SimpleQuestion(answer: new QuestionAnswerByBlocks(ordered, new SimpleText(""), ordered.ToString()))));
        test.StartTest();
        blocks.Init(ordered);
        foreach (var block in isInOrder ? ordered.GetBlocks() : ordered.GetBlocks().Reverse())
            if (blocks.GetIndexInPending(block) is >= 0 and var index) blocks.MoveBlock(index, autoComfirmIfNeeded: true);
        Assert.Equal((isInOrder, true, false),
            (test.LastAnswer.Value!.IsCorrect, test.LastAnswer.Value.DisplayResult, test.LastAnswer.Value.DisplayNextButton));
        Assert.True(test.IsTestRunning);
        for (var i = 0; i < 8; i++) app.RunFrame(0.1);
        Assert.False(test.IsTestRunning);
    }
}
