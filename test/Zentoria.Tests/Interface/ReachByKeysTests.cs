using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Save.Storage;
using Zentoria.Tests.Exams;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Interface;

/// <summary>Moves lead where one expects it.</summary>
public sealed class ReachByKeysTests
{
    [Fact]
    public void UpAndDownLeadFromSettingToSettingAndLeftToTheirTab()
    {
        using var game = new TestGame("tottoriCafe");
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.8);
        var faults = new List<string>();
        foreach (var tab in game.Find("Groups").Children.Where(static x => x.Active).ToArray())
        {
            game.Click(tab.Rect().WorldCenter);
            game.Frames(10);
            var rows = game.Find("Body/Content").Children
                .Where(static x => x.ActiveInHierarchy && x.GetAllInChildren<BaseUINavigationTarget>().Any(static x => x.IsActiveAndEnabled)).ToArray();
            for (var i = 0; i < rows.Length; i++)
                foreach (var from in rows[i].GetAllInChildren<BaseUINavigationTarget>().Where(static x => x.IsActiveAndEnabled).ToArray())
                    foreach (var (move, next) in new[]
                    {
                        (Key.DownArrow, rows[Math.Min(i + 1, rows.Length - 1)]), (Key.UpArrow, i == 0 ? null : rows[i - 1]), (Key.LeftArrow, tab),
                    })
                    {
                        var isAlongRow = from is SliderUINavigationTarget || rows[i].GetInChildren<BaseUINavigationTarget>() != from;
                        if (next is null || move is Key.LeftArrow && isAlongRow) continue;
                        UINavigator.Instance!.Select(from, fromNavigation: true, force: false);
                        game.Frames(6);
                        game.Tap(move);
                        if (game.Chosen?.Object is not { } to || !IsBelow(to, next))
                            faults.Add($"{tab.Name}, {rows[i].Name}: {move} leads to {game.Chosen?.Object.HierarchyName}, not to {next.Name}");
                    }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Though the journeys above them are broader, and the fourth is hidden behind them.</summary>
    [Theory]
    [InlineData("More/Options", Key.UpArrow, "Continue", "New")]
    [InlineData("More/Credits", Key.UpArrow, "Continue", "New")]
    [InlineData("More/Quit", Key.UpArrow, "Continue", "New")]
    [InlineData("Continue", Key.DownArrow, "Options", "Credits")]
    [InlineData("New", Key.DownArrow, "Credits", "Quit")]
    public void UpAndDownLeadFromRowToRowOfTheTitle(string from, Key move, params string[] to)
    {
        using var game = new TestGame();
        SceneObject.Instantiate(Asset<Template>("managers/services")).KeepAcrossScenes();
        foreach (var journey in new[] { "first", "second", "third", "fourth" })
        {
            SaveStorage.Current.CreateSaveSlot(journey);
            Asset<SceneTagSaveData>("saves/scene").WriteData(journey, new SerializableSceneTagSaveData { Scene = "takamatsu" });
        }
        game.App.Scenes.LoadNow("title", SceneLoadMode.Single);
        game.Until(() => game.Chosen is not null);
        UINavigator.Instance!.Select(game.Find(from).Get<BaseUINavigationTarget>(), fromNavigation: true, force: false);
        game.Frames(6);
        game.Tap(move);
        Assert.True(to.Contains(game.Chosen?.Object.Name), game.Chosen?.Object.HierarchyName);
    }

    /// <summary>The list below them scrolls whatever is chosen in it to where they hide it.</summary>
    [Theory]
    [InlineData("dictionary", "WordsTab", "Filter", "Choices")]
    [InlineData("dictionary", "KanjiTab", "Filter", "Choices")]
    [InlineData("dictionary", "PartsTab", "Filter", "Choices")]
    [InlineData("lessonBook", null, "Themes", "Filters")]
    [InlineData("lessonBook", null, "Order", "Orders")]
    public void DownLeadsThroughOpenFiltersAndNotOutOfThem(string screen, string? tab, string button, string filters)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        Asset<UIScreen>("screens/" + screen).Open();
        game.Seconds(.8);
        if (tab is not null) game.Click(tab);
        game.Click(button);
        game.Seconds(.3);
        var panel = game.Find(filters);
        UINavigator.Instance!.EnableSystem();
        UINavigator.Instance.Select(panel.GetInChildren<BaseUINavigationTarget>(), fromNavigation: true, force: false);
        for (var i = 0; i < 30; i++)
        {
            game.Frames(6);
            game.Tap(Key.DownArrow);
            Assert.True(IsBelow(game.Chosen?.Object, panel), $"{i}: {game.Chosen?.Object.HierarchyName}");
        }
    }

