using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Interface;

/// <summary>Whoever plays without a pointer gets to everything that can be chosen.</summary>
public sealed class ReachByKeysTests
{
    static readonly Key[] moves = [Key.DownArrow, Key.RightArrow, Key.UpArrow, Key.LeftArrow];

    [Fact]
    public void FromTheFirstButtonMovesLeadToAllOthers()
    {
        using var game = new TestGame("tottoriCafe") { IsDrawn = false };
        TutorialOptions.Instance.Enable.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        var stack = Asset<UIScreenStack>("screens/stack");
        var faults = new List<string>();
        foreach (var name in AnyScreen.Names.Concat(AnyScreen.OfWord))
        {
            var screen = Asset<UIScreen>("screens/" + name);
            screen.Open();
            game.Seconds(.8);
            // So much at once brings messages along, which lie over a screen also when it opened after them.
            Patience.While(() => stack.Stack.Any(x => x != screen), () =>
            {
                stack.Stack.First(x => x != screen).CloseAlone();
                game.Seconds(.8);
            });
            faults.AddRange(FindUnreached(game).Select(x => $"{name}: {x}"));
            stack.CloseAll();
            game.Seconds(.5);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void UpAndDownLeadFromSettingToSetting()
    {
        using var game = new TestGame("tottoriCafe") { IsDrawn = false };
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
                    foreach (var (move, next) in new[] { (Key.DownArrow, Math.Min(i + 1, rows.Length - 1)), (Key.UpArrow, i - 1) })
                    {
                        if (next < 0) continue;
                        UINavigator.Instance!.Select(from, fromNavigation: true, force: false);
                        game.Frames(6);
                        game.Tap(move);
                        if (game.Chosen?.Object is not { } to || !IsBelow(to, rows[next]))
                            faults.Add($"{tab.Name}, {rows[i].Name}: {move} leads to {game.Chosen?.Object.HierarchyName}, not to {rows[next].Name}");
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
        using var game = new TestGame { IsDrawn = false };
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
        using var game = new TestGame("tottoriCafe") { IsDrawn = false };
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

    static bool IsBelow(SceneObject? at, SceneObject row)
    {
        while (at is not null && at != row) at = at.Parent;
        return at == row;
    }

    static IEnumerable<string> FindUnreached(TestGame game)
    {
        game.Tap(Key.DownArrow);
        var reached = new HashSet<BaseUINavigationTarget>();
        var next = new Queue<BaseUINavigationTarget>();
        var faults = new List<string>();
        Note();
        while (next.TryDequeue(out var from))
            foreach (var move in moves)
            {
                if (!from.IsActiveAndEnabled || !from.IsElligibleForAction()) break;
                UINavigator.Instance!.Select(from, fromNavigation: true, force: false);
                // So soon a second move the same way would be a trembling stick.
                game.Frames(6);
                game.Tap(move);
                game.Frames(5);
                if (move is Key.DownArrow or Key.UpArrow && game.Chosen?.Object is { } to && IsInListBeside(from.Object, to))
                    faults.Add($"{from.Object.HierarchyName}: {move} leads aside to {to.HierarchyName}");
                Note();
            }
        return faults.Concat(game.App.Scenes.FindComponents<BaseUINavigationTarget>()
            .Where(x => x.IsActiveAndEnabled && x.IsElligibleForAction() && x.Object.GetInParents<RecyclingListItem>() is null && !reached.Contains(x))
            .Select(static x => x.Object.HierarchyName)
            // Made anew for each word on the way; the screen of a word shows the same.
            .Where(static x => !x.Contains("WordsPage > Detail")));

        void Note()
        {
            if (game.Chosen?.Object.Get<BaseUINavigationTarget>() is { } at && reached.Add(at)) next.Enqueue(at);
        }
    }

    /// <summary>Rows may also be chosen there that were scrolled out of sight.</summary>
    static bool IsInListBeside(SceneObject from, SceneObject to)
    {
        if (to.GetInParents<ScrollView>() is not { } list || from.GetInParents<ScrollView>() == list) return false;
        return IsInRowWith(Vector2.UnitX, Vector2.UnitY) && !IsInRowWith(Vector2.UnitY, Vector2.UnitX);

        bool IsInRowWith(Vector2 along, Vector2 across) => NavigationBestTargetBrain.GetAxisRanges(list.Viewport, along, across)
            .IsInLineWith(NavigationBestTargetBrain.GetAxisRanges(from.Rect(), along, across));
    }
}
