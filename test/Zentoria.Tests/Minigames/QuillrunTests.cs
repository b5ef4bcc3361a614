using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Japanese.Model;
using Zentoria.Minigames;
using Zentoria.Minigames.Quillrun;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Minigames;

public sealed class QuillrunTests : IDisposable
{
    readonly TestGame game = new("okayama");

    public QuillrunTests()
    {
        game.Seconds(1);
        Open();
        game.Click("Play");
        game.Seconds(2);
    }

    public void Dispose() => game.Dispose();

    static IntReactiveVariable Step => Asset<IntReactiveVariable>("minigames/step");
    static GameLife Life => Asset<GameLife>("minigames/life");
    static MinigameEvents Events => Asset<MinigameEvents>("minigames/events");

    IEnumerable<ModelContainer> Places => game.Find("Notes").Children.Where(static x => x.Active).Select(static x => x.Get<ModelContainer>()!);
    IEnumerable<ModelContainer> Cells => Places.Where(static x => Note(x) is not EmptyNote);

    [Fact]
    public void ABoardIsDoneWhenEveryWordIsOnePile()
    {
        for (var board = 1; board <= 3; board++)
        {
            Assert.Equal(board, Step.Value);
            foreach (var word in Cells.GroupBy(static x => Note(x).Key).Where(static x => x.Key != "garbage").ToArray())
                foreach (var cell in word.Skip(1))
                {
                    Tap(cell);
                    Tap(word.First());
                }
            foreach (var stray in Cells.Where(static x => Note(x).IsIntruder()).ToArray())
            {
                Tap(stray);
                game.Click("Bin");
            }
            game.Seconds(2);
        }
        Assert.True(Asset<GameScoreVariable>("minigames/score").Value > 0);
        Assert.Equal(5, Life.Value);
    }

    [Fact]
    public void AnotherVisitFindsAnEmptyBoard()
    {
        Step.Increment(1);
        Events.LeaveGame();
        game.Until(() => game.FindOrNone("Stage") is null && game.IsShown, 10);
        var heard = game.Sounds.Entries.Count;
        Open();
        Assert.Empty(Cells);
        Assert.DoesNotContain(game.Sounds.Entries.Skip(heard), static x => x.Clip.Address == "effects/star");
    }

    [Fact]
    public void HeartsAppearOneAfterTheOtherFromTheFirstRoundOn()
    {
        Events.LeaveGame();
        game.Until(() => game.FindOrNone("Stage") is null && game.IsShown, 10);
        Open();
        for (var round = 1; round <= 2; round++)
        {
            Events.StartGame();
            game.Seconds(.6);
            Assert.Equal((1, 0), (Size("Heart1"), Size("Heart5")));
            game.Seconds(1);
            Assert.Equal(1, Size("Heart5"));
        }

        float Size(string heart) => game.Find(heart).Transform.LocalScale.X;
    }

    /// <summary>Whoever taps the last card twice means it, not the one that takes its place.</summary>
    [Fact]
    public void ATapOnTheLastBoardIsNoneOnTheNext()
    {
        var words = Cells.GroupBy(static x => Note(x).Key).Select(static x => x.ToArray()).ToArray();
        foreach (var word in words[1..])
        {
            Tap(word[0]);
            Tap(word[1]);
        }
        var last = words[0][0];
        Tap(words[0][1]);
        last.Object.GetInChildren<KanjiNoteDragHandler>()!.TriggerAction();
        Assert.Equal(2, Step.Value);
        game.Seconds(.4);
        last.Object.GetInChildren<KanjiNoteDragHandler>()!.TriggerAction();
        Assert.Equal(5, Life.Value);
    }

    /// <summary>The pile is new: taking it up at once is no double tap, which would have thrown it away.</summary>
    [Fact]
    public void APileCanBeTakenUpAsSoonAsItLies()
    {
        var word = Array.ConvertAll(new[] { "一", "いち", "one" }, static x => new ReadingKanjiNote("K", x));
        game.Get<KanjiNotesDataContainer>("Game").SetValue([.. word, new ReadingKanjiNote("garbage", "に")]);
        game.Seconds(1.5);
        var cells = Cells.ToArray();
        foreach (var cell in new[] { cells[0], cells[1], cells[1], cells[2] })
        {
            game.Devices.Click(Middle(cell));
            game.Seconds(.25);
        }
        Assert.Equal(3, Note(cells[2]).GetNumberOfNotes());
    }