    /// <summary>The button that says one knows it already is nearer, and leaves out all of it.</summary>
    [Theory]
    [InlineData("moNe")]
    [InlineData("p1g2")]
    public void DownFromALessonsPageLeadsToNext(string lesson)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        game.Until(() => game.IsShown);
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        LessonManager.Instance.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: true);
        game.Seconds(.5);
        if (running.CurrentLessonState.Value == LessonState.NotStarted) running.StartLesson();
        UINavigator.Instance!.EnableSystem();
        game.Until(() => game.Chosen?.Object.Name == "PageNext");
        game.Seconds(1);
        var page = game.Find("Screen/Body");
        var onPage = page.GetAllInChildren<BaseUINavigationTarget>().Where(static x => x.IsElligibleForAction()).ToArray();
        Assert.True(onPage.Length > 1);
        foreach (var start in onPage)
        {
            UINavigator.Instance.Select(start, fromNavigation: true, force: false);
            game.Frames(6);
            for (var i = 0; i < 20 && IsBelow(game.Chosen?.Object, page); i++) game.Tap(Key.DownArrow);
            Assert.True(game.Chosen?.Object.Name == "PageNext", $"{start.Object.HierarchyName} leads to {game.Chosen?.Object.HierarchyName}");
        }
    }

    /// <summary>The button that says one knows it already lies between them, and leaves out all of it.</summary>
    [Fact]
    public void RightFromBackLeadsToNextInALesson()
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        LessonManager.Instance.StartLesson(Asset<LessonData>("lessons/p1g2"), allowSkip: true);
        game.Until(() =>
        {
            if (game.FindOrNone("PageBack") is not null && game.FindOrNone("SkipTopic") is not null) return true;
            if (game.FindOrNone("PageNext") is not null) game.Click("PageNext");
            else running.CurrentExercice.Value?.AutoFinish();
            game.Seconds(1);
            return false;
        }, 60);
        UINavigator.Instance!.EnableSystem();
        UINavigator.Instance.Select(game.Get<BaseUINavigationTarget>("PageBack"), fromNavigation: true, force: false);
        game.Frames(6);
        game.Tap(Key.RightArrow);
        Assert.Equal("PageNext", game.Chosen?.Object.Name);
    }

    /// <summary>Nobody looks for the speaker above the way out.</summary>
    [Fact]
    public void FromTheFirstBlockLeftLeadsToTheQuestion()
    {
        using var game = new TestGame("tottoriCafe");
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        // So much at once brings messages along.
        game.Seconds(20);
        Patience.While(static () => !Asset<UIScreenStack>("screens/stack").IsEmpty, () =>
        {
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.5);
        });
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var sentence = material.Sentences.First(static x => x.Sentence.MoveableBlockCount > 5);
        Asset<LanguageTestVariable>("exams/current-test").SetValue(
            new SimpleTest(0, new PutSentenceInCorrectOrderFromAudioQuestion(material.Words[0], sentence, 0, material)));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        var offered = game.Find("Offered");
        UINavigator.Instance!.EnableSystem();
        UINavigator.Instance.Select(offered.GetInChildren<BaseUINavigationTarget>(), fromNavigation: true, force: false);
        game.Frames(6);
        game.Tap(Key.LeftArrow);
        Assert.False(IsBelow(game.Chosen?.Object, offered));
        game.Tap(Key.RightArrow);
        Assert.True(IsBelow(game.Chosen?.Object, offered), game.Chosen?.Object.HierarchyName);
    }

    static bool IsBelow(SceneObject? at, SceneObject row)
    {
        while (at is not null && at != row) at = at.Parent;
        return at == row;
    }
}
