using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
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
            // So much at once brings messages along.
            Patience.While(() => stack.GetLast() is { } last && last != screen, () =>
            {
                stack.GetLast()!.Close();
                game.Seconds(.8);
            });
            faults.AddRange(FindUnreached(game).Select(x => $"{name}: {x}"));
            stack.CloseAll();
            game.Seconds(.5);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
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
            .Select(static x => x.Object.HierarchyName));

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