    /// <summary>It would keep its ring, and the next tap would still not lay it anywhere.</summary>
    [Fact]
    public void ANoteThatIsDraggedAwayIsNoLongerChosen()
    {
        var (from, to) = (Cells.First(), Cells.Last());
        to.SetValue(new EmptyNote());
        game.Frames(2);
        Tap(from);
        Assert.NotNull(game.FindOrNone("Ring"));
        Drag(from, to);
        Assert.IsType<EmptyNote>(Note(from));
        Assert.Null(game.FindOrNone("Ring"));
    }

    [Fact]
    public void ANoteCanBePutAsideOnAnyPlaceThatIsLeft()
    {
        Assert.Equal(game.Find("Slots").Children.Count, Places.Count());
        var (from, to) = (Cells.First(), Places.Last());
        var note = Note(from);
        Drag(from, to);
        Assert.Same(note, Note(to));
        Assert.IsType<EmptyNote>(Note(from));
        Assert.Equal(5, Life.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASuccessShowsItsPointsUnlessThereIsNoScore(bool isWithoutScore)
    {
        QuillrunOptions.Instance.ZenMode.SetValue(isWithoutScore);
        game.Frames(2);
        var word = Cells.GroupBy(static x => Note(x).Key).First(static x => x.Key != "garbage").ToArray();
        Tap(word[0]);
        Tap(word[1]);
        game.Frames(10);
        Assert.Equal(!isWithoutScore, game.App.Scenes.FindComponents<Text>().Exists(static x => x.Value.StartsWith('+')));
    }

    [Fact]
    public void WrongMovesCostHeartsUntilNoneIsLeft()
    {
        var first = Cells.First();
        for (var lives = 5; lives > 0; lives--)
        {
            Assert.Equal((lives, GameState.Started), (Life.Value, Events.CurrentState));
            Tap(first);
            Tap(Cells.First(x => Note(x).Key != Note(first).Key));
        }
        Assert.Equal(GameState.GameOver, Events.CurrentState);
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Heart1"));
    }

    /// <summary>The last board can still be read, but nothing on it changes the score that was kept.</summary>
    [Fact]
    public void WhenTheRoundIsOverNoCardMoves()
    {
        var word = Cells.GroupBy(static x => Note(x).Key).First(static x => x.Key != "garbage").ToArray();
        var notes = Cells.Select(Note).ToArray();
        Drag(word[0], word[1], static () => Events.GameOver());
        foreach (var cell in word)
        {
            game.Click(Middle(cell));
            game.Seconds(.6);
        }
        Assert.Equal(notes, Cells.Select(Note));
        Assert.Equal(0, Asset<GameScoreVariable>("minigames/score").Value);

        game.Click("Again");
        game.Seconds(2);
        word = [.. Cells.GroupBy(static x => Note(x).Key).First(static x => x.Key != "garbage")];
        Drag(word[0], word[1]);
        Assert.IsType<StackedKanjiNote>(Note(word[1]));
    }

    /// <summary>The board lies there still, and its cards must not keep the ring.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void AfterARoundOnePressBeginsTheNext(Way way)
    {
        var hands = new Hands(game, way);
        hands.GoTo(game.Find("Notes/Note"));
        while (Life.Value > 0) Life.LooseOne();
        game.Seconds(1);
        Assert.Equal(GameState.GameOver, Events.CurrentState);
        game.Tap(Key.UpArrow);
        Assert.Equal("Again", game.Chosen?.Object.Name);
        hands.Confirm();
        game.Seconds(1);
        Assert.Equal(GameState.Started, Events.CurrentState);
    }

    /// <summary>Whatever still lies on the board. The scholar is beside it, the bin below.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void MovesGoFromCardToCard(Way way)
    {
        var hands = new Hands(game, way);
        var faults = new List<string>();
        for (var board = 0; board < 8; board++)
        {
            var cards = Cells.ToArray();
            Random.Shared.Shuffle(cards);
            var lying = Enumerable.Range(0, cards.Length).ToDictionary(i => cards[i], i => i < 5 ? (IKanjiNote)new ReadingKanjiNote($"{i}", $"{i}") : new EmptyNote());
            foreach (var (cell, note) in lying) cell.SetValue(note);
            game.Frames(4);
            foreach (var from in cards[..5])
                foreach (var direction in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY })
                {
                    UINavigator.Instance!.Select(from.GetInChildren<BaseUINavigationTarget>(), fromNavigation: true, force: false);
                    game.Frames(6);
                    hands.Move(direction);
                    var isCardThere = cards[..5].Any(x => Vector2.Dot(Middle(x) - Middle(from), direction) > 10);
                    var at = game.Chosen!.Object.Name;
                    var wanted = isCardThere ? "Note" : direction == Vector2.UnitX ? "Scholar" : direction == -Vector2.UnitY ? "Bin" : "Note";
                    if (at != wanted || isCardThere && game.Chosen.Object == from.GetInChildren<BaseUINavigationTarget>()!.Object)
                        faults.Add($"{string.Join(' ', cards[..5].Select(Middle))}: from {Middle(from)} {direction} to {at}");
                }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The button of the menu that led here is gone with its scene, and nobody waits for it.</summary>
    [Fact]
    public void WhoeverComesByKeysFromTheMenuBeginsWithOnePress()
    {
        Events.LeaveGame();
        game.Until(() => game.FindOrNone("Notes") is null && game.IsShown, 15);
        game.Seconds(1);
        var hands = new Hands(game, Way.Keyboard);
        hands.OpenMenu();
        game.Seconds(1.5);
        hands.Use("Things/Games");
        game.Seconds(1.5);
        hands.Use("First/Play");
        game.Until(() => game.FindOrNone("Buttons/Play") is { ActiveInHierarchy: true } && game.IsShown, 15);
        game.Seconds(1);
        hands.Confirm();
        game.Seconds(1);
        Assert.Equal(GameState.Started, Events.CurrentState);
    }

    [Fact]
    public void ARoundEndsWithItsTimeWhichWaitsWhileCardsAreDealt()
    {
        var clock = Asset<GameClock>("minigames/clock");
        Step.Increment(1);
        var time = clock.ElapsedTimeMs;
        game.Seconds(3.5);
        Assert.Equal(time, clock.ElapsedTimeMs);
        game.Seconds(1);
        Assert.True(clock.ElapsedTimeMs > time);

        clock.IncrementInMs(179_000 - clock.ElapsedTimeMs);
        game.Frames(30);
        Assert.Equal(("0s", GameState.Started), (game.Get<Text>("TimeText").Value, Events.CurrentState));
        game.Seconds(.7);
        Assert.Equal(GameState.GameOver, Events.CurrentState);
    }

    /// <summary>Every word can be put together, nothing fits twice, and no stray could belong to a word.</summary>
    [Fact]
    public void EveryBoardCanBeDone()
    {
        var generator = game.Get<KanjiNotesGenerator>("Game");
        var config = Asset<GameConfig>("minigames/quillrunConfig");
        var dictionary = Asset<JapaneseWordDictionary>("dictionary/words");
        for (var step = 1; step <= 200; step++)
        {
            var notes = generator.GenerateNotes(config.GetStepParameters(step % 20 + 1));
            Assert.InRange(notes.Length, 5, 12);
            var words = notes.Where(static x => !x.IsIntruder()).GroupBy(static x => x.Key).ToArray();
            Assert.All(words, static x => Assert.InRange(x.Count(), 2, 3));
            var readings = words.Select(static x => Reading(x.First())).ToArray();
            Assert.Equal(readings.Distinct(), readings);
            Assert.Empty(notes.Where(static x => x.IsIntruder()).Select(Reading).Intersect(readings));
            var entries = words.Select(x => dictionary.Get(x.Key)!).ToArray();
            Assert.DoesNotContain(entries, x => Array.Exists(entries, y => x.SynonymKeys.Contains(y.Key) || x.AlsoPicturedKeys.Contains(y.Key)));
        }
    }

    /// <summary>大きい and 大きな are both big, whoever sees 牛肉 sees 肉, and し is 市 and 四.</summary>
    [Fact]
    public void NoCardIsRightForTwoWords()
    {
        var pool = Asset<WordPool>("minigames/words").Value;
        var (generator, config) = (game.Get<KanjiNotesGenerator>("Game"), Asset<GameConfig>("minigames/quillrunConfig"));
        for (var board = 1; board <= 400; board++)
        {
            var notes = generator.GenerateNotes(config.GetStepParameters(board % 20 + 1));
            var words = pool.Where(x => notes.Any(note => note.Key == x.Key)).ToArray();
            Assert.All(notes.OfType<ReadingKanjiNote>(), x => Assert.True(words.Count(word => ((IReading)word).GetReadings().Contains(x.Text)) < 2));
            Assert.All(notes.OfType<MeaningKanjiNote>(), x => Assert.DoesNotContain(words, word => word.Reading != x.Reading
                && word.Meaning.Split(", ").Intersect(x.Text.Split(", ")).Any()));
            Assert.All(notes.OfType<ImageKanjiNote>(), x => Assert.DoesNotContain(words, word => word.Reading != x.Reading
                && pool.First(shown => shown.Image == x.Image).AlsoPicturedKeys.Contains(word.Key)));
        }
    }

    /// <summary>行きます is said ゆきます, too, and the 分 of a minute is the ぶん of 半分. Strays are made up or come from other words, such as 文.</summary>
    [Theory]
    [InlineData("K00041", "ゆきます")]
    [InlineData("K00154", "ぶん")]
    public void NoStrayIsAnotherReadingOfAWord(string word, string reading)
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        Asset<WordPool>("minigames/words").SetValue([.. new[] { word, "K00661", "K00005", "K00006", "K00007", "K00013" }.Select(x => words.Get(x)!)]);
        var (generator, config) = (game.Get<KanjiNotesGenerator>("Game"), Asset<GameConfig>("minigames/quillrunConfig"));
        var boards = Enumerable.Range(1, 2000).Select(x => generator.GenerateNotes(config.GetStepParameters(x % 20 + 1)));
        var strays = boards.Where(x => x.Any(note => note.Key == word)).SelectMany(static x => x).OfType<ReadingKanjiNote>().Where(static x => x.IsIntruder());
        Assert.DoesNotContain(reading, strays.Select(static x => x.Text));
    }

    [Fact]
    public void TheWordThatMakesTheScholarBlushComesOftenUntilHeDoes()
    {
        Assert.InRange(BoardsWithIt(), 15, 80);
        Asset<SecretsSavedDataHolder>("saves/secrets").UnlockSecret("ravelinLove", save: false);
        Assert.InRange(BoardsWithIt(), 0, 10);

        int BoardsWithIt()
        {
            var generator = game.Get<KanjiNotesGenerator>("Game");
            var parameters = Asset<GameConfig>("minigames/quillrunConfig").GetStepParameters(1);
            return Enumerable.Range(0, 200).Count(_ => generator.GenerateNotes(parameters).Any(static x => x.Key == SukiNoteDropHandler.SecretWord));
        }
    }

    /// <summary>The clock stops nobody's finger: the next game had begun before the score was read.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhoeverStillPressesAtTheEndBeginsNoOtherGame(Way way)
    {
        var hands = new Hands(game, way);
        hands.Move(Vector2.UnitX);
        hands.ConfirmAtOnce();
        Events.GameOver();
        for (var press = 0; press < 3; press++)
        {
            game.Seconds(.4);
            hands.ConfirmAtOnce();
            Assert.Equal(GameState.GameOver, Events.CurrentState);
        }
        game.Seconds(1);
        hands.ConfirmAtOnce();
        Assert.Equal(GameState.Started, Events.CurrentState);
    }

    void Open()
    {
        StoryStarts.Instance.Start(["game", "quillrun"]);
        game.Until(() => game.FindOrNone("Play") is { ActiveInHierarchy: true }, 15);
        game.Seconds(2);
    }

    static IKanjiNote Note(ModelContainer cell) => cell.GetValue<IKanjiNote>()!;

    static string Reading(IKanjiNote note) => ((IReading)note).Reading;

    static Vector2 Middle(ModelContainer cell)
    {
        var place = cell.Object.Rect();
        return place.ToScreen(place.Rect.Center);
    }

    void Drag(ModelContainer from, ModelContainer to, Action? onTheWay = null)
    {
        game.Devices.MoveTo(Middle(from));
        game.Devices.Press(game.Devices.Mouse.LeftButton);
        game.Frames(2);
        game.Devices.MoveTo((Middle(from) + Middle(to)) / 2);
        game.Frames(2);
        onTheWay?.Invoke();
        game.Frames(2);
        game.Devices.MoveTo(Middle(to));
        game.Frames(2);
        game.Devices.Release(game.Devices.Mouse.LeftButton);
        game.Frames(2);
    }

    /// <summary>Two taps close to each other would throw a note away.</summary>
    void Tap(ModelContainer cell)
    {
        cell.Object.GetInChildren<KanjiNoteDragHandler>()!.TriggerAction();
        game.Seconds(.6);
    }
}
