using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Drawing;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Toolkit.Console;
using Zentoria.World.Walking;

namespace Zentoria.Tests.Interface;

/// <summary>Many players double-click whatever they mean.</summary>
public sealed class DoubleClickTests : IDisposable
{
    const string place = "tottoriCafe";

    readonly TestGame game = new(place);

    static UIScreenStack Stack => Asset<UIScreenStack>("screens/stack");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ADoubleClickOnAnyButtonDoesWhatOneClickDoes()
    {
        TutorialOptions.Instance.Enable.Value = false;
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        var (tried, faults) = (0, new List<string>());
        foreach (var name in AnyScreen.Names.Concat(AnyScreen.OfWord))
            foreach (var button in Open(name).Select(static x => x.Object.Name).ToArray())
            {
                var once = Click(name, button, clicks: 1);
                var twice = Click(name, button, clicks: 2);
                tried++;
                if (once != twice) faults.Add($"{name}/{button}: {once}; twice: {twice}");
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        Assert.True(tried > 100, $"Only {tried} buttons were found.");
    }

    /// <summary>The two dots of が are no double click either.</summary>
    [Fact]
    public void ADoubleClickOnWhatOpensASheetWritesNothingOnIt()
    {
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        Asset<UIScreen>("screens/word").Open();
        game.Seconds(1);
        var button = MiddleOf(game.Get<Button>("Write"));
        Press(button);
        Press(button);
        Assert.True(Asset<UIScreen>("screens/calligraphy").IsVisible.Value);
        Assert.Empty(Lines());
        Press(button);
        Press(button + new Vector2(12, 0));
        Assert.Equal(2, Lines().Count());

        IEnumerable<UILineRenderer> Lines() => game.App.Scenes.FindComponents<UILineRenderer>().Where(static x => x.IsActiveAndEnabled);

        void Press(Vector2 place)
        {
            game.Devices.MoveTo(place);
            game.Devices.Press(game.Devices.Mouse.LeftButton);
            game.Frames(4);
            game.Devices.Release(game.Devices.Mouse.LeftButton);
            game.Seconds(.15);
        }
    }

    [Theory]
    [InlineData(3), InlineData(6)]
    public void SeveralQuickPressesOfAKeyAnswerAPopupOnce(int framesBetween)
    {
        TutorialOptions.Instance.Enable.Value = false;
        var answers = 0;
        PopupManager.Instance!.Create(Asset<PopupBlueprint>("popups/confirmation")).SetConfirmAction(() => answers++).Show();
        game.Seconds(1);
        game.Tap(Key.RightArrow);
        Assert.Equal("Confirm", game.Chosen?.Object.Name);
        game.Seconds(.5);
        for (var i = 0; i < 3; i++)
        {
            game.Devices.Tap(Key.Enter);
            game.Frames(framesBetween);
        }
        Assert.Equal((1, true), (answers, Stack.IsEmpty));
    }

    /// <summary>One of each kind that can be seen and pressed. On keys, and on what counts up, each click counts.</summary>
    Selectable[] Open(string screen)
    {
        game.Until(() => game.IsShown, 20);
        Stack.CloseAll();
        game.Seconds(.4);
        if (game.App.Scenes.Loaded.Any(static x => x.Path != place)) game.App.Scenes.LoadNow(place, SceneLoadMode.Single);
        game.Frames(10);
        var wanted = Asset<UIScreen>("screens/" + screen);
        wanted.Open();
        game.Seconds(.7);
        // So much at once brings messages along.
        Patience.While(() => Stack.GetLast() is { } last && last != wanted, () =>
        {
            Stack.GetLast()!.Close();
            game.Seconds(.7);
        });
        return game.App.Scenes.FindComponents<Selectable>()
            .Where(static x => x is Button or Toggle or DropDown && x.IsActiveAndEnabled && x.IsInteractable() && IsOnTop(x))
            .Where(static x => !x.Object.Components.Any(static y => y is IQuickClickHandler)).DistinctBy(static x => x.Object.Name).ToArray();
    }

    static bool IsOnTop(Selectable one)
    {
        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(MiddleOf(one), hits);
        for (var at = hits.FirstOrDefault().Object; at is not null; at = at.Parent)
            if (at == one.Object) return true;
        return false;
    }

    static Vector2 MiddleOf(Selectable one) => one.Rect.ToScreen(one.Rect.Rect.Center);

    /// <returns>What has changed by it.</returns>
    string Click(string screen, string button, int clicks)
    {
        if (Array.Find(Open(screen), x => x.Object.Name == button) is not { } target) return "gone";
        var wasOn = target is Toggle { IsOn: true };
        var player = game.Find("Player");
        var start = player.Transform.Position;
        var middle = MiddleOf(target);
        for (var i = 0; i < clicks; i++)
        {
            game.Devices.Click(middle);
            game.Seconds(.2);
        }
        game.Seconds(1.2);
        // A tab is remembered, a switch turns each time.
        var change = target is { IsDestroyed: false } and Toggle toggle && (toggle.Group is null ? toggle.IsOn != wasOn : toggle.IsOn)
            ? "turned"
            : target is DropDown { IsDestroyed: false, IsExpanded: true } ? "open" : "";
        var walked = game.FindOrNone("Player") == player && player.Transform.Position != start ? "walked" : "";
        return $"{string.Join(" > ", Stack.Stack.Select(static x => x.Name))} {change}{walked} {game.App.Scenes.Active.Path}";
    }
}
