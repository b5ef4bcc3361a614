/*
 * Drives a whole game through its screens and collects layout faults as text, so that one run
 * reports them together at its end. The first test opens screens, tabs, puzzles, questions,
 * lessons and a battle with big letters, and passes each to Look, which tries the window shapes
 * and lets Read compare texts with their paper, with controls and with each other. The second test
 * compares a screen that was open during a resize with the same screen opened at the final size.
 * Both go through the shared game, so each step has to close what it opened before the next one
 * begins.
 */
using System.Numerics;
using System.Xml.Linq;
using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Localization;
using Zentoria.Japanese.Keyboard;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Tests.Exams;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;
using Zentoria.World.Puzzles;

namespace Zentoria.Tests.Interface;

/// <summary>Every screen of a full journey, in the narrowest and in the widest window and with large letters.</summary>
public sealed class WindowSizeTests : IDisposable
{
    /// <summary>
    /// Two things may share up to this much in width or in height before they count as meeting.
    /// </summary>
    const float tolerance = 6;

    /// <summary>
    /// From narrow to wide: 4:3, 16:10 and about 2.37:1.
    /// </summary>
    static readonly (int Width, int Height)[] windows = [(1024, 768), (1280, 800), (2560, 1080)];

    /// <summary>
    /// The steps are clicked in this order without closing the screen between them, so a later one
    /// may rely on an earlier one: the filter is looked for after the tab of words was chosen.
    /// Screens named here are left out of the plain round and opened by Turn instead.
    /// </summary>
    static readonly (string Screen, string[] Steps)[] pages =
    [
        ("options", ["TextTab", "GameTab", "SoundTab", "DisplayTab", "ControlsTab", "AccessibilityTab", "LanguageTab", "HelpTab"]),
        ("dictionary", ["WordsTab", "WordsPage/Filter", "KanjiTab", "PartsTab", "KanaTab", "StatsTab"]),
        ("wardrobe", ["Tabs/Top/Choose"]),
    ];

    /// <summary>These show something of the moment, with which they are opened below, or are a part of another one.</summary>
    static readonly string[] needingMore =
    [
        "clock", "lock", "test", "testSummary", "lesson", "lessonEnd", "battle", "dialogue", "message", "item", "word", "kanji", "calligraphy",
        "keyboard", "cloudConflict",
        "clothes", "clothesColour", "map-country", "map-prefecture",
        "confirmation", "advice", "invitation", "information", "news", "waitingForInput", "error", "textTooltip", "wordTooltip", "kanjiTooltip",
    ];

