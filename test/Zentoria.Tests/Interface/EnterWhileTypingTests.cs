using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Input;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Exams;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Interface;

/// <summary>Whoever looks up a word of the question has not finished the answer.</summary>
public sealed class EnterWhileTypingTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    static UIScreenStack Stack => Asset<UIScreenStack>("screens/stack");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("review", 6)]
    [InlineData("battle", 4)]
    [InlineData("lesson", 6)]
    [InlineData("talk", 8)]
    public void HandsInTheAnswerOnlyFromItsFieldAndItsKey(string where, int least)
    {
        TutorialOptions.Instance.Enable.Value = false;
        GameOptions.Instance.DisplayLearntTooMuchWarning.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        game.Seconds(20);
        var faults = new List<string>();
        var tried = new HashSet<string>();
        while (true)
        {
            Open(where);
            // The other one is that of the whole game, for fields without keys of their own.
            var data = game.App.Scenes.FindComponents<VirtualKeyboardInputData>().Find(static x => x.Object is { ActiveInHierarchy: true, Parent: not null })!;
            data.SetValue("か", appendCarret: true, fromInputField: false);
            game.Frames(6);
            var target = game.App.Scenes.FindComponents<BaseUINavigationTarget>().Find(x => x.IsElligibleForAction() && !tried.Contains(x.Object.HierarchyName)
                && x is not InputFieldUINavigationTarget && x.Get<KeyboardValidateKey>() is null);
            if (target is null) break;
            tried.Add(target.Object.HierarchyName);
            var submitted = false;
            using var submitting = data.OnInputSubmit.Subscribe(_ => submitted = true);
            UINavigator.Instance!.EnableSystem();
            UINavigator.Instance.Select(target, fromNavigation: true, force: false);
            game.Seconds(.6);
            // In some places only Escape leads back.
            if (game.Chosen != target.RectTransform) continue;
            game.Tap(Key.Enter);
            game.Frames(6);
            if (submitted) faults.Add(target.Object.HierarchyName);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.True(tried.Count >= least, string.Join('\n', tried));
    }

    void Open(string where)
    {
        game.Until(() => game.IsShown, 20);
        var (battle, running) = (BattleManager.Instance!.Get<BattleDataContainer>()!, LessonManager.Instance!.Get<LessonDataContainer>()!);
        if (battle.BattleStateProp.Value != BattleState.NotStarted) battle.FinishBattle();
        if (running.CurrentLessonState.Value != LessonState.NotStarted) running.FinishLesson();
        Patience.While(static () => !Stack.IsEmpty, () =>
        {
            Stack.CloseAll();
            game.Seconds(.5);
        });
        var question = new WordReadingWithoutExempleOpenQuestion(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00005")!);
        switch (where)
        {
            case "review":
                Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(0, question));
                Asset<UIScreen>("screens/test").Open();
                break;
            case "battle":
                StoryStarts.Instance.Start(["battle", "firstRival"]);
                game.Until(() => battle.BattleStateProp.Value == BattleState.Introduction);
                game.Seconds(1);
                battle.StartTest();
                battle.Get<TestDataContainer>()!.SetQuestion(question);
                break;
            case "lesson":
                LessonManager.Instance.StartLesson(Asset<LessonData>("lessons/p1g2"), allowSkip: true);
                game.Seconds(.5);
                if (running.CurrentLessonState.Value == LessonState.NotStarted) running.StartLesson();
                game.Seconds(2);
                Patience.While(() => running.CurrentLessonState.Value.IsLessonPage() || running.CurrentExercice.Value is not TextAnswerBasedExercice, () =>
                {
                    if (running.CurrentLessonState.Value.IsLessonPage()) running.ContinueLesson();
                    else running.CurrentExercice.Value?.AutoFinish();
                    game.Seconds(1);
                });
                break;
            case "talk":
                var type = Asset<AnswerType>("dialogues/type");
                var talk = Asset<TalkBook>("talks").Places.SelectMany(static x => x.Blocks.Where(static y => y.Kind == "talk").Select(y => x.Talk(y.Key)))
                    .First(x => x?.AnswerType == type && x.HasHint() && x.GetAnswers().Length > 0)!;
                NPCDialogueManager.Instance!.StartDialogueWithNPC(talk, Asset<NPCData>("people/tome"), forceOpen: false);
                game.Until(() =>
                {
                    if (game.FindOrNone("KanaPad") is not null) return true;
                    game.Tap(Key.Enter);
                    game.Seconds(.5);
                    return false;
                }, 60);
                break;
        }
        game.Seconds(1);
    }
}
