using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Exams.Battles.Views;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Views;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Save.Player;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Options;
using Zentoria.World.Contacts;

namespace Zentoria.Tests.Exams;

/// <summary>Battles as a player sees them.</summary>
public sealed class BattleScreenTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    static BattleDataContainer Battle => BattleManager.Instance!.Get<BattleDataContainer>()!;
    static TestDataContainer Test => Battle.Get<TestDataContainer>()!;

    BattleSavedDataHolder Saved => Asset<BattleSavedDataHolder>("saves/battles");

    void Begin(string battle)
    {
        StoryStarts.Instance.Start(["battle", battle]);
        game.Until(() => game.FindOrNone("Versus") is not null);
        game.Seconds(2.5);
        game.Screenshot("battle-versus");
        game.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        game.Seconds(1);
    }

    static void LearnEverything()
    {
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues())
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
    }

    void Choose(bool right) => game.Click(ChoiceThatIs(right));

    string ChoiceThatIs(bool right)
    {
        var answer = (MultipleChoiceAnswer)Test.CurrentQuestion.Value!.Answer;
        return Enumerable.Range(1, answer.ChoiceCount).Select(static x => "Choice" + x)
            .First(x => game.Get<QuestionMultipleAnswerButton>(x).HasCorrectAnswer == right);
    }

    [Fact]
    public void TheSentenceBehindAMistakeIsNotSpokenIntoTheNextQuestion()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        Choose(right: false);
        game.Seconds(1);
        game.Click("Lines/Hear");
        game.Seconds(.2);
        var sentence = game.Sounds.Entries.Last(static x => x.Clip.Address.StartsWith("Sentences/", StringComparison.Ordinal));
        Assert.False(sentence.HasEnded);
        game.Tap(Key.Space);
        game.Seconds(.5);
        Assert.True(sentence.WasCut, $"{sentence}");
    }

    /// <summary>にほん as well as にっぽん, whichever of them the player has learnt.</summary>
    [Fact]
    public void EveryReadingOfAWordHasItsKeys()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        var typing = game.Find("Writing").GetAllInChildren<BattleVirtualKanaKeyboardKeysInitialiser>(includeInactive: true)[0];
        typing.Object.Active = true;
        foreach (IReading word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues())
        {
            var readings = word.GetReadings();
            typing.Init(readings);
            var keys = typing.Object.GetAllInChildren<KeyboardCharKey>().Select(static x => x.Value).ToHashSet();
            Assert.True(typing.NeedsAllKana.Value || readings.All(x => x.All(keys.Contains)), $"{string.Join(" / ", readings)} on {string.Concat(keys)}");
        }
    }

    [Fact]
    public void SomebodyAtTheDoorCostsNoTime()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        var left = Battle.Get<BattleTimer>()!.SecondsLeft;
        game.Focus(false);
        game.Seconds(20);
        game.Focus(true);
        game.Seconds(.5);
        Assert.Equal(left, Battle.Get<BattleTimer>()!.SecondsLeft, 1f);
    }

    [Fact]
    public void ABattleLeftWhileItOpensOpensWholeTheNextTime()
    {
        var whole = Open();
        foreach (var moment in new[] { 1.9, 2.4, 3, 3.4, 4.5 })
        {
            StoryStarts.Instance.Start(["battle", "firstRival"]);
            Leave(moment);
            Assert.Equal(whole, Open());
        }

        (float Cloth, Vector3 Player, Vector3 Opponent) Open()
        {
            StoryStarts.Instance.Start(["battle", "firstRival"]);
            game.Seconds(.3);
            var cloth = game.Find("Cloths/Cloth").Transform.LocalScale.X;
            game.Until(() => game.FindOrNone("Versus") is not null);
            game.Seconds(2);
            var sides = (game.Find("Versus/PlayerFace").Transform.Position, game.Find("Versus/OpponentFace").Transform.Position);
            Leave(.5);
            return (cloth, sides.Item1, sides.Item2);
        }

        void Leave(double after)
        {
            game.Seconds(after);
            game.Tap(Key.Escape);
            game.Seconds(.5);
            Assert.False(Battle.IsRunning);
        }
    }

    [Fact]
    public void TheClockOfTheLastBattleIsNotSeenInTheNext()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        Battle.FleeBattle();
        game.Seconds(1);
        game.Click("Leave");
        game.Seconds(1);
        Begin("father");
        Battle.StartTest();
        game.Frames(1);
        var left = TimeSpan.FromSeconds(Math.Ceiling(Battle.Get<BattleTimer>()!.SecondsLeft));
        Assert.Equal($"{left:m\\:ss}", game.Get<Text>("Clock/Seconds").Value);
    }

    /// <summary>Between the last answer and its result there is nothing left to give up.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverHasAnsweredEverythingIsNotAskedWhetherToLose(bool isLastRight)
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        while (Test.CurrentTest.Value!.GetUniqueQuestionFinishedCount() < Test.CurrentTest.Value.TotalQuestions - 1)
        {
            Choose(right: true);
            game.Seconds(1.7);
        }
        Choose(isLastRight);
        game.Tap(Key.Escape);
        game.Seconds(1.5);
        game.Screenshot("battle-left-after-the-last-answer");
        Assert.Null(game.FindOrNone("Popup/Confirm"));
        Assert.Equal((BattleState.EndDialogue, true), (Battle.BattleStateProp.Value, Battle.HasWon));
    }

    [Fact]
    public void WhoeverHasNoHeartLeftIsNotAskedWhetherToLose()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        for (var hearts = Battle.CurrentTest!.GetTotalAttemptNumber(); hearts > 0; hearts--)
        {
            Choose(right: false);
            game.Seconds(1);
            game.Tap(hearts > 1 ? Key.Space : Key.Escape);
            game.Seconds(1);
        }
        Assert.Null(game.FindOrNone("Popup/Confirm"));
        Assert.Equal((BattleState.EndDialogue, false), (Battle.BattleStateProp.Value, Battle.HasWon));
    }

    /// <summary>Slow hands click once more to make sure, and then on the next question. Keys are not meant by that.</summary>
    [Fact]
    public void ASlowSecondClickAnswersNothingButAKeyDoes()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(1.5);
        var place = game.Find(ChoiceThatIs(right: true)).Rect();
        game.Devices.Click(place.ToScreen(place.Rect.Center));
        var answered = Test.CurrentQuestion.Value;
        game.Until(() => Test.CurrentQuestion.Value != answered);
        game.Seconds(.5);
        game.Devices.Click(place.ToScreen(place.Rect.Center));
        game.Seconds(.1);
        Assert.Equal(0, Test.CurrentQuestion.Value!.TotalAnswerCount);

        var question = Test.CurrentQuestion.Value;
        game.Tap(Key.Digit1 + (ChoiceThatIs(right: true)[^1] - '1'));
        Assert.Equal(1, question.CorrectAnswerCount);
    }

    [Fact]
    public void TheResultRestsUntilItsStarsAreLit()
    {
        Begin("firstRival");
        game.Click("Start");
        Patience.While(() => Battle.BattleStateProp.Value == BattleState.Test, () =>
        {
            Choose(right: true);
            game.Seconds(.6);
        });
        var stars = Enumerable.Range(1, Battle.CurrentTest!.GetStars()).Select(x => game.Find($"Star{x}/Full{x}").Transform).ToArray();
        var areLit = false;
        Patience.While(() => Battle.IsRunning, () =>
        {
            areLit = Array.TrueForAll(stars, static x => x.LocalScale.X == 1);
            game.Tap(Key.Enter);
            game.Seconds(.5);
        });
        Assert.Equal((3, true), (stars.Length, areLit));
    }

    [Fact]
    public void WhoeverLosesToTheClockHearsThatItCanRest()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Until(() => Battle.BattleStateProp.Value == BattleState.EndDialogue, 130);
        Assert.Equal("“Battles without a clock” is in the options", game.Get<Text>("Lost/Option").Value);
        Assert.NotNull(game.FindOrNone("Inset/NoAnswers"));
        game.Seconds(1);
        game.Click("Retry");
        game.Click("Start");
        Battle.FleeBattle();
        game.Frames(2);
        Assert.Equal("", game.Get<Text>("Lost/Option").Value);
    }

    [Fact]
    public void ABattleIsWonByChoosingRightAnswersAndLostByLeavingIt()
    {
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("Mika");
        Asset<CharacterNameSavedDataHolder>("saves/rivalName").ChangeName("Rin");
        Begin("firstRival");
        game.Screenshot("battle-introduction");
        game.Click("Start");
        game.Seconds(.5);
        game.Screenshot("battle-question");
        Choose(right: false);
        game.Screenshot("battle-mistake");
        game.Seconds(1);
        game.Tap(Key.Space);
        game.Seconds(.5);
        var music = new List<string>();
        Patience.While(() => Battle.BattleStateProp.Value == BattleState.Test, () =>
        {
            music.Add(GameMusicPlayer.Instance!.GetCurrentMusic()!.Address);
            Choose(right: true);
            game.Seconds(.6);
        });
        Assert.Equal(["music/battle_1", "music/battle_2", "music/battle_3"], music.Distinct());
        game.Seconds(2);
        game.Screenshot("battle-won");
        Assert.Equal(2, Saved.GetStars("firstRival"));

        game.Click("Retry");
        game.Click("Start");
        game.Click("Flee");
        game.Seconds(.5);
        game.Click("Popup/Cancel");
        game.Seconds(.5);
        Assert.Equal(BattleState.Test, Battle.BattleStateProp.Value);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        game.Seconds(2);
        Assert.Equal((BattleState.EndDialogue, false), (Battle.BattleStateProp.Value, Battle.HasWon));
        game.Screenshot("battle-lost");
        game.Click("Leave");
        Assert.True(game.Sounds.Entries.Last(static x => x.Clip.Address == "jingles/defeat").WasCut, "The jingle sounds into the music of the place.");
        Assert.Null(game.FindOrNone("Seats"));
        Assert.True(StoryConditions.Instance.IsTrue(["won", "firstRival"]));

        Begin("father");
        game.Click("Flee");
        game.Frames(2);
        Assert.False(Battle.IsRunning);
        Assert.Null(game.FindOrNone("Seats"));
    }

    /// <summary>Counted with questions of all kinds, as reviews ask them, too.</summary>
    [Fact]
    public void TheRightAnswerIsAsOftenInEveryPlace()
    {
        const int rounds = 2000;
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        var view = game.App.Scenes.FindComponent<MultipleChoiceAnswerView>()!;
        var buttons = view.Object.GetAllInChildren<QuestionMultipleAnswerButton>(includeInactive: true).ToArray();
        var material = Asset<ExamMaterial>("exams/material").GetUpTo(2, 20);
        var config = new BattleTestConfigData().With("questionTypes", Enum.GetValues<TestQuestionType>().Aggregate(static (x, y) => x | y));
        var kinds = new BattleTest(material.Words, config, material).GetQuestions()
            .Where(x => x.Answer is MultipleChoiceAnswer answer && answer.ChoiceCount == buttons.Length)
            .GroupBy(static x => x.GetType(), static x => (MultipleChoiceAnswer)x.Answer).ToArray();
        Assert.InRange(kinds.Length, 6, 12);
        foreach (var kind in kinds)
        {
            var (answers, places) = (kind.ToArray(), new int[buttons.Length]);
            for (var i = 0; i < rounds; i++)
            {
                view.Init(answers[i % answers.Length]);
                places[Array.FindIndex(buttons, static x => x.HasCorrectAnswer)]++;
            }
            Assert.All(places, x => Assert.InRange(x, rounds / buttons.Length * .8, rounds / buttons.Length * 1.2));
        }
    }

    /// <summary>However long one thinks. A mistake takes some points, never half of them.</summary>
    [Fact]
    public void PointsGrowWithEveryRightAnswer()
    {
        Begin("firstRival");
        game.Click("Start");
        game.Seconds(.5);
        var points = 0;
        foreach (var (thinks, isRight) in new[] { (.3, true), (.3, true), (9, true), (.3, true), (2, false), (.3, true), (12, true) })
        {
            game.Seconds(thinks);
            Choose(isRight);
            game.Seconds(.2);
            game.Screenshot("battle-points");
            var now = int.Parse(game.Get<Text>("PlayerCard/Sum").Value, System.Globalization.NumberStyles.AllowThousands,
                System.Globalization.CultureInfo.InvariantCulture);
            if (isRight) Assert.True(now > points, $"{now} after {points}");
            else Assert.InRange(now, points * 2 / 3, points);
            points = now;
            if (!isRight) game.Click("Explained/Next");
            game.Seconds(.5);
        }
    }

    /// <summary>Whoever has begun a word, clicks on the way out and thinks better of it has not answered.</summary>
    [Fact]
    public void KeysMeantForAPopupLeaveTheAnswerBeneathItAlone()
    {
        LearnEverything();
        Begin("cranes");
        game.Click("Start");
        game.Seconds(.7);
        game.Type("a");
        game.Click("Flee");
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("Popup/Confirm"));
        game.Tap(Key.Enter);
        game.Tap(Key.Backspace);
        game.Seconds(.5);
        Assert.Equal((0, "あ"), (Test.CurrentQuestion.Value!.TotalAnswerCount, game.Get<VirtualKeyboardInputData>("Typing").Value));
    }

    /// <summary>The way out, once clicked, does not stay chosen for the Enter that leads on behind a mistake.</summary>
    [Fact]
    public void WhoeverFightsOnByKeysIsNotAskedAgain()
    {
        LearnEverything();
        Begin("cranes");
        game.Click("Start");
        game.Seconds(.7);
        game.Type("ka");
        game.Click("Flee");
        FightOn();
        game.Tap(Key.Escape);
        FightOn();
        var question = Test.CurrentQuestion.Value;
        Write("a");
        game.Seconds(.8);
        game.Tap(Key.Space);
        game.Frames(2);
        Assert.Equal(question, Test.CurrentQuestion.Value);
        game.Seconds(1);
        game.Tap(Key.Enter);
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Popup/Confirm"));
        Assert.NotEqual(question, Test.CurrentQuestion.Value);

        void FightOn()
        {
            game.Seconds(.8);
            Patience.While(() => game.FindOrNone("Popup/Confirm") is not null, () =>
            {
                game.Tap(Key.Enter);
                game.Seconds(.8);
            });
            Assert.Equal(BattleState.Test, Battle.BattleStateProp.Value);
        }
    }

    [Theory]
    [InlineData("cranes")]
    [InlineData("paperTheatre")]
    public void WordsAreWrittenAndSentencesPutInOrder(string battle)
    {
        LearnEverything();
        Begin(battle);
        game.Click("Start");
        game.Seconds(.4);
        var seen = new HashSet<Type>();
        Patience.While(() => Battle.BattleStateProp.Value == BattleState.Test, () =>
        {
            var question = Test.CurrentQuestion.Value!;
            if (seen.Add(question.GetType())) game.Screenshot("battle-" + question.GetType().Name);
            if (question.Answer is QuestionAnswerByBlocks sentence) Order(sentence);
            else if (question.Answer is OpenQuestionAnswer) Write(question.Answer.GetFirstAnswer());
            else Choose(right: true);
            Assert.Equal((1, 0), (question.CorrectAnswerCount, question.WrongAnswerCount));
            ConfirmOutOfHabit(question);
        });
        Assert.True(Battle.HasWon);
    }

    [Fact]
    public void ALongSentenceInLargeLettersHasRoomInItsBox()
    {
        TextFontOptions.Instance.FontSize.SetValue((int)TextFontOptions.Size.Big);
        Begin("firstRival");
        game.Click("Start");
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var (sentence, word) = (Asset<ExempleSentencesDictionary>("dictionary/sentences").Get("1831")!,
            Asset<JapaneseWordDictionary>("dictionary/words").Get("K00005")!);
        Test.SetQuestion(new PutSentenceInCorrectOrderQuestion(word, sentence, 0, material));
        game.Frames(5);
        foreach (var block in game.App.Scenes.FindComponents<AnswerByBlockElementDataContainer>().Where(static x => !x.IsResult && x.IsActive.Value).Skip(1)
            .ToArray()) block.MoveBlock();
        game.Seconds(.7);
        game.Screenshot("battle-long-sentence");
        var box = game.Find("Result").Rect();
        Assert.All(box.Object.Children.Where(static x => x.Active).Select(static x => x.Rect()),
            x => Assert.True(x.ToScreen(x.Rect.Min).Y >= box.ToScreen(box.Rect.Min).Y - 1));
    }

    /// <summary>Whoever looks at a sentence before it is judged also looks at what is left over.</summary>
    [Fact]
    public void TheButtonThatChecksASentenceCoversNoBlock()
    {
        GameOptions.Instance.ManualValidationForSentenceBlock.Value = true;
        Begin("paperTheatre");
        game.Click("Start");
        var material = Asset<ExamMaterial>("exams/material").GetUpTo(3, 22);
        var word = Asset<JapaneseWordDictionary>("dictionary/words").Get("K00005")!;
        var covered = new List<string>();
        foreach (var sentence in Asset<ExempleSentencesDictionary>("dictionary/sentences").GetValues<ExempleSentence>().Where(static (_, i) => i % 20 == 0))
        {
            var question = new PutSentenceInCorrectOrderQuestion(word, sentence, 2, material);
            Test.SetQuestion(question);
            game.Frames(2);
            var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
            foreach (var block in ((QuestionAnswerByBlocks)question.Answer).SentenceByBlocks.GetBlocks().Select(blocks.GetIndexInPending).Where(static x => x >= 0))
                blocks.MoveBlock(block, autoComfirmIfNeeded: false);
            game.Frames(5);
            var check = PlaceOf(game.Find("Check"));
            if (game.App.Scenes.FindComponents<AnswerByBlockElementDataContainer>()
                .Exists(x => x is { IsResult: false, IsActive.Value: true, IsBlockInResult.Value: false } && PlaceOf(x.Object).Overlaps(check)))
                covered.Add(sentence.Sentence.ToString());
        }
        Assert.Empty(covered);

        static Rect PlaceOf(SceneObject at) => Letters.PlaceOf(at.Rect()) is var (low, high) ? new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y) : default;
    }

    /// <summary>The loudspeaker above them has a key of its own.</summary>
    [Fact]
    public void WhoeverOrdersAHeardSentenceByKeysStaysAtItsBlocks()
    {
        Begin("firstRival");
        game.Tap(Key.Enter);
        Test.SetQuestion(new PutSentenceInCorrectOrderFromAudioQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00005")!,
            Asset<ExempleSentencesDictionary>("dictionary/sentences").Get("1831")!, 0, Asset<ExamMaterial>("exams/material").GetKnown()));
        game.Seconds(1);
        Assert.False(Chosen()?.IsResult);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        game.Tap(Key.UpArrow);
        Assert.True(Chosen()?.IsResult);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.False(Chosen()?.IsResult);

        AnswerByBlockElementDataContainer? Chosen() => game.Chosen?.Object.GetInParents<AnswerByBlockElementDataContainer>();
    }

    [Fact]
    public void WalkingIntoSomebodyBeginsABattleOnce()
    {
        game.SeeSceneOut();
        var player = game.Find("Player");
        var opponent = new SceneObject("Waiting");
        opponent.AddComponent<BoxCollider>().With("isTrigger", true);
        opponent.AddComponent<TriggerOnWalkerWithTagEnter2D>().With("tag", "Player").With("alsoStopWalker", true);
        opponent.AddComponent<BattleStarter>().With("battleData", Asset<BattleDataList>("battles/all").Get("firstRival"));
        opponent.Transform.Position = player.Transform.Position + new Vector3(0, 1.5f, 0);
        game.App.Scenes.Active.Add(opponent);
        game.Hold(Key.W, 1);
        Assert.True(Battle.IsRunning);
        game.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        var place = player.Transform.Position;
        game.Tap(Key.Escape);
        game.Seconds(1);
        Assert.Equal((false, place), (Battle.IsRunning, player.Transform.Position));
        game.Hold(Key.S, .1);
        Assert.NotEqual(place, player.Transform.Position);
        Assert.False(Battle.IsRunning);
    }

    /// <summary>Enter once more is no answer to what comes next, and no part of one.</summary>
    void ConfirmOutOfHabit(TestQuestion answered)
    {
        game.Until(() => Test.CurrentQuestion.Value != answered || Battle.BattleStateProp.Value != BattleState.Test);
        if (Battle.BattleStateProp.Value != BattleState.Test) return;
        game.Seconds(.4);
        game.Tap(Key.Enter);
        game.Seconds(.2);
        Assert.Equal(0, Test.CurrentQuestion.Value!.TotalAnswerCount);
        if (Test.CurrentQuestion.Value.Answer is QuestionAnswerByBlocks)
            Assert.All(game.App.Scenes.FindComponents<AnswerByBlockElementDataContainer>().Where(static x => !x.IsResult && x.IsActive.Value),
                static x => Assert.False(x.IsBlockInResult.Value));
        if (Test.CurrentQuestion.Value.Answer is OpenQuestionAnswer) Assert.Equal("", game.Get<VirtualKeyboardInputData>("Typing").Value);
    }

    void Write(string kana)
    {
        game.Seconds(.3);
        game.Type(kana);
        game.Tap(Key.Enter);
    }

    void Order(QuestionAnswerByBlocks answer)
    {
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        foreach (var block in answer.SentenceByBlocks.GetBlocks().Where(static x => x.IsMovable() && !x.IsParasite()))
        {
            var button = (RectTransform)game.Find("Offered").Children[blocks.GetPendingIndex(blocks.GetIndexInPending(block))].Transform;
            game.Devices.Click(button.ToScreen(button.Rect.Center));
            game.Frames(2);
        }
    }
}
