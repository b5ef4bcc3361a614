using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Exams.Ordering;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Drawing;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Tutorials;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Story.Sequences;
using Zentoria.Tests.World;

namespace Zentoria.Tests.Lessons;

/// <summary>Lessons as a player sees them, from the first page to the last.</summary>
public sealed class LessonScreenTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public LessonScreenTests()
    {
        TutorialOptions.Instance.Enable.Value = false;
        InputOptions.Instance.DisplayKeyboardHints.Value = true;
    }

    static LessonDataContainer Running => LessonManager.Instance!.Get<LessonDataContainer>()!;

    LessonsSavedDataHolder Saved => Asset<LessonsSavedDataHolder>("saves/lessons");

    [Fact]
    public void WordsAreReadTypedAndMatchedUntilTheLessonIsOver()
    {
        Open("p1g1");
        Assert.Equal(LessonState.WordLessonPage, Running.CurrentLessonState.Value);
        game.Screenshot("lesson-word");
        PlayToTheEnd();

        Assert.True(Saved.IsLessonFinished("p1g1"));
        Assert.Null(game.FindOrNone("Book"));
    }

    [Fact]
    public void WhatAWordMeansStandsThereUntilTheNextPair()
    {
        var cards = OpenCards();
        game.Click("Word1");
        game.Click(CardOf(cards, 1));
        game.Seconds(8);
        game.Screenshot("lesson-matching-mistake");
        Assert.StartsWith(cards.Entries[0].Word.Word + " = ", game.Get<Text>("Reminder").Value);
        game.Click("Word1");
        game.Click(CardOf(cards, 0));
        Assert.Equal("", game.Get<Text>("Reminder").Value);
    }

    [Theory]
    [InlineData(Way.Keyboard, 0)]
    [InlineData(Way.Keyboard, 1)]
    [InlineData(Way.Keyboard, 2)]
    [InlineData(Way.Gamepad, 1)]
    public void AfterAPairTheNextWordIsChosenAndAfterAMistakeTheSame(Way way, int mistakes)
    {
        var (cards, hands) = (OpenCards(), new Hands(game, way));
        hands.Use("Word1");
        for (var word = 0; word < cards.Entries.Length - 1; word++)
        {
            foreach (var card in Enumerable.Range(word + 1, cards.Entries.Length - word - 1).Take(mistakes).Append(word))
            {
                hands.Use(CardOf(cards, card));
                game.Seconds(1.5);
                Assert.Equal($"Word{(card == word ? word + 2 : word + 1)}", game.Chosen?.Object.Name);
                hands.Confirm();
            }
        }
    }

    [Fact]
    public void TheKeyForVoicesStandsOnTheCardWhoseWordItSays()
    {
        var cards = OpenCards();
        Assert.Equal([], ShownOn());
        for (var card = 1; card <= cards.Entries.Length; card++)
        {
            new Hands(game, Way.Keyboard).GoTo(game.Find($"Card{card}"));
            game.Frames(2);
            Assert.Equal([card], ShownOn());
            game.Tap(Key.L);
            Assert.EndsWith(cards.GetFlashCard(card - 1).Entry.Key, game.Sounds.Entries[^1].Clip.Address);
        }

        IEnumerable<int> ShownOn() => Enumerable.Range(1, cards.Entries.Length).Where(x => game.FindOrNone($"Card{x}/Key") is not null);
    }

    [Fact]
    public void SpacePicksCardsToo()
    {
        var cards = OpenCards();
        foreach (var card in new[] { "Word1", CardOf(cards, 0) })
        {
            new Hands(game, Way.Keyboard).GoTo(game.Find(card));
            game.Seconds(1);
            game.Tap(Key.Space);
        }
        Assert.Single(Enumerable.Range(0, cards.Entries.Length), x => cards.GetFlashCard(x).IsAssociationDone);
    }

    /// <summary>The picture of its opening lies over them for a moment, in which keys reach nothing.</summary>
    [Fact]
    public void ALessonIsTakenUpAgainAtItsCardsByKeys()
    {
        OpenCards();
        Running.FinishLesson();
        game.Seconds(1);
        Start("p1g1");
        new Traveller(game, Way.Keyboard).Attend();
        Assert.True(Saved.IsLessonFinished("p1g1"));
    }

    [Fact]
    public void WordsStayTiedToTheirCardsInAWindowOfAnotherShape()
    {
        var cards = OpenCards();
        for (var word = 0; word < cards.Entries.Length - 1; word++)
        {
            game.Click($"Word{word + 1}");
            game.Click(CardOf(cards, word));
        }
        game.Seconds(1);
        foreach (var (width, height) in new[] { (1280, 800), (1680, 720), (1280, 720) })
        {
            game.Resize(width, height);
            for (var word = 1; word < cards.Entries.Length; word++)
            {
                var (line, start) = (game.Get<UILineRenderer>($"Line{word}"), game.Find($"Word{word}").Rect());
                Assert.Equal(0, Vector2.Distance(line.Rect.ToScreen(line.Points[0]), start.ToScreen(start.Rect.Center with { X = start.Rect.Max.X })), 1f);
            }
        }
    }

    /// <summary>The next word may be one that is not known.</summary>
    [Fact]
    public void WhoKnowsOneWordByKeyboardReadsTheNext()
    {
        Open("p1g1");
        // The first move shows what is chosen.
        game.Tap(Key.LeftArrow);
        game.Seconds(.3);
        game.Tap(Key.LeftArrow);
        Assert.Equal("SkipTopic", UINavigator.Instance!.ElementInUse!.RectTransform.Object.Name);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Equal(LessonState.WordLessonPage, Running.CurrentLessonState.Value);
        Assert.Equal("PageNext", UINavigator.Instance.ElementInUse!.RectTransform.Object.Name);
    }

    [Fact]
    public void SentencesOfATopicArePutInOrderUntilTheLessonIsOver()
    {
        Open("kudasai");
        Assert.Equal(LessonState.LessonExplanationPage, Running.CurrentLessonState.Value);
        game.Screenshot("lesson-topic");
        PlayToTheEnd();

        Assert.True(Saved.IsLessonFinished("kudasai"));
        Assert.Null(game.FindOrNone("Book"));
    }

    [Fact]
    public void ALessonLeftAndTakenUpAgainSpeaksTheNewLanguage()
    {
        Open("kudasai");
        var before = game.Get<ExempleSentenceDataContainer>("Page").Value!.Meaning;
        Running.FinishLesson();
        LanguageOptions.Instance.Language.Value = "fr";
        game.Seconds(1);
        Open("kudasai");
        var sentence = game.Get<ExempleSentenceDataContainer>("Page").Value!;
        Assert.NotEqual(before, sentence.Meaning);
        Assert.Equal(Asset<ExempleSentencesDictionary>("dictionary/sentences").Get(sentence.Key)!.Meaning, sentence.Meaning);
    }

    /// <summary>The kana of a key lie over the pad, and the key comes back only when they are gone.</summary>
    [Theory]
    [InlineData(Key.Enter, "う")]
    [InlineData(Key.Escape, "")]
    public void WhoChoosesAKanaByArrowsIsBackOnItsKeyAndHandsInNothing(Key last, string written)
    {
        Open("p1g1");
        game.Click("PageNext");
        new Hands(game, Way.Keyboard).Use("KanaPad/A");
        game.Seconds(.3);
        game.Tap(Key.UpArrow);
        game.Tap(last);
        game.Seconds(.3);
        Assert.Equal((written, "A"), (game.Get<InputField>("Field").Value, game.Chosen?.Object.Name));
        game.Tap(Key.Enter);
        game.Seconds(.3);
        Assert.Null(game.FindOrNone("Correction"));
    }

    [Fact]
    public void AWrongReadingIsCorrectedAndCanBeTypedAgain()
    {
        Open("p1g1");
        game.Click("PageNext");
        var exercise = (TextAnswerBasedExercice)Running.CurrentExercice.Value!;
        // All of it stays to be seen, also what was too much.
        var wrong = exercise.GetCorrectAnswer() + "な";
        Write(wrong);
        Assert.Equal(wrong, game.Get<InputField>("Field").Value);
        Assert.StartsWith(exercise.GetCorrectAnswer(), game.Get<Text>("Correction/Right").Value);
        // An input method writes only into a chosen field.
        Assert.True(game.Get<InputField>("Field").IsFocused);
        game.Screenshot("lesson-wrong");
        Assert.False(exercise.IsFinished());

        // Whoever reads on has not begun anew.
        foreach (var press in new[] { () => game.Type(" "), () => game.Tap(Key.Enter) })
        {
            game.Seconds(1.5);
            press();
            game.Frames(2);
            Assert.Equal((wrong, true, true),
                (game.Get<InputField>("Field").Value, game.Get<InputField>("Field").IsAllSelected, game.FindOrNone("Correction") is not null));
        }
        game.Tap(Key.Backspace);
        Assert.Null(game.FindOrNone("Correction"));
        // Whoever presses the field begins anew, too.
        Write("な");
        Write(exercise.GetCorrectAnswer());
        Assert.True(exercise.IsFinished());
    }

    /// <summary>Enter has just given the answer, and the page comes by itself.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void AnotherPressAfterTheAnswerDoesNotTurnThePageOfTheNextWord(Key key)
    {
        Open("p1g1");
        game.Click("PageNext");
        Write(((TextAnswerBasedExercice)Running.CurrentExercice.Value!).GetCorrectAnswer());
        game.Until(static () => Running.CurrentLessonState.Value == LessonState.WordLessonPage);
        game.Seconds(.2);
        game.Tap(key);
        Assert.Equal(LessonState.WordLessonPage, Running.CurrentLessonState.Value);
        game.Seconds(1);
        game.Tap(key);
        Assert.Equal(LessonState.Exercice, Running.CurrentLessonState.Value);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void ASlowSecondPressBehindAPageLaysNoBlock(Key key)
    {
        Open("kudasai");
        game.Seconds(1);
        foreach (var (pause, laid) in new[] { (.65, 0), (.65, 0), (1, 1) })
        {
            game.Tap(key);
            var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
            Assert.Equal(laid, blocks.BlocksPending.Value.Count(blocks.IsBlockInResult));
            game.Seconds(pause);
        }
    }

    [Fact]
    public void WhoeverTypesAfterAllClosesTheKanaOfAKey()
    {
        Open("p1g1");
        game.Click("PageNext");
        new Hands(game, Way.Keyboard).Use("KanaPad/A");
        Assert.NotNull(game.FindOrNone("Flick/Middle"));
        game.Type("ha");
        Assert.Null(game.FindOrNone("Flick/Middle"));
        Assert.Equal("は", game.Get<InputField>("Field").Value);
    }

    /// <summary>Nor has heard anything: every word is typed as its correction says.</summary>
    [Theory]
    [InlineData("p0g1")]
    [InlineData("p0g2")]
    public void WhoeverHasForgottenAllNewKanaGetsThroughTheFirstLessons(string lesson)
    {
        Open(lesson);
        var typed = 0;
        while (Running.CurrentLessonState.Value != LessonState.NotStarted)
        {
            if (Running.CurrentLessonState.Value.IsLessonPage()) game.Click("PageNext");
            else if (Running.CurrentExercice.Value is WriteEntryReadingExercice exercise)
            {
                Write("nu");
                var letters = new TextLayout(game.Get<Text>("Correction/Right").Value, game.Get<Text>("Correction/Right").Layout.Style).Characters.ToArray()
                    .Select(static x => x.Character).Where(char.IsAscii);
                Write(string.Concat(letters).Trim());
                Assert.True(exercise.IsFinished(), $"{exercise.Entry}");
                typed++;
                game.Seconds(.8);
            }
            else
            {
                Answer(Running.CurrentExercice.Value!);
                game.Seconds(.8);
            }
        }
        Assert.True(typed > 2);
    }

    /// <summary>Also in a lesson that goes on where it was left.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void EachWordIsTypedIntoAnEmptyField(int done)
    {
        Asset<LessonsSavedDataHolder>("saves/lessons").SaveStep(Asset<LessonData>("lessons/p0g4"), done, 15);
        Start("p0g4");
        game.Seconds(2);
        var (hands, typed) = (new Hands(game, Way.Keyboard), 0);
        while (Running.CurrentLessonState.Value != LessonState.NotStarted)
        {
            if (Running.CurrentLessonState.Value.IsLessonPage()) hands.Confirm();
            else if (Running.CurrentExercice.Value is WriteEntryReadingExercice exercise)
            {
                Assert.Equal((null, ""), (game.FindOrNone("Field/RightMark"), game.Get<VirtualKeyboardInputData>("KanaPad").Value));
                game.Type(exercise.GetCorrectAnswer().GetRomanji());
                game.Tap(Key.Enter);
                Assert.True(exercise.IsFinished(), $"{exercise.Entry}");
                typed++;
            }
            else if (Running.CurrentExercice.Value is { } other) Answer(other);
            game.Seconds(.8);
        }
        Assert.True(typed > 0);
    }

    [Fact]
    public void WhoeverHasTypedEachKanaInAFewWordsNeedsNoLetters()
    {
        var (words, discoveries) = (Asset<JapaneseWordDictionary>("dictionary/words"), Asset<WordsSavedDataHolder>("dictionary-saves/discoveries"));
        foreach (var word in words.GetValues().Where(static x => x.Prefecture <= 1)) discoveries.UnlockWord(word.Key, save: false);
        Open("p0g1");
        game.Click("PageNext");
        Write("nu");
        Assert.Equal("はい", game.Get<Text>("Correction/Right").Value);
    }

    [Fact]
    public void APageExplainsWhatIsOnlyTaughtThere()
    {
        Open("p0g1");
        var text = game.Get<Text>("First/Japanese");
        var word = text.Layout.Characters[text.Layout.Links[0].FirstCharacter];
        game.Devices.Click(text.Object.Rect().ToScreen(text.FromLayout(new Vector2(word.Origin.X + word.Advance / 2, (word.Top + word.Bottom) / 2))));
        game.Seconds(.5);
        Assert.Contains(game.App.Scenes.FindComponents<Text>(), static x => x.Value.StartsWith("house", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("Popup/Confirm", true)]
    [InlineData("Popup/Cancel", false)]
    public void WhoeverHasSwitchedTheVoicesOffMayPlayWithoutHearing(string answer, bool playsWithoutHearing)
    {
        AudioOptions.Instance.VoiceVolume.Value = 0;
        Open("p0g1");
        game.Seconds(1);
        game.Screenshot("lesson-without-voices");
        game.Click("Popup/" + answer);
        game.Seconds(1);
        game.Click("PageNext");
        game.Seconds(1);
        // The picture of はい alone could mean other things, so words stand beside it for everybody.
        Assert.Equal((true, !playsWithoutHearing), (game.FindOrNone("ItsMeaning") is not null, game.FindOrNone("Hear") is not null));

        // Nobody is asked twice.
        game.Click("PageBack");
        game.Seconds(1);
        Assert.False(Asset<UIScreen>("screens/advice").IsInStack.Value);
    }

    /// <summary>An input method writes only into a chosen field.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverReadAnExplanationCanTypeAtOnce(bool byMouse)
    {
        TutorialOptions.Instance.Enable.Value = true;
        Open("p1g1");
        game.Seconds(2);
        Press("PageNext");
        Assert.True(TutorialStatusData.Instance.IsTutorialRunning.Value);
        Press("Next");
        Press("Next");
        Assert.False(TutorialStatusData.Instance.IsTutorialRunning.Value);
        game.Devices.Compose("あめ");
        game.Frames(2);
        Assert.Equal("あめ", game.Get<InputField>("Field").DisplayedText);

        void Press(string button)
        {
            if (byMouse) game.Click(button);
            else game.Tap(Key.Enter);
            game.Seconds(5);
        }
    }

    [Fact]
    public void AClickBesideTheFieldSilencesNobody()
    {
        Open("p1g1");
        game.Click("PageNext");
        game.Seconds(1);
        var field = game.Get<InputField>("Field");
        game.Devices.Click(new Vector2(60, 320));
        game.Frames(2);
        game.Devices.Compose("あめ");
        game.Frames(2);
        Assert.Equal("あめ", field.DisplayedText);
    }

    /// <summary>The word is said half a second after it is shown, and whoever is quick has pressed something else by then.</summary>
    [Theory]
    [InlineData("SkipTopic", "Japanese/Word")]
    [InlineData("PageNext", "KanaPad/Sa")]
    public void NobodyTalksOverTheWordThatIsShown(string before, string pressed)
    {
        Open("p1g1");
        game.Seconds(2);
        game.Click(before);
        game.Seconds(.3);
        var heard = game.Sounds.Entries.Count;
        game.Click(pressed);
        game.Seconds(2);
        var voices = game.Sounds.Entries.Skip(heard).Where(static x => char.IsUpper(x.Clip.Address[0])).ToArray();
        Assert.NotEmpty(voices);
        Assert.All(voices.Zip(voices.Skip(1)), static x => Assert.True(x.First.Start + x.First.Heard < x.Second.Start + .1, $"{x.First} and {x.Second}"));
    }

    [Fact]
    public void AWrongSentenceIsTakenApartAgain()
    {
        Open("kudasai");
        game.Click("PageNext");
        var exercise = (PutSentenceInCorrectOrderExercice)Running.CurrentExercice.Value!;
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        Place(MovableBlocks(exercise).Reverse());
        Assert.True(blocks.OnAllBlocksInResult.Value);
        game.Screenshot("lesson-wrong-sentence");
        Assert.False(exercise.IsFinished());

        game.Seconds(3);
        Assert.True(blocks.OnAllBlocksInResult.Value);
        var touched = (RectTransform)game.Find("Result").Children[blocks.GetBlockPositionInBuildingSentence(blocks.BlocksPending.Value[0])].Transform;
        game.Devices.Click(touched.ToScreen(touched.Rect.Center));
        game.Frames(4);
        Assert.All(blocks.BlocksPending.Value, x => Assert.False(blocks.IsBlockInResult(x)));
        Assert.Null(game.FindOrNone("Solution"));

        Place(MovableBlocks(exercise).Reverse());
        game.Seconds(4.2);
        Assert.All(blocks.BlocksPending.Value, x => Assert.False(blocks.IsBlockInResult(x)));
        game.Screenshot("lesson-solution");
        Assert.NotNull(game.FindOrNone("Solution"));
        Order(exercise);
    }

    [Fact]
    public void BackspaceTakesBackTheLastBlock()
    {
        Open("kudasai");
        game.Click("PageNext");
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        Place(MovableBlocks((PutSentenceInCorrectOrderExercice)Running.CurrentExercice.Value!).SkipLast(1));
        var laid = blocks.GetCurrentAnswer();
        foreach (var last in blocks.BlocksInResult.Where(x => blocks.BlocksPending.Value.Contains(x.Value)).OrderByDescending(static x => x.Key).ToArray())
        {
            game.Tap(Key.Backspace);
            game.Frames(2);
            Assert.False(blocks.IsBlockInResult(last.Value));
        }
        Assert.NotEqual(laid, blocks.GetCurrentAnswer());
    }

    [Fact]
    public void WhoeverReadsThePageAfterAMistakeBeginsTheSentenceAnew()
    {
        Open("kudasai");
        game.Click("PageNext");
        Place(MovableBlocks((PutSentenceInCorrectOrderExercice)Running.CurrentExercice.Value!).Reverse());
        game.Click("PageBack");
        game.Frames(2);
        game.Click("PageNext");
        game.Frames(2);
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        blocks.MoveBlock(blocks.BlocksPending.Value[0], autoComfirmIfNeeded: true);
        game.Seconds(4.2);
        Assert.True(blocks.IsBlockInResult(blocks.BlocksPending.Value[0]));
    }

    /// <summary>Blocks of the next one can be taken back as before.</summary>
    [Fact]
    public void ARightSentenceStaysWholeWhileItIsSpoken()
    {
        Open("kudasai");
        game.Click("PageNext");
        var exercise = (PutSentenceInCorrectOrderExercice)Running.CurrentExercice.Value!;
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        Place(MovableBlocks(exercise));
        game.Seconds(.5);
        game.Screenshot("lesson-right-sentence");
        game.Click("TakeBack");
        game.Frames(3);
        Assert.True(blocks.OnAllBlocksInResult.Value);

        game.Until(() => Running.CurrentExercice.Value != exercise, 20);
        game.Seconds(.5);
        var next = blocks.BlocksPending.Value[0];
        blocks.MoveBlock(next, autoComfirmIfNeeded: true);
        game.Click("TakeBack");
        game.Frames(3);
        Assert.False(blocks.IsBlockInResult(next));
    }

    [Fact]
    public void ARightSentenceCountsAlsoForWhoeverLeavesWhileItIsSpoken()
    {
        Open("kudasai");
        var exercise = (PutSentenceInCorrectOrderExercice)Running.CurrentExercice.Value!;
        foreach (var other in Running.ExerciceSequence!.Exercices.Where(x => x != exercise)) other.Finish(notify: false);
        game.Click("PageNext");
        Place(MovableBlocks(exercise));
        game.Tap(Key.Escape);
        game.Seconds(.3);
        Assert.True(Saved.IsLessonFinished("kudasai"));
    }

    [Fact]
    public void ATalkLeadsIntoALessonAndTheLessonBackIntoTheWorld()
    {
        game.App.Scenes.LoadNow("takamatsuGuesthouse", SceneLoadMode.Single);
        game.Frames(2);
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        game.Tap(Key.E);
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            game.Seconds(.4);
            return game.FindOrNone("Answer1") is not null;
        }, 30);
        game.Frames(2);
        game.Click("Answer1");
        WaitForPage();
        game.Click("PageNext");
        var place = game.Find("Player").Transform.Position;
        Write("あ");
        game.Hold(Key.A, .3);
        Assert.Equal(place, game.Find("Player").Transform.Position);

        // The first leaves the field, as it does before anything is typed.
        game.Tap(Key.Escape);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Book"));
        game.Screenshot("lesson-back-in-the-world");
        game.Hold(Key.A, .3);
        Assert.NotEqual(place, game.Find("Player").Transform.Position);
    }

    [Fact]
    public void ALessonCanBeLeftAtAnyTimeAndBegunAgain()
    {
        Start("p1g1");
        game.Tap(Key.Escape);
        game.Seconds(4);
        Assert.Equal(LessonState.NotStarted, Running.CurrentLessonState.Value);
        Assert.False(Asset<UIScreen>("screens/lesson").IsInStack.Value);

        Open("p1g1");
        game.Click("Content/Back");
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Book"));
        Assert.False(Saved.IsLessonFinished("p1g1"));
    }

    [Fact]
    public void TheOpeningPictureIsWholeAgainAfterALessonLeftWhileItFilled()
    {
        Start("p1g1");
        game.Seconds(1.5);
        Assert.InRange(game.Get<Image>("Picture/Full").FillAmount, .1f, .9f);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        Start("p1g1");
        game.Seconds(.4);
        Assert.Equal(1, game.Get<Image>("Picture/Full").FillAmount);
    }

    [Theory]
    [InlineData("dakuten", "p1g1", false)]
    [InlineData("p1g1", "dakuten", true)]
    public void TheWayOutMovesWhereThereIsNothingToDoButRead(string before, string lesson, bool moves)
    {
        Open(before);
        Running.FinishLesson();
        game.Seconds(1);
        Open(lesson);
        var sizes = new HashSet<float>();
        for (var i = 0; i < 5; i++)
        {
            game.Seconds(.3);
            sizes.Add(game.Find("Content/Back").Transform.LocalScale.X);
        }
        Assert.Equal(moves, !sizes.SetEquals([1]));
    }

    [Fact]
    public void ALessonCanBeLeftWhileASceneIsPlayed()
    {
        var scene = SceneObject.Instantiate(Asset<Template>("world/play")).Get<ActionSequenceStarter>()!;
        scene.AddAction(new WaitAction(60));
        scene.OverrideAllowSkip(false);
        scene.Trigger(game.Find("Player"));
        Start("p1g1");
        game.Tap(Key.Escape);
        Assert.False(Asset<UIScreen>("screens/lesson").IsInStack.Value);
        Assert.Equal(LessonState.NotStarted, Running.CurrentLessonState.Value);
    }

    /// <summary>It was meant for the picture before it.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(null)]
    public void APressInTheMomentInWhichTheFirstPageOpensDoesNotTurnIt(Key? key)
    {
        Start("toAnd");
        game.Until(static () => Running.CurrentLessonState.Value.IsLessonPage());
        game.Seconds(.2);
        Press();
        Assert.Equal(LessonState.LessonExplanationPage, Running.CurrentLessonState.Value);
        game.Seconds(.6);
        Press();
        Assert.Equal(LessonState.Exercice, Running.CurrentLessonState.Value);

        void Press()
        {
            if (key is { } one) game.Tap(one);
            else game.Click("PageNext");
            game.Frames(4);
        }
    }

    public void Dispose() => game.Dispose();

    void Start(string lesson)
    {
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: true);
        game.Seconds(.5);
    }

    void Open(string lesson)
    {
        Start(lesson);
        WaitForPage();
    }

    FlashCardAssociationExercice OpenCards()
    {
        Open("p1g1");
        while (Running.CurrentExercice.Value is not FlashCardAssociationExercice)
        {
            if (Running.CurrentLessonState.Value.IsLessonPage()) game.Click("PageNext");
            else Answer(Running.CurrentExercice.Value!);
            game.Seconds(.8);
        }
        return (FlashCardAssociationExercice)Running.CurrentExercice.Value;
    }

    static string CardOf(FlashCardAssociationExercice cards, int word) =>
        $"Card{Enumerable.Range(1, cards.Entries.Length).First(x => cards.GetFlashCard(x - 1).Entry == cards.Entries[word])}";

    void WaitForPage() => game.Until(() => Running.CurrentLessonState.Value.IsLessonPage() && game.FindOrNone("Curtain") is null);

    void PlayToTheEnd()
    {
        var seen = new HashSet<Type>();
        for (var i = 0; i < 100 && Running.CurrentLessonState.Value != LessonState.NotStarted; i++)
        {
            Assert.Empty(KeyHints.FindCovered(game));
            if (Running.CurrentLessonState.Value.IsLessonPage())
            {
                game.Click("PageNext");
                continue;
            }
            var exercise = Running.CurrentExercice.Value!;
            if (seen.Add(exercise.GetType())) game.Screenshot("lesson-" + exercise.GetType().Name);
            Answer(exercise);
            Assert.True(exercise.IsFinished(), $"{exercise.GetType().Name} takes no answer.");
            game.Seconds(.8);
        }
    }

    void Answer(Exercice exercise)
    {
        if (exercise is FlashCardAssociationExercice cards) Match(cards);
        else if (exercise is PutSentenceInCorrectOrderExercice sentence) Order(sentence);
        else Write(((TextAnswerBasedExercice)exercise).GetCorrectAnswer());
    }

    void Match(FlashCardAssociationExercice cards)
    {
        // Whoever takes another word has changed their mind about the first.
        game.Click("Word1");
        for (var word = cards.Entries.Length - 1; word >= 0; word--)
        {
            var card = Enumerable.Range(0, cards.Entries.Length).First(x => cards.GetFlashCard(x).Entry == cards.Entries[word]);
            game.Click($"Word{word + 1}");
            if (word == 2) game.Screenshot("lesson-matching");
            game.Click($"Card{card + 1}");
            game.Frames(2);
        }
    }

    /// <summary>The lesson goes on once the whole sentence was said.</summary>
    void Order(PutSentenceInCorrectOrderExercice exercise)
    {
        Place(MovableBlocks(exercise));
        game.Until(() => Running.CurrentExercice.Value != exercise || Running.CurrentLessonState.Value == LessonState.NotStarted, 20);
    }

    static IEnumerable<JapaneseSentenceBlock> MovableBlocks(PutSentenceInCorrectOrderExercice exercise) =>
        exercise.ExerciceSentence!.GetBlocks().Where(static x => x.IsMovable());

    void Place(IEnumerable<JapaneseSentenceBlock> wanted)
    {
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        foreach (var block in wanted)
        {
            var place = blocks.GetPendingIndex(blocks.GetIndexInPending(block));
            var button = (RectTransform)game.Find("Offered").Children[place].Transform;
            game.Devices.Click(button.ToScreen(button.Rect.Center));
            game.Frames(2);
        }
    }

    void Write(string kana)
    {
        game.Seconds(.3);
        game.Click("Field");
        game.Type(kana);
        game.Tap(Key.Enter);
    }
}
