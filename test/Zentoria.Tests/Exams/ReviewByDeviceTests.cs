using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Views;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;
using Zentoria.Tests.Input;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Exams;

/// <summary>The three ways to answer, with one kind of device alone.</summary>
public sealed class ReviewByDeviceTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse, false)]
    [InlineData(Way.Mouse, true)]
    [InlineData(Way.Keyboard, false)]
    [InlineData(Way.Gamepad, false)]
    [InlineData(Way.Gamepad, true)]
    public void EveryQuestionIsAnswered(Way way, bool isLeftHanded)
    {
        AccessibilityOptions.Instance.LeftHandedMode.SetValue(isLeftHanded);
        var (words, sentences) = (Asset<JapaneseWordDictionary>("dictionary/words"), Asset<ExempleSentencesDictionary>("dictionary/sentences"));
        var discoveries = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        foreach (var word in words.GetWordsUpToPrefecture(0, 4, includeProperNoun: false)) discoveries.UnlockWord(word.Key, save: false);
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var sea = words.Get("K00005")!;
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(0,
            new WordFromMeaningWithoutExempleMultipleChoiceQuestion(4, sea, material.Words, material.Kanji),
            new WordReadingWithoutExempleOpenQuestion(sea),
            new PutSentenceInCorrectOrderQuestion(sea, sentences.GetMainExempleSentence(sea.Key)!, 0, material)));
        var hands = new Hands(game, way);
        Open();
        var test = game.Play.Find("Panel").GetInParents<TestDataContainer>()!;
        Patience.While(() => test.IsTestRunning, () =>
        {
            var question = test.CurrentQuestion.Value!;
            Answer(hands, way, question.Answer);
            game.Play.Seconds(.6);
            game.Play.Screenshot($"review-{way}-{isLeftHanded}-{question.GetType().Name}");
            Assert.Equal((1, 0), (question.CorrectAnswerCount, question.WrongAnswerCount));
            hands.Use(question.Answer is ISentenceAnswer ? "GoOn" : "Next");
            game.Play.Seconds(1);
        });
    }

    /// <summary>It would count as a mistake.</summary>
    [Theory]
    [InlineData(Way.Keyboard, 3, .4)]
    [InlineData(Way.Gamepad, 3, .4)]
    [InlineData(Way.Keyboard, 1, .6)]
    public void WhoeverPressesOnAnswersNoQuestionUnread(Way way, int presses, double pause)
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        var known = words.GetWordsUpToPrefecture(0, 4, includeProperNoun: false).ToArray();
        var material = Asset<ExamMaterial>("exams/material").GetUpTo(0, 4);
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(0,
            [.. known.Take(3).Select(x => new WordFromMeaningWithoutExempleMultipleChoiceQuestion(4, x, material.Words, material.Kanji))]));
        var hands = new Hands(game, way);
        Open();
        var test = game.Play.Find("Panel").GetInParents<TestDataContainer>()!;
        hands.Use("Choice2");
        game.Play.Seconds(1);
        hands.Use("Next");
        for (var press = 0; press < presses; press++)
        {
            game.Play.Seconds(pause);
            hands.ConfirmAtOnce();
            Assert.True(test.IsDuringAQuestion.Value);
        }
        game.Play.Seconds(.7);
        hands.ConfirmAtOnce();
        Assert.False(test.IsDuringAQuestion.Value);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    public void WhoeverAskedForTheHintGoesOnTyping(Way way)
    {
        var hands = new Hands(game, way);
        // The bubble covers the middle of the field.
        OpenWrittenQuestion("K00814");
        hands.Use("Clue/Hint");
        game.Play.Seconds(1);
        Assert.True(game.Play.App.Scenes.FindComponent<TooltipAutoCloser>() is { IsActiveAndEnabled: true });
        game.Play.Type("fueru");
        game.Play.Seconds(.5);
        Assert.Equal("ふえる", game.Play.Get<InputField>("Field").Value);
    }

    [Theory]
    [InlineData("fu", 0, "あふ")]
    [InlineData("furu", 1, "ふある")]
    [InlineData("furu", 2, "ふるあ")]
    [InlineData("fumasu", 1, "ふあます")]
    [InlineData("fuemasu", 1, "ふえます")]
    public void AForgottenKanaGoesInWhereOneClicks(string typed, int place, string text)
    {
        OpenWrittenQuestion("K00814");
        game.Play.Type(typed);
        game.Play.Seconds(.5);
        var places = game.Play.Find("Places").Children.Where(static x => x.Active).Select(static x => x.Rect()).ToArray();
        game.Play.Click(places[place].ToScreen(new Vector2(places[place].Rect.Min.X + 1, places[place].Rect.Center.Y)));
        game.Play.Click("KanaPad/A");
        Assert.Equal(text, game.Play.Get<InputField>("Field").Value);
    }

    /// <summary>The frame lay on the first kana, while the letters went into the field.</summary>
    [Fact]
    public void WhoeverGoesOnByEnterIsLedToTheField()
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        Asset<LanguageTestVariable>("exams/current-test")
            .SetValue(new SimpleTest(0, [.. new[] { "K00005", "K00006", "K00007" }.Select(x => new WordReadingWithoutExempleOpenQuestion(words.Get(x)!))]));
        game.Devices.Click(new Vector2(5, 5));
        Open();
        for (var question = 0; question < 2; question++)
        {
            game.Play.Type("umi");
            game.Tap(Key.Enter);
            game.Play.Seconds(2);
            game.Tap(Key.Enter);
            game.Play.Seconds(2);
            Assert.Equal("Field", game.ChosenName);
        }
    }

    /// <summary>H is also the key of the hint.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void TheFirstLetterAsksForNoHint(bool isReadyToType, bool movesFirst)
    {
        GameOptions.Instance.AutoSelectInputFieldForTests.Value = isReadyToType;
        OpenWrittenQuestion();
        if (movesFirst) game.Tap(Key.DownArrow);
        game.Play.Type("hana");
        game.Play.Seconds(.5);
        Assert.Equal("はな", game.Play.Get<InputField>("Field").Value);
        Assert.False(game.Play.App.Scenes.FindComponent<TooltipAutoCloser>() is { IsActiveAndEnabled: true });
    }

    [Fact]
    public void AShoulderAsksForTheHint()
    {
        _ = new Hands(game, Way.Gamepad);
        OpenWrittenQuestion();
        var shoulder = InputSystem.Instance.Gamepad!.RightShoulder;
        game.Play.Devices.Press(shoulder);
        game.Play.Frames(5);
        game.Play.Devices.Release(shoulder);
        game.Play.Seconds(1);
        Assert.True(game.Play.App.Scenes.FindComponent<TooltipAutoCloser>() is { IsActiveAndEnabled: true });
    }

    void OpenWrittenQuestion(string word = "K00005")
    {
        Asset<LanguageTestVariable>("exams/current-test")
            .SetValue(new SimpleTest(0, new WordReadingWithoutExempleOpenQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get(word)!)));
        Open();
    }

    void Open()
    {
        game.Show("views/test");
        Asset<UIScreen>("screens/test").Open();
        game.Play.Seconds(1);
    }

    void Answer(Hands hands, Way way, QuestionAnswer answer)
    {
        switch (answer)
        {
            case MultipleChoiceAnswer:
                hands.Use(Enumerable.Range(1, 4).Select(static x => "Choice" + x).First(x => game.Play.Get<QuestionMultipleAnswerButton>(x).HasCorrectAnswer));
                return;
            case QuestionAnswerByBlocks sentence:
                Order(hands, sentence);
                return;
            case var _ when way == Way.Keyboard:
                game.Play.Type("umi");
                game.Tap(Key.Enter);
                return;
            case var _ when way == Way.Mouse:
                foreach (var key in new[] { "A", "A", "A", "Ma", "Ma" }) game.Play.Click("KanaPad/" + key);
                hands.Use("Validate");
                return;
            default:
                hands.Use("A");
                hands.Use("FlickUp");
                hands.Use("Ma");
                hands.Use("FlickLeft");
                hands.Use("Validate");
                return;
        }
    }

    void Order(Hands hands, QuestionAnswerByBlocks answer)
    {
        var blocks = game.Play.Get<AnswerByBlocksDataContainer>("OrderingPage");
        foreach (var block in answer.SentenceByBlocks.GetBlocks().Where(static x => x.IsMovable()))
        {
            var button = game.Play.Find(
                "Offered").Children[blocks.GetPendingIndex(blocks.GetIndexInPending(block))].GetInChildren<AnswerByBlockElementMoveButton>()!.Object;
            button.Name = "Wanted";
            hands.Use(button.Name);
            button.Name = "Taken";
        }
    }
}
