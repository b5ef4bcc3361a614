using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Plays;
using Zentoria.World.Puzzles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class PuzzlePlayTests
{
    [Fact]
    public void ASceneGoesOnBehindItsLockAndComesBackUntilThen()
    {
        using var game = new TestGame("okayamaLibrary");
        game.SeeSceneOut();
        var player = new Traveller(game, Way.Keyboard);
        Open();
        game.Click("Wheel1/Down");
        Assert.Equal("林", game.Get<CombinationLockBlockDataContainer>("Wheel1").GetAnswer());
        game.Click("Body/Check");
        game.Seconds(.5);
        Assert.True(Asset<UIScreen>("screens/lock").IsInStack.Value);
        Assert.Null(game.FindOrNone("Wheel4"));
        game.Tap(Key.Escape);
        game.SeeSceneOut();
        Assert.False(StoryConditions.Instance.IsTrue(["heard", "gullTowel"]));

        Open();
        player.Attend();
        Assert.True(StoryConditions.Instance.IsTrue(["heard", "gullTowel"]));

        void Open()
        {
            StoryStarts.Instance.Start(["scene", "openLocker"]);
            game.Until(() => game.FindOrNone("Wheel1") is not null);
            game.Seconds(.5);
        }
    }

    [Fact]
    public void NoPuzzleIsSolvedBySkippingItsScene()
    {
        using var game = new TestGame("takamatsu") { IsDrawn = false };
        var book = Asset<TalkBook>("talks");
        var heard = Asset<HeardTalksSavedDataHolder>("saves/heardTalks");
        foreach (var place in book.Places)
            foreach (var scene in place.Blocks.Where(static x => x.Kind == "scene")) heard.Add($"{place.Key}/{scene.Key}");
        var tried = 0;
        foreach (var map in WorldSystem.Instance.Maps.Names)
            foreach (var scene in book.PlaceOfScene(map)!.Blocks.Where(x => x.Kind == "scene" && x.Steps.Any(IsPuzzle)))
            {
                game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
                if (!game.Get<MapPlays>("Map").IsSetHere(scene)) continue;
                game.SeeSceneOut();
                StoryStarts.Instance.Start(["scene", scene.Key]);
                game.Until(static () => IsAsked());
                game.Seconds(1);
                game.Tap(Key.Tab);
                game.Seconds(1);
                Assert.True(IsAsked(), $"{map}/{scene.Key} can be skipped");
                game.Until(() =>
                {
                    game.Tap(Key.Escape);
                    return !IsAsked();
                });
                game.SeeSceneOut();
                tried++;
            }
        Assert.NotEqual(0, tried);

        bool IsPuzzle(TalkStep step) => step.Do?.Split(' ') is ["puzzle", _]
            || step.Do?.Split(' ') is ["do", var gesture] && book.PlaceCalled("gestures")!.Block("gesture", gesture)!.Steps.Any(IsPuzzle);

        static bool IsAsked() => Asset<UIScreen>("screens/clock").IsInStack.Value || Asset<UIScreen>("screens/lock").IsInStack.Value;
    }

    /// <summary>One steps on the kanji before each picture; a wrong one brings other pictures.</summary>
    [Fact]
    public void ThePicturesOnTheQuietBankGetTheirNames()
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        var boards = Array.ConvertAll(new[] { "Left", "Middle", "Right" }, x => game.Find("KanjiPictures/" + x).Get<TestQuestionDataContainer>()!);
        Step(boards[0], isRight: true);
        Assert.Null(boards[0].Value);
        Step(boards[1], isRight: false);
        // Nobody gets through by one more step before the others come.
        Assert.All(boards, static x => Assert.Null(x.Value));
        game.Seconds(1.5);
        foreach (var board in boards)
        {
            Assert.NotNull(board.Value);
            Step(board, isRight: true);
        }
        game.SeeSceneOut();
        Assert.True(StoryConditions.Instance.IsTrue(["item", "flowers"]));

        void Step(TestQuestionDataContainer board, bool isRight)
        {
            var plate = board.Object.GetAllInChildren<TextQuestionAnswerer>()
                .First(x => board.Value!.Answer.IsCorrect(x.Get<ReactiveStringDataContainer>()!.Value) == isRight);
            game.Stand($"{board.Object.Name}/{plate.Object.Name}", new Vector2(0, -.1f), Key.UpArrow);
        }
    }

    [Theory]
    [InlineData(-2.5f, 1)]
    [InlineData(-1, 0)]
    [InlineData(.4f, 0)]
    [InlineData(1.2f, 1)]
    public void NoKanjiOfThePlatesIsWrittenOverThePlayer(float above, float alpha)
    {
        using var game = new TestGame("kourakuen") { IsDrawn = false };
        game.SeeSceneOut();
        foreach (var plate in game.Find("KanjiPictures").GetAllInChildren<TextQuestionAnswerer>().Select(static x => x.Object))
        {
            game.Find("Player").Transform.Position = plate.Transform.Position + new Vector3(0, above, 0);
            game.Frames(2);
            Assert.Equal(alpha, plate.GetInChildren<CanvasGroup>()!.Alpha);
        }
    }

    /// <summary>Its stamp lies under the moon for the first who comes.</summary>
    [Fact]
    public void ThePoemInTheLawnIsWalkedOnce()
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        Walk();
        Assert.False(game.Get<Interactor>("Player").Enabled.Value);
        game.SeeSceneOut();
        Assert.True(StoryConditions.Instance.IsTrue(["stamp", "kourakuen"]));
        Walk();
        Assert.True(game.Get<Interactor>("Player").Enabled.Value);

        void Walk()
        {
            foreach (var stone in new[] { "Flower", "Bird", "Moon" })
            {
                game.Find("Player").Transform.Position = game.Find(stone).Transform.Position;
                game.Frames(5);
            }
            game.Seconds(.5);
        }
    }

    /// <summary>One clicks the stone or the lid itself, about which there is something to say, too.</summary>
    [Theory]
    [InlineData("kourakuen", "Flower Bird Moon", "stamp", "kourakuen")]
    [InlineData("konpiraTheatre", "Lid", "secret", "trapdoor")]
    public void WhatOneStepsOnIsSteppedOnByAClick(string map, string steps, string kind, string key)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var all = Array.ConvertAll(steps.Split(' '), game.Find);
        game.Find("Player").Transform.Position = all[0].Transform.Position + new Vector3(-2.2f, -1.2f, 0);
        game.Seconds(.5);
        foreach (var step in all)
        {
            Click(game, step.Transform.Position.ToVector2());
            game.Seconds(2);
        }
        game.SeeSceneOut();
        Assert.True(StoryConditions.Instance.IsTrue([kind, key]));
    }

    /// <summary>From the other end the way leads over those of all pictures.</summary>
    [Fact]
    public void AClickedPlateIsTheOnlyAnswer()
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var boards = Array.ConvertAll(new[] { "Left", "Middle", "Right" }, x => game.Find("KanjiPictures/" + x).Get<TestQuestionDataContainer>()!);
        var right = boards[0].Object.GetAllInChildren<TextQuestionAnswerer>()
            .First(x => boards[0].Value!.Answer.IsCorrect(x.Get<ReactiveStringDataContainer>()!.Value));
        game.Find("Player").Transform.Position = boards[2].Transform.Position + new Vector3(3, .5f, 0);
        game.Seconds(.5);
        Click(game, right.Transform.Position.ToVector2() + new Vector2(0, .5f));
        game.Until(() => boards[0].Value is null);
        Assert.NotNull(boards[1].Value);
        Assert.NotNull(boards[2].Value);
    }

    static void Click(TestGame game, Vector2 place) => game.Click(WorldCamera.Current!.WorldToScreen(place));

    [Fact]
    public void SoftSandGivesTheBallBackWhereItLayFirst()
    {
        using var game = new TestGame("sandMuseum");
        game.SeeSceneOut();
        var ball = game.Find("Ball");
        ball.Transform.Position = game.Find("SoftSand").Transform.Position;
        game.Seconds(.3);
        Assert.False(ball.Active);
        game.Until(() => ball.Active, 3);
        Assert.InRange(Vector3.Distance(game.Find("FirstPlace").Transform.Position, ball.Transform.Position), 0, .3f);
    }

    [Theory]
    [InlineData("redClock", "じゅうにじはん", true)]
    [InlineData("redClock", "じゅうにじはんです", true)]
    [InlineData("pendulum", "さんじにじゅっぷんです", true)]
    [InlineData("redClock", "じゅうにじ", false)]
    [InlineData("redClock", "12:30:00", false)]
    [InlineData("blueClock", "12:30:00", true)]
    [InlineData("blueClock", "00:30:00", true)]
    [InlineData("blueClock", "06:30:00", false)]
    [InlineData("greenClock", "12:30:00", true)]
    public void AClockIsReadOrSet(string clock, string answer, bool isRight)
    {
        using var game = new TestGame();
        Assert.Equal(isRight, Asset<PuzzleData>("puzzles/" + clock).IsCorrect(answer));
    }

    [Fact]
    public void AClockToReadShowsItsTimeAndTheNearestRightAnswer()
    {
        using var game = new TestGame("roadKurashiki1ClockShop");
        game.SeeSceneOut();
        Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/redClock"), Asset<UIScreen>("screens/clock"));
        game.Seconds(.5);
        Assert.Equal(-90, game.Find("MinuteHand").Transform.LocalRotation);
        Assert.Equal(75, game.Find("HourHand").Transform.LocalRotation);
        Assert.Null(game.FindOrNone("Digits"));
        game.Type("juunijisanjuppan");
        game.Tap(Key.Enter);
        game.Seconds(.3);
        Assert.StartsWith("じゅうにじさんじゅっぷん ", game.Get<Engine.Canvas.Text>("Correction/Right").Value);
        game.Type("juunijihandesu");
        game.Tap(Key.Enter);
        game.Frames(3);
        game.Tap(Key.Enter);
        game.Seconds(1);
        Assert.Null(game.FindOrNone("MinuteHand"));
        Assert.Single(game.Sounds.Entries, static x => x.Clip.Address == "effects/clock");
    }

    [Fact]
    public void AClockIsReadInHiraganaWhateverWasTriedBefore()
    {
        using var game = new TestGame("roadKurashiki1ClockShop");
        game.SeeSceneOut();
        for (var time = 0; time < 2; time++)
        {
            Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/redClock"), Asset<UIScreen>("screens/clock"));
            game.Seconds(.5);
            Assert.Equal("あ", game.Get<Engine.Canvas.Text>("A/Label").Value);
            game.Click("KanaPad/Script");
            game.Seconds(.3);
            Assert.Equal("ア", game.Get<Engine.Canvas.Text>("A/Label").Value);
            game.Tap(Key.Escape);
            game.Seconds(.5);
        }
    }

    [Theory]
    [InlineData(19, "HoursUp10", 23)]
    [InlineData(14, "HoursUp10", 23)]
    [InlineData(23, "HoursUp1", 20)]
    [InlineData(20, "HoursDown1", 23)]
    [InlineData(19, "HoursUp1", 10)]
    public void NoDayHas29Hours(int hour, string button, int next)
    {
        using var game = new TestGame("roadKurashiki1ClockShop");
        Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/blueClock"), Asset<UIScreen>("screens/clock"));
        game.Seconds(1);
        var (tens, ones) = (game.Get<ReactiveIntDataContainer>("Hours10"), game.Get<ReactiveIntDataContainer>("Hours1"));
        tens.SetValue(hour / 10);
        ones.SetValue(hour % 10);
        game.Frames(1);
        game.Click(button);
        game.Frames(2);
        Assert.Equal(next, 10 * tens.Value + ones.Value);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Gamepad)]
    public void ClocksNeedOneDeviceOnly(Way way)
    {
        using var game = new TestGame("roadKurashiki1ClockShop");
        var player = new Traveller(game, way);
        player.Attend();
        foreach (var (scene, end) in new[] { ("readRed", "redRight"), ("setBlue", "blueRight") })
        {
            StoryStarts.Instance.Start(["scene", scene]);
            game.Seconds(1);
            player.Attend();
            Assert.True(StoryConditions.Instance.IsTrue(["heard", end]), end);
        }
    }
}
