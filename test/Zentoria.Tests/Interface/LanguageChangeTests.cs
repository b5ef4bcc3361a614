using System.Xml.Linq;
using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Game.Places;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Inventory;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Console;
using Zentoria.World.Puzzles;

namespace Zentoria.Tests.Interface;

/// <summary>Whoever changes the language reads everything as somebody does who began in it, also on screens that were open before.</summary>
public sealed class LanguageChangeTests
{
    /// <summary>What opens in a place of its own or with something of the moment.</summary>
    static readonly string[] needingMore =
    [
        "clock", "test", "testSummary", "lesson", "lessonEnd", "battle", "dialogue", "message", "kanji", "calligraphy", "keyboard", "cloudConflict",
        "clothes", "clothesColour",
        "map-country", "map-prefecture", "confirmation", "advice", "invitation", "information", "news", "waitingForInput", "error", "textTooltip",
        "wordTooltip", "kanjiTooltip",
    ];

    static readonly Dictionary<string, string[]> pages = new()
    {
        ["options"] = ["TextTab", "GameTab", "SoundTab", "DisplayTab", "ControlsTab", "AccessibilityTab", "HelpTab", "LanguageTab"],
        ["dictionary"] = ["KanjiTab", "PartsTab", "KanaTab", "StatsTab", "WordsTab"],
        ["map"] = ["Content/Country"],
        ["wardrobe"] = ["Top/Choose"],
    };

    [Theory]
    [InlineData("tottoriCafe", "menu")]
    [InlineData("title", "", "options", "credits")]
    public void NothingKeepsTheOldLanguage(string scene, string beneathOptions, params string[] screens)
    {
        if (screens.Length == 0)
        {
            var all = XDocument.Load(Path.Combine(ContentFolder.Find(), "assets", "screens.xml")).Root!.Elements().Where(static x => x.Name != "UIScreenStack");
            screens = [.. all.Select(static x => x.Attribute("name")!.Value).Except(needingMore)];
        }
        var fresh = Begin(scene, "fr", game => Read(game, screens));
        var (before, after) = Begin(scene, "en", game => (Read(game, screens), Change(game, beneathOptions).Concat(Read(game, screens)).ToArray()));
        var kept = after.Where(x => before.GetValueOrDefault(x.Key) == x.Value && fresh.TryGetValue(x.Key, out var meant) && meant != x.Value)
            .Select(x => $"{x.Key}: {x.Value} / {fresh[x.Key]}").ToArray();
        Assert.True(kept.Length == 0, string.Join("\n", kept));
    }

    static T Begin<T>(string scene, string language, Func<TestGame, T> read)
    {
        var files = new MemoryFiles();
        using (Start("empty")) LanguageOptions.Instance.Language.SetValue(language);
        using var game = Start(scene);
        TutorialOptions.Instance.Enable.Value = false;
        InputOptions.Instance.DisplayKeyboardHints.Value = true;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        foreach (var board in new[] { "battles", "dartfold", "quillrun" })
            Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings").UpdateScore(Asset<LeaderboardData>("rankings/" + board), 1234);
        foreach (var minigame in new[] { "dartfold", "quillrun" })
            Asset<MinigameSavedDataHolder>("saves/minigames").SaveScoreIfBest(minigame, 5678, isHigherScoreBest: true);
        // The corner of the picture says what is to be done next.
        if (scene != "title") Journey.Do(Journey.StepsUntil("stationWords"));
        // What was found and won is shown first.
        for (var i = 0; i < 30; i++) Close(game);
        return read(game);

        TestGame Start(string scene) => new(scene, prepare: app => app.Services.Add(new Preferences(files)));
    }

    static Dictionary<string, string> Read(TestGame game, string[] screens)
    {
        var texts = new Dictionary<string, string>();
        Note(texts, game, "");
        foreach (var name in screens)
        {
            Open(game, name);
            Note(texts, game, name);
            TurnPages(texts, game, name);
            Close(game);
        }
        return texts;
    }

    /// <summary>Chooses another one where players do, then looks through the options and at what lay beneath them.</summary>
    static Dictionary<string, string> Change(TestGame game, string beneathOptions)
    {
        var texts = new Dictionary<string, string>();
        if (beneathOptions != "") Open(game, beneathOptions);
        Open(game, "options");
        game.Click("LanguageTab");
        game.Seconds(.4);
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Seconds(.4);
        Note(texts, game, "options/LanguageTab");
        TurnPages(texts, game, "options");
        Asset<UIScreen>("screens/options").Close();
        game.Seconds(.5);
        Note(texts, game, beneathOptions);
        Close(game);
        return texts;
    }

    static void Open(TestGame game, string screen)
    {
        if (screen == "map") Asset<LocationDataReactiveDataHolder>("places/current").SetValue(Asset<LocationData>("places/tottori"));
        if (screen == "word") Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048"));
        if (screen == "item") Asset<ItemDataReactiveVariable>("items/lookedAt").SetValue(Asset<ItemData>("items/notebook"));
        if (screen == "lock") Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/locker"), Asset<UIScreen>("screens/lock"));
        else Asset<UIScreen>("screens/" + screen).Open();
        game.Seconds(.6);
    }

    static void Close(TestGame game)
    {
        game.Seconds(.5);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        game.Seconds(.5);
    }

    static void TurnPages(Dictionary<string, string> texts, TestGame game, string screen)
    {
        foreach (var page in pages.GetValueOrDefault(screen, []))
        {
            game.Click(page);
            game.Seconds(.4);
            Note(texts, game, $"{screen}/{page}");
        }
    }

    static void Note(Dictionary<string, string> texts, TestGame game, string where)
    {
        foreach (var text in game.App.Scenes.FindComponents<Text>().Where(static x => x.IsActiveAndEnabled && x.Value != ""))
            texts[$"{where}: {PathOf(text.Object)}"] = text.Value;
    }

    static string PathOf(SceneObject one) =>
        one.Parent is { } above ? $"{PathOf(above)}/{one.Name}{above.Children.Index().First(x => x.Item == one).Index}" : one.Name;
}
