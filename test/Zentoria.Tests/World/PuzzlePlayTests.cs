using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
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
using Zentoria.World.TapToWalk;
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
        using var game = new TestGame("takamatsu");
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
    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    public void ThePicturesOnTheQuietBankGetTheirNames(Way way)
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        var player = new Traveller(game, way);
        var boards = PicturesOnTheQuietBank(game, standAt: new Vector2(2.3f, -1.5f));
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
        player.Attend();
        Assert.True(StoryConditions.Instance.IsTrue(["item", "flowers"]));

        void Step(TestQuestionDataContainer board, bool isRight)
        {
            var plate = PlateOf(board, isRight);
            // By keys every plate on the way would count.
            var before = plate - new Vector2(0, 1.3f);
            if (way == Way.Keyboard) player.Feet.GoTo(before);
            player.Feet.StepOn(plate);
            if (way == Way.Keyboard) player.Feet.GoTo(before);
        }
    }

    /// <summary>From either end the way leads over those of the other pictures, and the right one of the next pictures may be the one on which one stands.</summary>
    [Theory]
    [InlineData(-7.5f, 0)]
    [InlineData(7.5f, 2)]
    public void AClickedPlateIsTheOnlyAnswer(float from, int picture)
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        var player = new Traveller(game, Way.Mouse);
        var boards = PicturesOnTheQuietBank(game, standAt: new Vector2(from, .5f));
        var farthest = boards[2 - picture];
        player.Feet.StepOn(PlateOf(farthest, isRight: true));
        Assert.Equal([farthest], boards.Where(static x => x.Value is null));
        var wrong = Vector2.Zero;
        Patience.While(() => PlateOf(boards[picture], isRight: true) != wrong, () =>
        {
            player.Feet.StepOn(wrong = PlateOf(boards[picture], isRight: false));
            game.Seconds(1.5);
        });
        player.Feet.StepOn(wrong);
        Assert.Equal([boards[picture]], boards.Where(static x => x.Value is null));
    }

    static TestQuestionDataContainer[] PicturesOnTheQuietBank(TestGame game, Vector2 standAt)
    {
        var boards = Array.ConvertAll(new[] { "Left", "Middle", "Right" }, x => game.Find("KanjiPictures/" + x).Get<TestQuestionDataContainer>()!);
        game.Find("Player").Transform.Position = boards[1].Transform.Position + new Vector3(standAt, 0);
        // The picture comes after the player.
        game.Seconds(2);
        game.SeeSceneOut();
        return boards;
    }

    /// <summary>The middle of the plate.</summary>
    static Vector2 PlateOf(TestQuestionDataContainer board, bool isRight) => board.Object.GetAllInChildren<TextQuestionAnswerer>()
        .First(x => board.Value!.Answer.IsCorrect(x.Get<ReactiveStringDataContainer>()!.Value) == isRight).Transform.Position.ToVector2() + new Vector2(0, .5f);

    [Theory]
    [InlineData(-2.5f, 1)]
    [InlineData(-1, 0)]
    [InlineData(.4f, 0)]
    [InlineData(1.2f, 1)]
    public void NoKanjiOfThePlatesIsWrittenOverThePlayer(float above, float alpha)
    {
        using var game = new TestGame("kourakuen");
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
        var (player, scenes) = (new Traveller(game, Way.Keyboard), 0);
        game.Get<Interactor>("Player").Enabled.Subscribe(isFree => scenes += isFree ? 0 : 1);
        Walk();
        Assert.True(StoryConditions.Instance.IsTrue(["stamp", "kourakuen"]));
        var first = scenes;
        Walk();
        Assert.Equal(first, scenes);

        void Walk()
        {
            foreach (var stone in new[] { "Flower", "Bird", "Moon" }) player.Feet.StepOn(game.Find(stone).Transform.Position.ToVector2());
            game.Seconds(.5);
            player.Attend();
        }
    }

    /// <summary>From all sides, across the wrong ones, too, and wherever on the stone or lid one clicks: what there is to say about it can wait.</summary>
    [Theory]
    [InlineData("kourakuen", "stone_flower stone_bird stone_moon", "stamp kourakuen", -6, -1, 0, 0)]
    [InlineData("kourakuen", "stone_flower stone_bird stone_moon", "stamp kourakuen", 6, 0, 0, .7f)]
    [InlineData("kourakuen", "stone_flower stone_bird stone_moon", "stamp kourakuen", 1, 7, -.7f, 0)]
    [InlineData("kourakuen", "stone_flower stone_bird stone_moon", "stamp kourakuen", 0, -2, .7f, 0)]
    [InlineData("kourakuen", "stone_flower stone_bird stone_moon", "stamp kourakuen", 0, 1.4f, 0, -.7f)]
    [InlineData("konpiraTheatre", "trapdoor", "secret trapdoor", -8, .5f, 0, 0)]
    [InlineData("konpiraTheatre", "trapdoor", "secret trapdoor", 6, 0, .8f, .8f)]
    [InlineData("konpiraTheatre", "trapdoor", "secret trapdoor", -13, -4, -.8f, -.8f)]
    public void WhatOneStepsOnIsSteppedOnByAClick(string map, string drawings, string found, float x, float y, float partX, float partY)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = game.Find("Player");
        var all = Array.ConvertAll(drawings.Split(' '), x => DrawingOf(game, "props/ground_" + x));
        player.Transform.Position = new Vector3(all[0].Center + new Vector2(x, y), 0);
        game.Seconds(1);
        foreach (var drawing in all)
        {
            Click(game, drawing.Center + drawing.Size / 2 * new Vector2(partX, partY));
            game.Until(() => !player.Get<ClickToMoveController>()!.IsMoving);
        }
        game.Seconds(.5);
        game.SeeSceneOut();
        Assert.True(StoryConditions.Instance.IsTrue(found.Split(' ')));
    }

    static Bounds DrawingOf(TestGame game, string file)
    {
        var foot = game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Things).SelectMany(static x => x.Places).First(x => x.File == file).At;
        var sprite = new Sprite("world/" + file);
        var half = new Vector2(sprite.Size.Width, sprite.Size.Height) / Sprite.PixelsPerUnit / 2;
        return Bounds.Around(foot + new Vector2(0, half.Y), half);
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
