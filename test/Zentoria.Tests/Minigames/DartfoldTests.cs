using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Model;
using Zentoria.Minigames;
using Zentoria.Minigames.Dartfold;
using Zentoria.Minigames.Saves;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Minigames;

public sealed class DartfoldTests : IDisposable
{
    readonly TestGame game = new("takamatsu");

    public void Dispose() => game.Dispose();

    static KunaiCollectionReactiveDataHolder Darts => Asset<KunaiCollectionReactiveDataHolder>("minigames/darts");
    static KunaiHandler? Next => Darts.Value.FirstOrDefault(static x => !x.IsTargeted);
    static MinigameEvents Events => Asset<MinigameEvents>("minigames/events");
    static GameScoreVariable Score => Asset<GameScoreVariable>("minigames/score");

    int Heard(string effect) => game.Sounds.Entries.Count(x => x.Clip.Address == "effects/" + effect);

    /// <summary>From a talk into the game, through a whole game and back to the place where one stood.</summary>
    [Fact]
    public void ATalkBeginsAGameThatEndsAtTheRope()
    {
        Open();
        game.Click("Play");
        for (var read = 0; read < 6; read++)
        {
            game.Until(static () => Next is not null, 8);
            Read(Next!.Romanji);
        }
        game.Until(static () => Score.Value >= 6, 5);
        Assert.True(Asset<GameComboVariable>("minigames/combo").Value > 0);

        Read("po");
        Assert.Equal(0, Asset<GameComboVariable>("minigames/combo").Value);
        Assert.Equal(7, Heard("dart_hit"));
        Assert.InRange(Heard("ninja_throw"), 6, 9);

        game.Until(static () => Events.CurrentState == GameState.GameOver, 60);
        Assert.Equal(Score.Value, Asset<MinigameSavedDataHolder>("saves/minigames").GetBestScore("dartfold"));
        Assert.True(StoryConditions.Instance.IsTrue(["score", "dartfold", Score.Value.ToString()]));

        Events.LeaveGame();
        game.Until(() => game.FindOrNone("Stage") is null && !AdditionalSceneLoader.Instance.IsAnySceneToUnload(), 10);
    }

    /// <summary>It comes back after every voice, but not while nobody plays.</summary>
    [Theory]
    [InlineData(GameState.Paused)]
    [InlineData(GameState.GameOver)]
    public void MusicKeepsBehindDuringABreakAlsoAfterALastKana(GameState state)
    {
        Open();
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        Read(Next!.Romanji);
        Events.SetState(state);
        // A first game has a jingle, too.
        game.Seconds(9);
        Assert.Equal(.1f, GameMusicPlayer.Instance!.AudioSource.Volume, .001f);
    }