    readonly TestGame game = new("tottoriCafe", 1280, 720);
    /// <summary>
    /// A set, so a fault that is found again with the same wording is listed once; sorting keeps
    /// the faults of one screen together.
    /// </summary>
    readonly SortedSet<string> faults = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void NoTextLeavesItsPaperOrLiesUnderAnother(string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        TextFontOptions.Instance.FontSize.SetValue((int)TextFontOptions.Size.Big);
        TutorialOptions.Instance.Enable.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        // The names come from the content, so a new screen is tested without being named here. One
        // that cannot be opened without data has to be added to needingMore and given a step of
        // its own below.
        foreach (var name in Screens().Except(needingMore).Except(pages.Select(static x => x.Screen)))
        {
            Asset<UIScreen>("screens/" + name).Open();
            game.Seconds(.6);
            Look(name, Asset<UIScreen>("screens/" + name));
            Close();
        }
        foreach (var (name, steps) in pages) Turn(name, steps);
        // The screen of a word shows what this variable holds, so it is set before the screen
        // opens.
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00048")!);
        Turn("word", []);
        Talk();
        foreach (var puzzle in new[] { "redClock", "greenClock", "locker" })
        {
            var screen = Asset<UIScreen>(puzzle == "locker" ? "screens/lock" : "screens/clock");
            // The puzzle is asked through its variable and not by opening the screen directly, so
            // that the screen knows which puzzle it shows. The answer itself is of no interest.
            Asset<PuzzleReactiveVariable>("puzzles/current").Ask(Asset<PuzzleData>("puzzles/" + puzzle), screen).Subscribe(static _ => { });
            game.Seconds(.6);
            Look(puzzle, screen);
            Close();
        }
        foreach (var (name, question) in Questions())
        {
            // The test has to be in the variable before its screen opens, as with the shown word.
            Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(2, question));
            Asset<UIScreen>("screens/test").Open();
            game.Seconds(.8);
            Look(name, Asset<UIScreen>("screens/test"));
            Close();
        }
        foreach (var lesson in new[] { "moNe", "masu", "p1g2" }) Take(lesson);
        // Fight ends without calling Close, so a step put after it would have to close the screens
        // first.
        Fight();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>As when somebody leaves the full screen.</summary>
    [Theory]
    [InlineData(2560, 1080, 1280, 720)]
    [InlineData(1280, 720, 1680, 720)]
    public void WhatIsOpenFollowsTheShapeOfTheWindow(int width, int height, int newWidth, int newHeight)
    {
        TutorialOptions.Instance.Enable.Value = false;
        GameOptions.Instance.DisplayLearntTooMuchWarning.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        // Whatever the start of the game brings up gets time to appear and is then closed, so that
        // the comparison begins with an empty stack.
        game.Seconds(20);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        foreach (var name in AnyScreen.Names)
        {
            // The first is opened in the old shape and resized while open. The second is opened in
            // the new shape already, and its places are the ones expected.
            var followed = Open(name, width, height);
            var fresh = Open(name, newWidth, newHeight);
            // Only things seen in both rounds are compared; one that appears in a single round is
            // passed over.
            foreach (var (thing, place) in followed)
                if (fresh.TryGetValue(thing, out var wanted) && !Letters.IsOn(place, wanted, tolerance))
                    faults.Add($"{name}: {thing} is at {place}, not {wanted}");
        }
        // One screen that does not follow can yield a fault for each of its graphics, so the
        // message stops after twenty.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Take(20)));

        Dictionary<string, (Vector2 Min, Vector2 Max)> Open(string name, int width, int height)
        {
            game.Resize(width, height);
            var screen = Asset<UIScreen>("screens/" + name);
            screen.Open();
            game.Seconds(.8);
            // The new size is taken from the test around this function, while width and height are
            // its own parameters. In the second round both are equal and the window keeps its
            // shape.
            game.Resize(newWidth, newHeight);
            game.Seconds(.3);
            // Siblings may have equal names, so the place within the group is added: two graphics
            // called Row become "Row 0" and "Row 1" at the end of their paths. Without the number
            // ToDictionary would throw on the second. The numbers match between the rounds as long
            // as the order of the objects does.
            var seen = game.App.Scenes.FindComponents<UIScreenDisplayer>().First(x => x.Screen == screen && x.Object.ActiveInHierarchy).Object
                .GetAllInChildren<Graphic>().Where(static x => x.IsActiveAndEnabled).GroupBy(static x => x.Object.HierarchyName)
                .SelectMany(static x => x.Select((one, i) => ($"{x.Key} {i}", Letters.PlaceOf(one.Rect)))).ToDictionary();
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.6);
            return seen;
        }
    }

    /// <summary>
    /// Reads the content file itself: each child of the root is a screen, apart from the stack that
    /// holds them. An element without a name would throw here.
    /// </summary>
    static IEnumerable<string> Screens() =>
        XDocument.Load(Path.Combine(ContentFolder.Find(), "assets", "screens.xml")).Root!.Elements().Where(static x => x.Name != "UIScreenStack")
            .Select(static x => x.Attribute("name")!.Value);

    void Turn(string name, string[] steps)
    {
        var screen = Asset<UIScreen>("screens/" + name);
        screen.Open();
        game.Seconds(.6);
        foreach (var step in steps)
        {
            game.Click(step);
            game.Seconds(.4);
            Look($"{name}/{step}", screen);
        }
        // Without steps the screen is looked at as it opens; with steps only after each click, so
        // the first page is seen through its own tab.
        if (steps.Length == 0) Look(name, screen);
        Close();
    }

    /// <summary>The longest talk that ends in three answers.</summary>
    void Talk()
    {
        // Length is measured on the last text of a block, the one that is on the screen together
        // with the answers and leaves them the least room.
        var (place, block) = Asset<TalkBook>("talks").Places.SelectMany(static x => x.Blocks.Select(y => (Place: x, Block: y)))
            .Where(static x => x.Block is { Kind: "talk", Answers.Length: >= 3 }).MaxBy(static x => x.Place.Text(x.Block.Texts[^1]).ToString().Length);
        NPCDialogueManager.Instance!.StartNPCDialogueObservable(place.Talk(block.Key)!, game.App.Scenes.FindComponents<NPCDataContainer>()[0].GetData()!, true)
            .Subscribe(static _ => { });
        // Each Enter moves the talk on. The third answer is the sign that the last text is reached
        // and that all three are there to be measured.
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            return game.FindOrNone("Answer3") is not null;
        }, 60);
        game.Seconds(.5);
        Look($"talk {block.Key}", Asset<UIScreen>("screens/dialogue"));
        Close();
    }

    /// <summary>
    /// Plays a battle through its states and looks at the beginning, a question, each explanation
    /// that appears and the end. Clicks only work in the state they belong to, hence the waiting
    /// before Start.
    /// </summary>
    void Fight()
    {
        var screen = Asset<UIScreen>("screens/battle");
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        var battle = BattleManager.Instance!.Get<BattleDataContainer>()!;
        game.Until(() => battle.BattleStateProp.Value == BattleState.Introduction);
        game.Seconds(1);
        Look("battle begins", screen);
        game.Click("Start");
        game.Seconds(.5);
        Look("battle asks", screen);
        // The first choice is taken each time, right or wrong. Leaving the state Test ends the
        // loop, and the limit of 40 keeps a battle that never ends from hanging the test.
        for (var i = 0; battle.BattleStateProp.Value == BattleState.Test && i < 40; i++)
        {
            game.Click("Choice1");
            game.Seconds(.6);
            // Not each answer is followed by an explanation; without one the next round simply
            // chooses again.
            if (game.FindOrNone("Explained/Next") is null) continue;
            Look("battle explains", screen);
            game.Click("Explained/Next");
            game.Seconds(.3);
        }
        game.Seconds(2);
        Look("battle ends", screen);
    }

    /// <summary>
    /// One question for each way of answering: typing, choosing and ordering. They share a word, so
    /// differences in the layout come from the kind of question.
    /// </summary>
    IEnumerable<(string, TestQuestion)> Questions()
    {
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        var sentences = Asset<ExempleSentencesDictionary>("dictionary/sentences");
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var word = words.Get("K00048")!;
        yield return ("typed", new WordReadingWithoutExempleOpenQuestion(word));
        yield return ("choice", new WordFromMeaningMultipleChoiceQuestion(4, word, sentences.GetMainExempleSentence(word.Key)!, material));
        yield return ("order", new PutSentenceInCorrectOrderQuestion(word, sentences.GetMainExempleSentence(word.Key)!, 0, material));
    }

    /// <summary>
    /// Runs one lesson to its end and looks at each kind of page and exercise once.
    /// </summary>
    void Take(string key)
    {
        var lesson = Asset<LessonData>("lessons/" + key);
        LessonManager.Instance!.StartLesson(lesson, allowSkip: true);
        game.Seconds(.5);
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        // A lesson may wait at its beginning. It has to be started here, because the loop below
        // takes NotStarted for the end and would not run at all.
        if (running.CurrentLessonState.Value == LessonState.NotStarted) running.StartLesson();
        game.Seconds(3);
        var seen = new HashSet<string>();
        for (var step = 0; running.CurrentLessonState.Value != LessonState.NotStarted && step < 60; step++)
        {
            // Pages are told apart by their state, exercises by their type, since the state alone
            // does not say which exercise is shown.
            var kind = running.CurrentLessonState.Value.IsLessonPage()
                ? running.CurrentLessonState.Value.ToString()
                : running.CurrentExercice.Value!.GetType().Name;
            // Add is false for a kind already seen, which spares a lesson with ten exercises of
            // one type from being resized and measured ten times.
            if (seen.Add(kind)) Look($"{key}-{kind}", Asset<UIScreen>("screens/lesson"));
            // An exercise is solved by itself. A page leads on to the next step, unless the lesson
            // has no exercises; then it is finished from the page.
            if (!running.CurrentLessonState.Value.IsLessonPage()) running.CurrentExercice.Value!.AutoFinish();
            else if (running.HasNoExercice) running.FinishLesson();
            else running.ContinueLesson();
            game.Seconds(1);
        }
        game.Seconds(.5);
        // If the lesson has not finished within its 60 steps, the screen of the end is missing and
        // Look reports that as a fault.
        Look($"{key}-end", Asset<UIScreen>("screens/lessonEnd"));
        Close();
    }

    /// <summary>
    /// Closing takes time and may need more than one round, so it is repeated until the stack is
    /// empty, at most five times.
    /// </summary>
    void Close()
    {
        var stack = Asset<UIScreenStack>("screens/stack");
        for (var i = 0; stack.Count > 0 && i < 5; i++)
        {
            stack.CloseAll();
            game.Seconds(.4);
        }
    }

    void Look(string name, UIScreen screen)
    {
        foreach (var (width, height) in windows)
        {
            game.Resize(width, height);
            // A few frames let the layout settle in the new size before anything is measured.
            game.Frames(4);
            var root = game.App.Scenes.FindComponents<UIScreenDisplayer>().FirstOrDefault(x => x.Screen == screen && x.Object.ActiveInHierarchy)?.Object;
            if (root is null)
            {
                // A missing screen is noted as a fault instead of throwing, so the remaining
                // screens are still tested.
                faults.Add($"{name} is not open.");
                continue;
            }
            Read($"{name} {width}x{height}", root);
            // This fault does not name the window size, so the same target found in three windows
            // gives one entry. Inactive targets are included, since they can be chosen later on
            // another page.
            foreach (var target in root.GetAllInChildren<BaseUINavigationTarget>(includeInactive: true).Where(static x => x.Enabled && !ShowsMark(x)))
                faults.Add($"{name}: nothing shows that keys have chosen {target.Object.HierarchyName}");
        }
        // Back to the size of the start, so the next screen opens under the same conditions.
        game.Resize(1280, 720);
    }

    /// <summary>What covers the screen shows it at a place of its own, the kana around a key by their colour.</summary>
    static bool ShowsMark(BaseUINavigationTarget target) => target.RectTransform != target.Object.Rect()
        || target.Object.GetInChildren<ControlSkin>(includeInactive: true) is not null || target.Object.Get<KeyboardMultiKanaSelectedView>() is not null;

    /// <summary>
    /// Gathers the visible texts, controls and covering sheets below the root, drops texts that a
    /// sheet hides, and then holds each remaining text against its paper, the controls and the
    /// other texts.
    /// </summary>
    void Read(string where, SceneObject root)
    {
        var texts = root.GetAllInChildren<Text>().Where(static x => x.IsActiveAndEnabled && x.Value.Length > 0 && IsSeen(x.Object))
            .Select(static x => (Text: x, Place: Letters.PlaceOf(x))).ToList();
        // Controls without an image are left out: they hide nothing, and the first image is needed
        // below to tell what lies above.
        var controls = root.GetAllInChildren<Selectable>()
            .Where(static x => x.IsActiveAndEnabled && IsSeen(x.Object) && x.Object.GetAllInChildren<Image>().Count > 0).ToList();
        // The position in the hierarchy stands for the order of drawing: a higher number lies on
        // top. Distinct is needed because an object with two graphics would otherwise be a key
        // twice.
        var order = root.GetAllInChildren<Graphic>().Select(static x => x.Object).Distinct().Index().ToDictionary(static x => x.Item, static x => x.Index);
        // What is written on a new sheet takes the place of what stood there before.
        var sheets = root.GetAllInChildren<Image>()
            .Where(static x => x is { IsActiveAndEnabled: true, Skin: null, Sprite: null, Color.Alpha: 255 } && IsSeen(x.Object))
            .Select(static x => (x.Object, Place: Letters.PlaceOf(x.Rect))).ToList();
        // A text numbered 7 that lies on a sheet numbered 12 is covered and dropped; one numbered
        // 15 is written on that sheet and stays.
        texts.RemoveAll(x => sheets.Exists(y => order[y.Object] > order[x.Text.Object] && Letters.IsOn(x.Place, y.Place, tolerance)));
        foreach (var (text, place) in texts)
        {
            var name = $"{where}: {text.Object.Parent?.Name}/{text.Object.Name} '{text.Value.Replace('\n', ' ')[..Math.Min(text.Value.Length, 40)]}'";
            var scrolled = text.Object.GetInParents<ScrollView>();
            // Only text that is allowed to run over its box can leave its paper this way, and in a
            // scroll view running past the edge is normal.
            if (scrolled is null && text.Overflow == TextOverflow.Overflow && Letters.PaperOf(text) is { } paper
                && !Letters.IsOn(place, Letters.PlaceOf(paper), tolerance)) faults.Add($"{name} leaves {paper.Object.Name}");
            // A control counts only if it is drawn after the text and is neither its parent nor
            // its child, as a button is for its own label. Both must share a scroll view or have
            // none, since scrolled content may pass beneath what stands still around it.
            foreach (var control in controls)
                if (!IsWithin(text.Object, control.Object) && !IsWithin(control.Object, text.Object)
                    && order[text.Object] < order[control.Object.GetAllInChildren<Image>()[0].Object] && control.Object.GetInParents<ScrollView>() == scrolled
                    && Meets(place, Letters.PlaceOf(control.Object.Rect())))
                    faults.Add($"{name} lies under {control.Object.Parent?.Name}/{control.Object.Name}");
            // Each pair is met from both sides, so two texts that overlap give two faults, one
            // under each name.
            foreach (var (other, itsPlace) in texts)
                if (other != text && other.Object.GetInParents<ScrollView>() == scrolled && Meets(place, itsPlace))
                    faults.Add($"{name} meets {other.Object.Parent?.Name}/{other.Object.Name}");
        }
    }

    /// <summary>
    /// One nearly transparent group at the object or anywhere above it hides it. The groups are
    /// judged one by one and their alpha is not multiplied.
    /// </summary>
    static bool IsSeen(SceneObject at)
    {
        for (var above = at; above is not null; above = above.Parent!)
            if (above.Get<CanvasGroup>() is { Alpha: < .1f }) return false;
        return true;
    }

    /// <summary>
    /// An object counts as within itself, because the walk begins with the object.
    /// </summary>
    static bool IsWithin(SceneObject one, SceneObject other)
    {
        for (var above = one; above is not null; above = above.Parent!)
            if (above == other) return true;
        return false;
    }

    /// <summary>
    /// The shared part runs from the larger minimum to the smaller maximum and is negative when the
    /// two are apart. 0 to 10 and 7 to 20 share 3, which is tolerated; 0 to 10 and 2 to 20 share 8.
    /// It must exceed the tolerance in both directions, so neighbours that touch along an edge do
    /// not meet.
    /// </summary>
    static bool Meets((Vector2 Min, Vector2 Max) one, (Vector2 Min, Vector2 Max) other)
    {
        var shared = Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min);
        return shared.X > tolerance && shared.Y > tolerance;
    }
}
