using R3;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Game.Introduction;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Minigames;
using Zentoria.Save.Manager;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Exams;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;
using Zentoria.World.Puzzles;

namespace Zentoria.Tests.Interface;

/// <summary>Whatever a click can use, players without a pointer can use, too.</summary>
public sealed class UseByKeysTests : IDisposable
{
    const string place = "tottoriCafe";

    readonly TestGame game = new(place);
    readonly List<string> faults = [];
    KeyReach reach = null!;

    static UIScreenStack Stack => Asset<UIScreenStack>("screens/stack");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void OnEveryScreenAndInAllItOpens(Way way)
    {
        Begin(way);
        foreach (var name in (string[])[.. AnyScreen.Names, .. AnyScreen.OfWord, "register", "logIn", "recoverAccount"])
        {
            Look(name, () => Open(name));
            foreach (var (thing, target) in reach.GetClickable().DistinctBy(static x => x.Object.Name).ToArray())
                Look($"{name}/{target.Name}", () =>
                {
                    Open(name);
                    if (reach.FindClickable(thing)?.Rect() is not { } again) return;
                    game.Click(again.ToScreen(again.Rect.Center));
                    game.Seconds(1);
                });
        }
        Look("kanji", () =>
        {
            Open("dictionary");
            game.Click("PartsTab");
            game.Seconds(.5);
            game.Click("KanjiCells/Kanji");
            game.Seconds(1);
            Assert.True(Asset<UIScreen>("screens/kanji").IsVisible.Value);
        });
        Check();
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void InPopups(Way way)
    {
        Begin(way);
        foreach (var popup in new[] { "confirmation", "advice", "invitation", "information", "news", "error" })
            Look(popup, () =>
            {
                Close();
                PopupManager.Instance!.Create(Asset<PopupBlueprint>("popups/" + popup)).SetConfirmAction(static () => { }).Show();
                game.Seconds(1);
            });
        Look("tutorial", () =>
        {
            Close();
            TutorialOptions.Instance.Enable.Value = true;
            TutorialManager.Instance!.StartTutorial(Asset<TutorialData>("tutorials/pieces"));
            game.Seconds(2);
        });
        TutorialManager.Instance!.FinishTutorial(Asset<TutorialData>("tutorials/pieces"));
        foreach (var puzzle in new[] { "redClock", "greenClock", "locker" })
            Look(puzzle, () =>
            {
                Close();
                var screen = Asset<UIScreen>(puzzle == "locker" ? "screens/lock" : "screens/clock");
                Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/" + puzzle), screen).Subscribe(static _ => { });
                game.Seconds(1);
            });
        Check();
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void InEveryQuestion(Way way)
    {
        Begin(way);
        var battle = BattleManager.Instance!.Get<BattleDataContainer>()!;
        foreach (var question in Questions())
            foreach (var answer in new[] { null, "x", question.Answer.GetFirstAnswer() })
            {
                Look($"test {question.GetType().Name} {answer}", () =>
                {
                    Close();
                    Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question, new SimpleQuestion()));
                    Asset<UIScreen>("screens/test").Open();
                    game.Seconds(1);
                    Answer(game.Find("Panel").GetInParents<TestDataContainer>()!, answer);
                });
                Look($"battle {question.GetType().Name} {answer}", () =>
                {
                    Fight();
                    battle.StartTest();
                    var test = battle.Get<TestDataContainer>()!;
                    test.SetQuestion(question);
                    game.Seconds(1);
                    Answer(test, answer);
                });
            }
        Look("battle begins", Fight);
        Check();

        void Answer(TestDataContainer test, string? answer)
        {
            if (answer is null) return;
            test.AnswerCurrentQuestion(answer, waitBeforeGoingToNextQuestion: true);
            game.Seconds(.7);
        }

        void Fight()
        {
            if (battle.BattleStateProp.Value != BattleState.NotStarted) battle.FinishBattle();
            Close();
            StoryStarts.Instance.Start(["battle", "firstRival"]);
            game.Until(() => battle.BattleStateProp.Value == BattleState.Introduction);
            game.Seconds(1);
        }
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void InEveryLesson(Way way)
    {
        Begin(way);
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        var seen = new HashSet<string>();
        foreach (var key in new[] { "moNe", "masu", "p1g2" })
        {
            for (var step = 0; TurnTo(key, step); step++)
                if (seen.Add(NameOfPage()))
                {
                    var now = step;
                    Look($"{key} {seen.Last()}", () => TurnTo(key, now));
                }
            Look($"{key} end", static () => { });
        }
        Check();

        string NameOfPage() => running.CurrentLessonState.Value.IsLessonPage()
            ? running.CurrentLessonState.Value.ToString()
            : running.CurrentExercice.Value!.GetType().Name;

        bool TurnTo(string key, int step)
        {
            Close();
            if (running.CurrentLessonState.Value != LessonState.NotStarted) running.FinishLesson();
            Close();
            LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + key), allowSkip: true);
            game.Seconds(.5);
            if (running.CurrentLessonState.Value == LessonState.NotStarted) running.StartLesson();
            game.Seconds(4);
            for (var i = 0; i < step; i++)
            {
                if (!running.CurrentLessonState.Value.IsLessonPage()) running.CurrentExercice.Value!.AutoFinish();
                else if (running.HasNoExercice) running.FinishLesson();
                else running.ContinueLesson();
                game.Seconds(1);
                if (running.CurrentLessonState.Value == LessonState.NotStarted) return false;
            }
            return true;
        }
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void InEveryKindOfTalk(Way way)
    {
        Begin(way);
        foreach (var (kind, panel) in new[] { ("choose", "Answer1"), ("type", "KanaPad"), ("order", "Sentence"), ("pay", "Purse") })
            foreach (var hasHint in new[] { true, false })
            {
                var type = Asset<AnswerType>("dialogues/" + kind);
                var talk = Asset<TalkBook>("talks").Places.SelectMany(static x => x.Blocks.Where(static y => y.Kind == "talk").Select(y => x.Talk(y.Key)))
                    .FirstOrDefault(x => x?.AnswerType == type && x.HasHint() == hasHint && x.GetAnswers().Length > 0);
                if (talk is null) continue;
                Look($"{kind}{(hasHint ? " with a hint" : "")}", () =>
                {
                    Close();
                    NPCDialogueManager.Instance!.StartDialogueWithNPC(talk, Asset<NPCData>("people/tome"), forceOpen: false);
                    game.Until(() =>
                    {
                        if (game.FindOrNone(panel) is not null) return true;
                        game.Tap(Key.Enter);
                        game.Seconds(.5);
                        return false;
                    }, 60);
                    game.Seconds(1);
                });
            }
        Check();
    }

