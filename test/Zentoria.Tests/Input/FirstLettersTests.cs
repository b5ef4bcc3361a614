using System.Numerics;
using R3;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Questions;
using Zentoria.Game.Introduction;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Save.Manager;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Exams;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Console;
using Zentoria.World.Characters;
using Zentoria.World.Puzzles;

namespace Zentoria.Tests.Input;

/// <summary>Where a text field opens ready to be typed into, no letter is lost from the frame on in which it is seen, and none comes from before.</summary>
public sealed class FirstLettersTests : IDisposable
{
    public enum Rhythm { Slowly, ALetterAFrame, AllInOneFrame }

    const string letters = "kotoba", kana = "ことば";

    readonly TestGame game = new("tottoriCafe");

    public FirstLettersTests() => TutorialOptions.Instance.Enable.Value = false;

    public static TheoryData<string, Rhythm> Places
    {
        get
        {
            var data = new TheoryData<string, Rhythm>();
            string[] places =
            [
                "word lesson", "next word", "form lesson", "test", "next question", "battle", "talk", "clock", "name", "name in kana", "introduction",
                "console", "feedback",
            ];
            foreach (var place in places)
                foreach (var rhythm in Enum.GetValues<Rhythm>()) data.Add(place, rhythm);
            return data;
        }
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Places))]
    public void EachLetterArrives(string place, Rhythm rhythm)
    {
        var (field, expected) = GoTo(place);
        // Nobody means a field that is not there yet.
        do
        {
            game.Devices.Type("u");
            game.Frames();
        }
        while (game.FindOrNone(field) is null);
        Type(rhythm);
        game.Seconds(.3);
        Assert.Equal(expected, game.Get<InputField>(field).Value);
    }

    /// <summary>E leads on where somebody speaks, and is pressed once too often: on and on, or after the text was read to its end.</summary>
    [Theory]
    [InlineData("talk", .25)]
    [InlineData("talk", .8)]
    [InlineData("talk", 9)]
    [InlineData("introduction", .25)]
    public void ALetterThatLedOnWritesNothing(string place, double pause)
    {
        var (field, _) = GoTo(place);
        for (var isSeen = false; !isSeen;)
        {
            game.Devices.Type("e");
            for (var end = game.App.Time.Time + pause; game.App.Time.Time < end && !(isSeen && pause > 1);)
            {
                game.Frames();
                isSeen = game.FindOrNone(field) is not null;
            }
        }
        game.Devices.Type("e");
        game.Seconds(.2);
        Assert.Equal("", game.Get<InputField>(field).Value);
        game.Type("te");
        Assert.Equal(place == "talk" ? "て" : "te", game.Get<InputField>(field).Value);
    }

    [Theory]
    [InlineData(Rhythm.Slowly)]
    [InlineData(Rhythm.ALetterAFrame)]
    [InlineData(Rhythm.AllInOneFrame)]
    public void EachLetterArrivesInASearchThatIsChosen(Rhythm rhythm)
    {
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(1);
        new Hands(game, Way.Keyboard).GoTo(game.Find("Search"));
        Type(rhythm);
        Assert.Equal(letters, game.Get<InputField>("Search").Value);
    }

    void Type(Rhythm rhythm)
    {
        if (rhythm == Rhythm.AllInOneFrame) game.Devices.Type(letters);
        else
            foreach (var letter in letters)
            {
                game.Devices.Type(letter.ToString());
                game.Frames(rhythm == Rhythm.Slowly ? 9 : 1);
            }
        game.Frames(2);
    }

    /// <summary>Up to the press that brings the field.</summary>
    (string Field, string Expected) GoTo(string place)
    {
        switch (place)
        {
            case "word lesson":
                OpenLesson("p1g1");
                game.Devices.Tap(Key.Enter);
                return ("Field", kana);
            case "next word":
                OpenLesson("p1g1");
                game.Tap(Key.Enter);
                AnswerExercise();
                game.Until(static () => Lesson.CurrentLessonState.Value.IsLessonPage());
                game.Seconds(1.2);
                game.Devices.Tap(Key.Enter);
                return ("Field", kana);
            case "form lesson":
                OpenLesson("iNo");
                Patience.While(static () => Lesson.CurrentExercice.Value is not WriteConjugationFormExercice || Lesson.CurrentLessonState.Value.IsLessonPage(), () =>
                {
                    if (Lesson.CurrentLessonState.Value.IsLessonPage()) Lesson.ContinueLesson();
                    else Lesson.CurrentExercice.Value!.AutoFinish();
                    game.Seconds(.6);
                });
                game.Click("PageBack");
                game.Seconds(1);
                game.Devices.Tap(Key.Enter);
                return ("Field", kana);
            case "test":
                PrepareTest();
                OnPress(Asset<UIScreen>("screens/test").Open);
                return ("Field", kana);
            case "next question":
                PrepareTest();
                Asset<UIScreen>("screens/test").Open();
                game.Seconds(1);
                game.Type("umi");
                game.Tap(Key.Enter);
                game.Seconds(2);
                game.Devices.Tap(Key.Enter);
                return ("Field", kana);
            case "battle":
                foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues())
                    Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
                foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
                    Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
                StoryStarts.Instance.Start(["battle", "cranes"]);
                game.Until(static () => BattleManager.Instance!.Get<BattleDataContainer>()!.BattleStateProp.Value == BattleState.Introduction);
                game.Seconds(1);
                game.Devices.Tap(Key.Enter);
                return ("Writing/Field", kana);
            case "talk":
                NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/plane/meal"), Asset<NPCData>("people/tome"), forceOpen: false);
                return ("Kana/Field", kana);
            case "clock":
                game.App.Scenes.LoadNow("roadKurashiki1ClockShop", SceneLoadMode.Single);
                game.SeeSceneOut();
                OnPress(static () =>
                    Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/redClock"), Asset<UIScreen>("screens/clock")));
                return ("Reading/Field", kana);
            case "name":
                OnPress(Asset<UIScreen>("screens/playerName").Open);
                return ("NameField", letters);
            case "name in kana":
                Asset<UIScreen>("screens/playerName").Open();
                game.Seconds(1);
                game.Devices.Click(game.Find("KanaTab").Rect().ToScreen(Vector2.Zero));
                return ("KanaField", kana);
            case "introduction":
                SaveManager.Instance!.StartNewGame();
                game.Until(() => game.FindOrNone("Speech") is not null && game.IsShown, 20);
                var introduction = game.App.Scenes.FindComponents<IntroductionDataContainer>()[0];
                game.Until(() => introduction.CurrentStepIndex > 0);
                var steps = Asset<IntroductionData>("introduction-steps").GetSteps().ToArray();
                Patience.While(() => steps[introduction.CurrentStepIndex].ScreenType != IntroductionScreenType.PlayerName, introduction.GoToNextStep);
                return ("NameField", letters);
            case "console":
                _ = DevConsoleManager.Instance;
                game.Devices.Tap(Key.F9);
                return ("Line", letters);
            case "feedback":
                OnPress(Asset<UIScreen>("screens/feedback").Open);
                return ("Question/Message", letters);
            default:
                throw new NotSupportedException(place);
        }
    }

    /// <summary>In the part of the next frame in which presses are heard.</summary>
    static void OnPress(Action open) => InputSystem.Instance.AfterUpdate.Take(1).Subscribe(_ => open());

    static LessonDataContainer Lesson => LessonManager.Instance!.Get<LessonDataContainer>()!;

    void AnswerExercise()
    {
        game.Seconds(1);
        game.Type(((TextAnswerBasedExercice)Lesson.CurrentExercice.Value!).GetCorrectAnswer());
        game.Tap(Key.Enter);
    }

    static void PrepareTest()
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        Asset<LanguageTestVariable>("exams/current-test")
            .SetValue(new SimpleTest(0, [.. new[] { "K00005", "K00006" }.Select(x => new WordReadingWithoutExempleOpenQuestion(words.Get(x)!))]));
    }

    void OpenLesson(string lesson)
    {
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: true);
        game.Until(() => Lesson.CurrentLessonState.Value.IsLessonPage() && game.FindOrNone("Curtain") is null);
        game.Seconds(1);
    }
}
