using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Exams.Dialogues;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Typewriter;
using Zentoria.Save.Player;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

/// <summary>Answers that are more than a choice, given as a player gives them.</summary>
public sealed class DialogueAnswerTests : IDisposable
{
    readonly TestGame game = new("takamatsu");

    static DialogueNodeData? Current => Asset<ReactiveDialogueNodeDataHolder>("dialogues/current").Value;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("ogenkidesuka", "iCanRead")]
    [InlineData("genki", "allLetters")]
    public void AWordIsWrittenInKana(string typed, string next)
    {
        Ask("allLetters", "Kana");
        game.Click("Field");
        game.Type(typed);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Same(Talk(next), Current);
        // Or the same question would be asked the next time.
        Assert.Equal(next != "allLetters", StoryConditions.Instance.IsTrue(["heard", "allLetters"]));
    }

    [Theory]
    [InlineData("meal", "toridesu", "chicken")]
    [InlineData("meal", "sakana", "fish")]
    [InlineData("meal", "nikuwokudasai", "meat")]
    [InlineData("meal", "sushidesu", "sushi")]
    [InlineData("meal", "neko", "meal")]
    [InlineData("meal", "トリ", "meal")]
    [InlineData("door", "ohayougozaimasu", "goodMorning")]
    [InlineData("door", "konnichiha", "goodMorning")]
    public void APoliteAnswerIsAsRight(string talk, string typed, string next)
    {
        var node = Asset<DialogueNodeData>("talks/plane/" + talk);
        Ask(node, "Kana");
        game.Type(typed);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Same(Asset<DialogueNodeData>("talks/plane/" + next), Current);
    }

    [Fact]
    public void AnInputMethodMayAnswer()
    {
        Ask(Asset<DialogueNodeData>("talks/plane/meal"), "Kana");
        game.Devices.Compose("さかな");
        game.Frames(2);
        Assert.Equal("さかな", game.Get<InputField>("Field").DisplayedText);
        game.Devices.Compose("");
        game.Type("魚");
        game.Tap(Key.Enter);
        game.Seconds(.3);
        game.Screenshot("talk-sent-back");
        Assert.Equal(new LocalizedString("Test/Almost/Kanji").GetText(), game.Get<Text>("Reason").Value);
        Assert.True(game.Get<InputField>("Field").IsFocused);
        game.Type("さかな");
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Same(Asset<DialogueNodeData>("talks/plane/fish"), Current);
    }

    [Theory]
    [InlineData("Mika", "mika", "みか")]
    [InlineData("ハル", "haru", "")]
    [InlineData("美香", "mika", "みか")]
    [InlineData("Mike", "maiku", "まいく")]
    public void TheOwnNameIsWrittenAsItSounds(string name, string typed, string onTheFan)
    {
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName(name);
        var fan = Asset<DialogueNodeData>("talks/marugame/fanBrush");
        Ask(fan, "Kana");
        game.Click("Field");
        game.Type(typed);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.NotSame(fan, Current);
        Assert.Equal(onTheFan, game.App.Scenes.FindComponent<DialogueDataContainer>()!.WrittenName);
    }

    [Fact]
    public void TheAnswerIsToldAfterASecondMistake()
    {
        Ask("allLetters", "Kana");
        foreach (var isTold in new[] { false, true })
        {
            game.Type("neko");
            game.Tap(Key.Enter);
            game.Seconds(.3);
            Assert.Equal(isTold, game.FindOrNone("Correction") is not null);
        }

        // Whoever reads on, as so far, has not begun anew.
        game.Type("e");
        game.Seconds(2);
        game.Type(" ");
        game.Frames(2);
        Assert.NotNull(game.FindOrNone("Correction"));
        game.Type("e");
        game.Frames(2);
        Assert.Equal((null, "え"), (game.FindOrNone("Correction"), game.Get<InputField>("Field").Value));
    }

    [Fact]
    public void WhoDoesNotKnowTheWordGoesOn()
    {
        Ask("allLetters", "Kana");
        game.Click("DontKnow");
        Assert.Same(Talk("notNow"), Current);
    }

    [Theory]
    [InlineData(3, "beforeEating")]
    [InlineData(2, "countAgain")]
    public void APriceIsCountedOut(int coins, string next)
    {
        Ask("threeHundred", "Purse");
        for (var i = 0; i < 4; i++) game.Click("Hundred/More");
        for (var i = 4; i > coins; i--) game.Click("Hundred/Less");
        game.Click("Pay");
        Assert.Same(Talk(next), Current);
    }

    /// <summary>Coins laid while the price is named once more were gone a moment later.</summary>
    [Fact]
    public void AfterAWrongSumOneCountsAnewOnceThePriceIsNamedAgain()
    {
        var milk = Asset<DialogueNodeData>("talks/daisen/hotMilk");
        Ask(milk, "Purse");
        game.Click("Hundred/More");
        game.Click("Pay");
        Assert.Null(game.FindOrNone("Purse"));
        game.Until(() => game.FindOrNone("Purse") is not null);
        Assert.Equal(-50, game.Get<MoneyToPayInDialogueDataContainer>("Purse").LastMistake.Value);
        game.Click("Hundred/More");
        game.Click("Fifty/More");
        game.Seconds(2);
        game.Click("Pay");
        Assert.Same(Asset<DialogueNodeData>("talks/daisen/cowsRest"), Current);
    }

    [Theory]
    [InlineData("300", true)]
    [InlineData("lots", false)]
    public void OnlyAPriceOpensThePurse(string price, bool isOpen)
    {
        if (!isOpen) Faults.Expect("'lots' is no price");
        Begin(DialogueNodeData.Create([GameText.FromText("Pay.")], [DialogueAnswer.Create(GameText.FromText(price))], Asset<AnswerType>("dialogues/pay")));
        game.Seconds(2);
        Assert.Equal(isOpen, game.FindOrNone("Purse") is not null);
    }

    [Theory]
    [InlineData(false, "posted")]
    [InlineData(true, "smudged")]
    public void ASentenceIsPutInOrder(bool isReversed, string next)
    {
        Ask("writeCard", "Sentence");
        var data = game.Get<AnswerByBlocksDataContainer>("Sentence");
        var blocks = data.OriginalSentence!.GetBlocks().Select(data.GetIndexInPending).Where(x => x >= 0).ToArray();
        if (isReversed) Array.Reverse(blocks);
        foreach (var block in blocks) data.MoveBlock(block, autoComfirmIfNeeded: true);
        if (isReversed)
        {
            game.Seconds(2);
            Assert.Same(Talk("writeCard"), Current);
            Assert.NotNull(game.FindOrNone("InOrder"));
            game.Click("Sentence/GoOn");
        }
        game.Until(() => Current != Talk("writeCard"));
        Assert.Same(Talk(next), Current);
    }

    /// <summary>The row need not be walked again for each word.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void BesideABlockThatWasLaidOneGoesOn(Way way)
    {
        Ask("writeCard", "Sentence");
        var hands = new Hands(game, way);
        var data = game.Get<AnswerByBlocksDataContainer>("Sentence");
        var offered = game.Find("Sentence").GetAllInChildren<AnswerByBlockElementMoveButton>()
            .Where(static x => !x.GetInParents<AnswerByBlockElementDataContainer>()!.IsResult).Select(static x => x.Object).ToArray();
        hands.Use(offered[2]);
        Assert.Equal(3, Array.IndexOf(offered, game.Chosen?.Object));
        hands.Confirm();
        Assert.Equal(2, data.BlocksPending.Value.Count(data.IsBlockInResult));
        if (way == Way.Gamepad) return;
        game.Seconds(1);
        game.Tap(Key.E);
        Assert.Equal(3, data.BlocksPending.Value.Count(data.IsBlockInResult));
    }

    [Fact]
    public void ARightSentenceIsSaidBeforeTheTalkGoesOn()
    {
        Ask("writeCard", "Sentence");
        var sentence = game.Find("Ordering").Get<DialoguePutSentenceInOrderAnswerView>()!.GetSentenceAudio()!;
        game.Get<AnswerByBlocksDataContainer>("Sentence").DontKnowAnswer();
        game.Get<AnswerByBlocksDataContainer>("Sentence").ConfirmAnswer();
        game.Until(() => sentence.IsHeard());
        Patience.While(() => sentence.IsHeard(), () =>
        {
            Assert.Same(Talk("writeCard"), Current);
            game.Frames();
        }, most: 600);
        game.Until(() => Current == Talk("posted"));
    }

    [Fact]
    public void WhoeverLeavesAsTheyAreAskedFindsTheBlocksTheNextTime()
    {
        Begin(Talk("writeCard"));
        game.Seconds(.3);
        var speech = game.Get<TextTyper>("Talk/Speech");
        while (!speech.IsFullyTyped) speech.FinishTypeOrGoToNextPage();
        game.Frames();
        DialogueManager.Instance!.CancelDialogue();
        game.Seconds(1);
        Ask("writeCard", "Sentence");
        Assert.NotEmpty(game.Get<AnswerByBlocksDataContainer>("Sentence").BlocksPending.Value);
    }

    /// <summary>Whoever presses on through a talk means the talk. A moment's rest or a move is enough to mean the answer.</summary>
    [Theory]
    [InlineData("takamatsu/writeCard", "Sentence")]
    [InlineData("takamatsu/sleep", "Answer1")]
    [InlineData("plane/meal", "Kana")]
    [InlineData("takamatsu/threeHundred", "Purse")]
    public void PressingOnAnswersNothing(string talk, string answers)
    {
        var hands = new Hands(game, Way.Gamepad);
        var node = Asset<DialogueNodeData>("talks/" + talk);
        foreach (var rhythm in new[] { .12, .3, .5 })
        {
            Begin(node);
            game.Seconds(.3);
            for (var since = 0.0; since < 3; since += game.FindOrNone(answers) is null ? 0 : rhythm)
            {
                hands.ConfirmAtOnce();
                game.Seconds(rhythm - .1);
                Assert.True(Current == node && !HasBegun(), $"Pressed every {rhythm} s.");
            }
            game.Seconds(.9);
            hands.ConfirmAtOnce();
            Assert.True(Current != node || HasBegun(), "A press after a rest was not taken.");
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(.5);
        }

        bool HasBegun() => game.FindOrNone(answers) is not null && answers switch
        {
            "Sentence" => game.Get<AnswerByBlocksDataContainer>(answers) is var data && data.BlocksPending.Value.Any(data.IsBlockInResult),
            "Kana" => game.FindOrNone("Flick/Choices") is not null,
            "Purse" => game.Get<MoneyToPayInDialogueDataContainer>(answers).CurrentAmount.Value > 0,
            _ => false,
        };
    }

    /// <summary>What is settled for good is not even chosen before the first press.</summary>
    [Theory]
    [InlineData(Key.E, "takamatsu/sleep", 4, 1)]
    [InlineData(Key.Space, "takamatsu/sleep", 4, 1)]
    [InlineData(Key.E, "airport/nameTag", 0, 2)]
    public void TheKeyThatReadsOnTakesAnAnswerThatIsRead(Key key, string talk, int tooMany, int needed)
    {
        var node = Asset<DialogueNodeData>("talks/" + talk);
        Begin(node);
        while (game.FindOrNone("Answer1") is null || tooMany-- > 0)
        {
            game.Tap(key);
            game.Seconds(.3);
        }
        for (var press = 0; press < needed; press++)
        {
            Assert.Same(node, Current);
            game.Seconds(1);
            game.Tap(key);
        }
        Assert.NotSame(node, Current);
    }

    [Fact]
    public void WhoeverWantsToSeeKeysSeesThoseOfATalk()
    {
        Begin(Asset<DialogueNodeData>("talks/takamatsu/threeHundred"));
        game.Until(() => game.FindOrNone("Repeat") is not null);
        Assert.Null(game.FindOrNone("Repeat/Key"));
        InputOptions.Instance.DisplayKeyboardHints.Value = true;
        game.Frames(2);
        Assert.Equal("L", game.Get<Text>("Repeat/Name").Value);
    }

    [Fact]
    public void TheKeyThatReadsOnAlsoPays()
    {
        Begin(Asset<DialogueNodeData>("talks/takamatsu/threeHundred"));
        while (game.FindOrNone("Purse") is null)
        {
            game.Tap(Key.E);
            game.Seconds(.3);
        }
        var purse = game.Get<MoneyToPayInDialogueDataContainer>("Purse");
        game.Seconds(1.5);
        Assert.Equal(0, purse.CurrentAmount.Value);
        game.Tap(Key.E);
        Assert.True(purse.CurrentAmount.Value > 0);
    }

    /// <summary>Behind the plate with a name lies nothing then that could take a press.</summary>
    [Theory]
    [InlineData(Way.Keyboard, "takamatsu/threeHundred", "Purse")]
    [InlineData(Way.Gamepad, "takamatsu/threeHundred", "Purse")]
    [InlineData(Way.Keyboard, "plane/meal", "Kana")]
    public void WhoeverIsAskedCanLookUpANameTwice(Way way, string talk, string answers)
    {
        var (hands, explained) = (new Hands(game, way), 0);
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        Ask(Asset<DialogueNodeData>("talks/" + talk), answers);
        hands.Use("Name/Word");
        game.Seconds(1);
        hands.GoBack();
        game.Seconds(1);
        hands.Confirm();
        game.Seconds(1);
        Assert.Equal(2, explained);
    }

    /// <summary>She is called so ever after.</summary>
    [Theory]
    [InlineData(Way.Keyboard, false)]
    [InlineData(Way.Gamepad, false)]
    [InlineData(Way.Keyboard, true)]
    [InlineData(Way.Gamepad, true)]
    public void WhoeverPressesToReadOnNamesNobody(Way way, bool movesFirst)
    {
        var hands = new Hands(game, way);
        var nameTag = Asset<DialogueNodeData>("talks/airport/nameTag");
        Ask(nameTag, "Answer1");
        game.Seconds(2);
        if (movesFirst) hands.Move(-Vector2.UnitY);
        else hands.ConfirmAtOnce();
        game.Seconds(1);
        Assert.Same(nameTag, Current);
        Assert.StartsWith("Answer", game.Chosen?.Object.Name);
        hands.Confirm();
        Assert.NotSame(nameTag, Current);
    }

    static DialogueNodeData Talk(string key) => Asset<DialogueNodeData>("talks/takamatsu/" + key);

    void Ask(string talk, string answers) => Ask(Talk(talk), answers);

    static void Begin(DialogueNodeData talk) => NPCDialogueManager.Instance!.StartDialogueWithNPC(talk, Asset<NPCData>("people/tome"), forceOpen: false);

    void Ask(DialogueNodeData talk, string answers)
    {
        Begin(talk);
        game.Until(() =>
        {
            if (game.FindOrNone(answers) is not null) return true;
            game.Tap(Key.Enter);
            game.Seconds(.3);
            return false;
        });
        game.Seconds(.3);
    }
}