    [Theory]
    [InlineData(Way.Keyboard, "quillrun")]
    [InlineData(Way.Gamepad, "quillrun")]
    [InlineData(Way.Keyboard, "dartfold")]
    [InlineData(Way.Gamepad, "dartfold")]
    public void InMinigames(Way way, string name)
    {
        Begin(way);
        var events = Asset<MinigameEvents>("minigames/events");
        Look(name, Enter);
        Look(name + " plays", () =>
        {
            Enter();
            events.StartGame();
            game.Seconds(3);
        });
        Look(name + " rests", () =>
        {
            Enter();
            events.StartGame();
            game.Seconds(2);
            events.PauseGame();
            game.Seconds(1);
        });
        Check();

        void Enter()
        {
            Close();
            if (game.FindOrNone("Stage") is not null) events.LeaveGame();
            game.Until(() => game.FindOrNone("Stage") is null && game.IsShown, 20);
            StoryStarts.Instance.Start(["game", name]);
            game.Until(() => game.FindOrNone("Play") is { ActiveInHierarchy: true }, 15);
            game.Seconds(2);
        }
    }

    [Theory]
    [InlineData(Way.Keyboard, "title")]
    [InlineData(Way.Gamepad, "title")]
    [InlineData(Way.Keyboard, "landing1")]
    [InlineData(Way.Gamepad, "landing1")]
    public void InScenes(Way way, string scene)
    {
        Begin(way);
        Look(scene, () =>
        {
            game.App.Scenes.LoadNow(scene, SceneLoadMode.Single);
            game.Seconds(4);
        });
        Check();
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void InTheIntroduction(Way way)
    {
        reach = new KeyReach(game, way);
        foreach (var (step, panel) in new[] { (IntroductionScreenType.PlayerName, "Proposal1"), (IntroductionScreenType.PlayerSkin, "Looks/Figure") })
            Look(step.ToString(), () =>
            {
                SaveManager.Instance!.CloseSlot();
                game.App.Scenes.LoadNow("empty", SceneLoadMode.Single);
                SaveManager.Instance.StartNewGame();
                game.Until(() => game.FindOrNone("Speech") is not null && game.IsShown, 20);
                var introduction = game.App.Scenes.FindComponents<IntroductionDataContainer>()[0];
                game.Until(() => introduction.CurrentStepIndex > 0);
                var steps = Asset<IntroductionData>("introduction-steps").GetSteps().ToArray();
                Patience.While(() => steps[introduction.CurrentStepIndex].ScreenType != step, introduction.GoToNextStep);
                game.Until(() => game.FindOrNone(panel) is not null);
                game.Seconds(2);
            });
        Check();
    }

    /// <summary>With everything there is to use.</summary>
    void Begin(Way way)
    {
        reach = new KeyReach(game, way);
        TutorialOptions.Instance.Enable.Value = false;
        GameOptions.Instance.DisplayLearntTooMuchWarning.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        // So much at once brings messages along.
        game.Seconds(20);
        Close();
    }

    void Look(string where, Action open) => faults.AddRange(reach.Find(open).Select(x => $"{where}: {x}"));

    void Check() => Assert.True(faults.Count == 0, string.Join("\n", faults));

    void Open(string screen)
    {
        Close();
        if (game.App.Scenes.Loaded.Any(static x => x.Path != place))
        {
            game.App.Scenes.LoadNow(place, SceneLoadMode.Single);
            game.Seconds(1);
        }
        var wanted = Asset<UIScreen>("screens/" + screen);
        wanted.Open();
        game.Seconds(.8);
        Patience.While(() => Stack.Stack.Any(x => x != wanted), () =>
        {
            Stack.Stack.First(x => x != wanted).CloseAlone();
            game.Seconds(.8);
        });
    }

    void Close()
    {
        game.Until(() => game.IsShown, 20);
        Patience.While(static () => !Stack.IsEmpty, () =>
        {
            Stack.CloseAll();
            game.Seconds(.5);
        });
    }

    /// <summary>One of each kind.</summary>
    static IEnumerable<TestQuestion> Questions()
    {
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var config = new BattleTestConfigData().With("questionTypes", Enum.GetValues<TestQuestionType>().Aggregate(static (x, y) => x | y));
        return new BattleTest(material.Words.Take(400), config, material).GetQuestions().DistinctBy(static x => x.GetType());
    }
}
