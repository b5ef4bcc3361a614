using R3;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Scrolling;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Input;

public sealed class MenuTests
{
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhoComesBackToTheMenuIsWhereTheyLeftIt(Way way)
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, way);
        game.Until(() => game.IsShown);
        hands.OpenMenu();
        game.Seconds(.5);
        Assert.Equal("Continue", game.Chosen?.Object.Name);
        hands.Use("Game/Options");
        game.Seconds(.5);
        hands.GoBack();
        game.Seconds(.5);
        Assert.Equal("Options", game.Chosen?.Object.Name);
    }

    [Fact]
    public void WhoHasWrittenAWordIsBackOnItsButton()
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, Way.Keyboard);
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        Asset<UIScreen>("screens/word").Open();
        game.Seconds(.7);
        hands.Use("Card/Write");
        game.Seconds(.7);
        hands.GoBack();
        game.Seconds(.7);
        Assert.Equal("Write", game.Chosen?.Object.Name);
    }

    [Theory]
    [InlineData("Game/Options", "Journeys")]
    [InlineData("Things/Quests", "Games")]
    public void KeysGoOnFromThePageThatTheMouseHasOpened(string page, string below)
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, Way.Mouse);
        game.Until(() => game.IsShown);
        hands.OpenMenu();
        game.Seconds(.5);
        hands.Use(page);
        game.Seconds(.5);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        game.Tap(Key.DownArrow);
        Assert.Equal(below, game.Chosen?.Object.Name);
    }

    /// <summary>Also after a page that the mouse has opened and a key closed.</summary>
    [Fact]
    public void EnterMeansTheQuestionThatLiesOverTheMenu()
    {
        using var game = new TestGame("takamatsu");
        var (menu, stack) = (Asset<UIScreen>("screens/menu"), Asset<UIScreenStack>("screens/stack"));
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        var mouse = new Hands(game, Way.Mouse);
        mouse.OpenMenu();
        game.Seconds(.7);
        foreach (var page in game.Find("Screen/Content/Body").GetAllInChildren<OpenScreenButton>().Select(static x => x.Object).ToArray())
        {
            mouse.Use(page);
            game.Seconds(.7);
            Patience.While(() => stack.GetLast() != menu, () =>
            {
                game.Tap(Key.Escape);
                game.Seconds(.7);
            });
            game.Click("Game/Quit");
            game.Seconds(.7);
            game.Tap(Key.Enter);
            game.Frames(3);
            Assert.Equal((page.Name, "Cancel"), (page.Name, game.Chosen?.Object.Name));
            game.Tap(Key.Escape);
            game.Seconds(.7);
        }
    }

    [Fact]
    public void WhoeverClosesTheGamesOwnKeyboardIsBackOnTheScreen()
    {
        using var game = new TestGame("takamatsu");
        InputOptions.Instance.AlwaysUseVirtualKeyboard.Value = true;
        var hands = new Hands(game, Way.Keyboard);
        Asset<UIScreen>("screens/playerName").Open();
        game.Seconds(.7);
        for (var time = 0; time < 2; time++)
        {
            hands.Use("NameField");
            game.Seconds(.5);
            Assert.True(OnScreenVirtualKeyboard.Instance!.IsOpened());
            hands.GoBack();
            game.Seconds(.5);
            Assert.False(OnScreenVirtualKeyboard.Instance.IsOpened());
        }
        hands.GoBack();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("NameField"));
    }

    /// <summary>Its pages stay scrolled. A press would change what nobody sees.</summary>
    [Theory]
    [InlineData("GameTab"), InlineData("DisplayTab"), InlineData("ControlsTab"), InlineData("AccessibilityTab")]
    public void WhatIsChosenWhenTheOptionsOpenAgainIsInView(string tab)
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, Way.Gamepad);
        var options = Asset<UIScreen>("screens/options");
        options.Open();
        game.Seconds(.7);
        hands.Use(tab);
        var unseen = new List<string>();
        for (var position = .9f; position > 0; position -= .2f)
        {
            foreach (var page in game.App.Scenes.FindComponents<ScrollView>()) page.VerticalNormalizedPosition = position;
            options.Close();
            game.Seconds(.5);
            options.Open();
            game.Seconds(.7);
            if (game.Chosen is not { } chosen || !ScrollUtils.IsInView(chosen)) unseen.Add($"{position:P0}: {game.Chosen?.Object.HierarchyName}");
        }
        Assert.Equal("", string.Join('\n', unseen));
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    public void ThereIsRoomForMoreThanTheScreenHolds(Way way)
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, way);
        game.Until(() => game.IsShown);
        hands.OpenMenu();
        game.Seconds(.5);
        var things = game.Find("Things");
        SceneObject tile = null!;
        while (things.Children.Count(static x => x.Active) < 17)
        {
            tile = Asset<Template>("ui/tile").Build();
            tile.SetParent(things);
        }
        var isUsed = false;
        using var click = tile.Get<Button>()!.Clicked.Subscribe(_ => isUsed = true);
        game.Seconds(.5);
        hands.Use(tile);
        game.Seconds(.5);
        game.Screenshot($"menu-full-{way}");
        Assert.True(isUsed);
        var sheet = game.Find("Sheet").Rect();
        Assert.True(sheet.Rect.Contains(sheet.FromScreen(tile.Rect().WorldCenter)), "It lies below the sheet.");
    }
}