    [Fact]
    public void MusicIsHeardAgainAlsoWhenAGameIsCutShort()
    {
        Open();
        DartfoldOptions.Instance.MuteMusic.SetValue(true);
        game.Click("Play");
        Asset<GameClock>("minigames/clock").IncrementInMs(150_000);
        game.Frames(2);
        SceneLoader.Instance!.LoadScene("ritsurin", LoadingType.Fading, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        game.Until(() => game.FindOrNone("Player") is not null && game.IsShown, 10);
        var music = GameMusicPlayer.Instance!.AudioSource;
        Assert.Equal((false, 1f), (music.Mute, music.Pitch));
    }

    [Fact]
    public void ANewGameIsAnnouncedWhereItCanBeRead()
    {
        game.Seconds(1);
        StoryStarts.Instance.Start(["game", "dartfold"]);
        game.Until(() => game.FindOrNone("Play") is { ActiveInHierarchy: true } && game.IsShown, 15);
        game.Until(() => game.Visible().Any(static x => x.Get<Text>() is { Value: "New game: Dartfold" }), 6);
    }

    [Fact]
    public void NobodySaysTheLastLineAgainAfterAGame()
    {
        var lines = DialogueNodeData.Create([Asset<DialogueNodeData>("talks/takamatsu/shoes").GetText(0)]);
        NPCDialogueManager.Instance!.StartDialogueWithNPC(lines, Asset<NPCData>("people/tome"), forceOpen: false);
        game.Seconds(2);
        Assert.Equal(1, SpokenLines());
        DialogueManager.Instance!.CancelDialogue();
        Open();
        Events.LeaveGame();
        game.Until(() => game.FindOrNone("Player") is not null && game.IsShown, 10);
        game.Seconds(1);
        Assert.Equal(1, SpokenLines());

        int SpokenLines() => game.Sounds.Entries.Count(static x => x.Clip.Address.StartsWith("Talks/"));
    }

    /// <summary>The place beneath falls asleep only once the game is open. Whoever left before would wake in the dark.</summary>
    [Fact]
    public void BackWaitsUntilTheGameIsOpen()
    {
        game.Seconds(1);
        StoryStarts.Instance.Start(["game", "dartfold"]);
        game.Until(() => game.FindOrNone("Radishes") is not null, 15);
        game.Tap(Key.Escape);
        game.Seconds(4);
        Assert.Equal(GameState.NotStarted, Events.CurrentState);
        game.Tap(Key.Escape);
        game.Until(() => game.FindOrNone("Player") is not null && game.IsShown, 10);
        Assert.Equal(["takamatsu"], game.App.Scenes.Loaded.Select(static x => x.Path));
    }

    [Fact]
    public void APauseStopsEverything()
    {
        Open();
        game.Click("Play");
        game.Until(static () => Darts.Count > 0, 8);
        Events.PauseGame();
        var place = Darts.Value[0].Transform.Position;
        game.Seconds(6);
        Assert.Equal((1, place), (Darts.Count, Darts.Value[0].Transform.Position));
        game.Click("Resume");
        game.Until(static () => Darts.Count > 1, 8);
    }

    [Fact]
    public void NothingIsThrownDuringABreakWithoutClock()
    {
        Open();
        DartfoldOptions.Instance.ZenMode.SetValue(true);
        game.Click("Play");
        game.Frames(10);
        Events.PauseGame();
        game.Seconds(4);
        Assert.Empty(Darts.Value);
        game.Click("Resume");
        game.Until(static () => Darts.Count == 1, 3);
    }

    /// <summary>Players may have bound anything to a letter. While they read, it is one.</summary>
    [Theory]
    [InlineData("menu")]
    [InlineData("back")]
    public void ALetterPausesNothing(string action)
    {
        Open();
        Asset<InputActionReference>("input/actions/" + action).Action!.OverridePath(0, "<Keyboard>/i");
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        game.Devices.Type("i");
        game.Tap(Key.I);
        Assert.Equal(GameState.Started, Events.CurrentState);
        Events.PauseGame();
        game.Seconds(1);
        game.Tap(Key.I);
        Assert.Equal(GameState.Started, Events.CurrentState);
    }

    /// <summary>The score that the player reads is the one that is kept.</summary>
    [Fact]
    public void AnAnswerStillInTheAirAtTheEndDoesNotCount()
    {
        Open();
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        Read(Next!.Romanji);
        Assert.True(Darts.Value[0].IsTargeted);
        Events.GameOver();
        game.Seconds(2);
        Assert.Equal((1, 0), (Darts.Count, Score.Value));
        game.Click("Again");
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Shuriken"));
    }

    [Fact]
    public void ADartOfTheNextGameHitsNobodyWhoThrewItInTheLast()
    {
        Open();
        game.Click("Play");
        game.Until(static () => Darts.Count > 0, 8);
        Events.GameOver();
        game.Seconds(2);
        game.Click("Again");
        game.Frames(2);
        game.Get<KanaKunaiGenerator>("Stage").InstantiateKana("か", game.Find("Radishes").Transform.Position, 0).DestroySelf();
        Assert.Equal("ninja_idle", game.Get<Image>("First/Body").Sprite!.Name);
    }

    [Fact]
    public void ADartFliesAsFastOnEveryScreen()
    {
        Open();
        game.Click("Play");
        game.Until(static () => Darts.Count > 0, 8);
        var dart = Darts.Value[0].Transform;
        Assert.Equal(FliesInASecond(30), FliesInASecond(144), 1f);

        float FliesInASecond(int frames)
        {
            var from = dart.LocalPosition.X;
            for (var i = 0; i < frames; i++) game.App.RunFrame(1d / frames);
            return from - dart.LocalPosition.X;
        }
    }

    /// <summary>On a large screen the dart reached the rope before the answer reached the dart.</summary>
    [Theory]
    [InlineData(640, 360)]
    [InlineData(2560, 1440)]
    public void AnAnswerFliesAsFarInEveryWindow(int width, int height)
    {
        game.Resize(width, height);
        Open();
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        Assert.Equal(-120, PlaceOf(Next!.Object) - PlaceOf(game.Find("First/Figure")), 3f);
        Read(Next.Romanji);
        var answer = game.Find("Shuriken").Transform;
        var from = answer.LocalPosition;
        game.Frames(6);
        Assert.Equal(160, Vector3.Distance(from, answer.LocalPosition), 1f);

        float PlaceOf(SceneObject x) => game.Find("Stage").Transform.ToLocal(x.Transform.Position.ToVector2()).X;
    }

    /// <summary>Kana with marks, those of two characters, and more who throw them.</summary>
    [Theory]
    [InlineData(0, "か", 1)]
    [InlineData(30, "が", 1)]
    [InlineData(70, "きゃ", 2)]
    [InlineData(120, "きゃ", 3)]
    public void EverythingHasComeWithinTwoMinutes(int seconds, string hardest, int throwers)
    {
        // Of several the last one is drawn.
        var next = int.MaxValue;
        game.App.Services.Get<RandomSources>().NewKey = () => new Guid(next--, 0, 0, new byte[8]);
        Open();
        Asset<DartfoldPool>("minigames/dartfoldPool").Set(["か", "が", "きゃ"], 3);
        game.Click("Play");
        game.Until(static () => Events.CurrentState == GameState.Started, 2);
        Asset<GameClock>("minigames/clock").IncrementInMs(seconds * 1000);
        game.Until(static () => Next is not null, 8);
        Assert.Equal((hardest, throwers), (Next!.KanaData.Value!.Value, game.App.Scenes.FindComponents<KanaGenerator>().Count));
    }

    [Fact]
    public void WhoeverHasAnsweredEverythingSoonGetsTheNextDart()
    {
        Open();
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        game.Seconds(1);
        Read(Next!.Romanji);
        game.Until(static () => Next is not null, 1.5);
    }

    /// <summary>Every dart in the air goes at once, and whoever folded them wants to know who did that.</summary>
    [Fact]
    public void AThousandPointsSweepTheFloorAndFindASecret()
    {
        game.App.Services.Get<RandomSources>().NextShare = static () => 0;
        Open();
        game.Click("Play");
        game.Until(static () => Next is not null, 8);
        Read(Next!.Romanji);
        game.Until(() => game.FindOrNone("Reaction/Words") is not null, 3);
        game.Screenshot("dartfold-praise");

        game.Until(static () => Darts.Count > 1, 12);
        Score.Set(1000);
        game.Frames(2);
        Assert.All(Darts.Value, static x => Assert.True(x.IsTargeted));
        Assert.True(StoryConditions.Instance.IsTrue(["secret", "realNinja"]));

        Events.LeaveGame();
        game.Until(static () => StoryConditions.Instance.IsTrue(["heard", "sweptDarts"]), 30);
    }

    /// <summary>The sweep answers for the player, who goes on with the next dart from its first letter.</summary>
    [Fact]
    public void WhatWasSweptAwayIsNoPartOfTheNextAnswer()
    {
        Open();
        DartfoldOptions.Instance.ZenMode.SetValue(true);
        game.Click("Play");
        game.Frames(2);
        Throw("あ");
        game.Get<DartfoldClearer>("Secret").Trigger(null);
        game.Frames(4);
        var next = Throw("か");
        Read("ka");
        Assert.True(next.IsTargeted);

        KunaiHandler Throw(string kana) => game.Get<KanaKunaiGenerator>("Stage").InstantiateKana(kana, game.Find("Radishes").Transform.Position, 0);
    }

    /// <summary>ん is answered by a single n only while no dart could go on with it.</summary>
    [Theory]
    [InlineData("ん", "n", "")]
    [InlineData("ん に", "n", "ん に")]
    [InlineData("ん に", "nn", "に")]
    [InlineData("し", "shi", "")]
    [InlineData("し", "si", "")]
    [InlineData("きょ", "xkyo", "")]
    [InlineData("や ちゃ", "tya", "や")]
    [InlineData("ヤ ジャ", "zya", "ヤ")]
    [InlineData("ら", "la", "")]
    [InlineData("を ヲ", "oo", "")]
    [InlineData("を お", "wo", "お")]
    [InlineData("か", "ku", "か")]
    public void OneAnswersByTheEndOfWhatOneTypes(string darts, string typed, string left)
    {
        Open();
        var options = DartfoldOptions.Instance;
        options.ZenMode.SetValue(true);
        game.Click("Play");
        game.Frames(2);
        foreach (var kana in darts.Split(' ')) game.Get<KanaKunaiGenerator>("Stage").InstantiateKana(kana, game.Find("Radishes").Transform.Position, 0);
        Read(typed);
        game.Seconds(.6);
        Assert.Equal(left, string.Join(' ', Darts.Value.Select(static x => x.KanaData.Value!.Value)));
    }

    /// <summary>Everywhere else an answer ends with it.</summary>
    [Fact]
    public void EnterAfterAnAnswerIsNoMistake()
    {
        Open();
        var hands = new Hands(game, Way.Keyboard);
        hands.Use("Play");
        for (var read = 0; read < 4; read++)
        {
            game.Until(static () => Next is not null, 8);
            Read(Next!.Romanji);
            var typed = game.Get<Text>("Typed/Text").Value;
            game.Tap(Key.Enter);
            Assert.Equal(typed, game.Get<Text>("Typed/Text").Value);
        }
        Assert.Equal(GameState.Started, Events.CurrentState);
    }

    /// <summary>On a slow computer, or with quick fingers, two letters come in one frame.</summary>
    [Fact]
    public void NoLetterIsTooQuick()
    {
        Open();
        DartfoldOptions.Instance.ZenMode.SetValue(true);
        game.Click("Play");
        game.Frames(2);
        var thrown = Array.ConvertAll(new[] { "しゃ", "か" },
            x => game.Get<KanaKunaiGenerator>("Stage").InstantiateKana(x, game.Find("Radishes").Transform.Position, 0));
        foreach (var typed in new[] { "sh", "ak", "a" })
        {
            game.Devices.Type(typed);
            game.Frames(2);
        }
        game.Frames(4);
        Assert.All(thrown, static x => Assert.True(x.IsTargeted));
    }

    [Theory]
    [InlineData(DartfoldOptions.OnlyUnlocked, DartfoldOptions.All, true, "なるとくん")]
    [InlineData(DartfoldOptions.OnlyUnlocked, DartfoldOptions.Katakana, true, "ナルトクン")]
    [InlineData(DartfoldOptions.Custom, DartfoldOptions.Hiragana, false, "ぁキョ")]
    public void TheOptionsDecideWhatFlies(string selection, string type, bool composed, string expected)
    {
        Open();
        game.Get<KanaPoolGenerator>("Game").SelectPossibleKana(selection, type, composed, ["ぁ", "キョ"]);
        Assert.Equal(expected, string.Concat(Asset<DartfoldPool>("minigames/dartfoldPool").Value));
    }

    /// <summary>Nobody can type a ヴ here, and whoever has learnt ブラウス and the two dots knows it.</summary>
    [Fact]
    public void WhateverFliesCanBeAnswered()
    {
        Open();
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/dakuten"), save: false);
        var discoveries = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsUpToPrefecture(3, 99, includeProperNoun: true))
            discoveries.UnlockWord(word.Key, save: false);
        discoveries.RefreshDakutenInKanaListIfNeeded();
        game.Get<KanaPoolGenerator>("Game").SelectPossibleKana(DartfoldOptions.OnlyUnlocked, DartfoldOptions.All, includeComposed: true, []);
        var flying = Asset<DartfoldPool>("minigames/dartfoldPool").Value;
        Assert.True(flying.Length > 100);
        Assert.DoesNotContain(flying, static x => !x.IsKanaWithUniquePronunciation());
    }

    void Open()
    {
        game.Seconds(1);
        StoryStarts.Instance.Start(["game", "dartfold"]);
        game.Until(() => game.FindOrNone("Play") is { ActiveInHierarchy: true }, 15);
        game.Seconds(2);
    }

    void Read(string romaji)
    {
        foreach (var letter in romaji)
        {
            game.Type(letter.ToString());
            game.Frames(4);
        }
    }
}
