using Xunit;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Exams;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Japanese.Model;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.Exams;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Interface;

/// <summary>What was open before shows what is so now, just like in a game where it was never otherwise.</summary>
public sealed class SecondVisitTests
{
    [Theory]
    [InlineData("language")]
    [InlineData("furigana")]
    [InlineData("progress")]
    [InlineData("colours")]
    public void NothingIsLeftOfTheFirst(string change)
    {
        var (second, first) = (ReadTwice(change, isFirstOtherwise: true), ReadTwice(change, isFirstOtherwise: false));
        var old = second.Except(first).ToArray();
        Assert.True(old.Length == 0, string.Join("\n", old));
    }

    [Theory]
    [InlineData("dictionary")]
    [InlineData("lessonBook")]
    public void AnEmptyListIsCountedInTheLanguageOfNow(string screen)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        var before = Count();
        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.NotEqual(before, Count());

        string Count()
        {
            Asset<UIScreen>("screens/" + screen).Open();
            game.Seconds(.6);
            var found = game.Get<Text>("Found").Value;
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.4);
            return found;
        }
    }

    /// <summary>Whoever leaves by the arrow on the screen has not folded them away.</summary>
    [Theory]
    [InlineData("lessonBook", "Themes", "Filters")]
    [InlineData("lessonBook", "Order", "Orders")]
    [InlineData("dictionary", "Filter", "Choices")]
    public void NoFiltersLieOverAListThatOpens(string screen, string button, string filters)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        Open();
        game.Click(button);
        game.Find(filters);
        game.Click("Back");
        game.Seconds(.6);
        Open();
        Assert.Null(game.FindOrNone(filters));

        void Open()
        {
            Asset<UIScreen>("screens/" + screen).Open();
            game.Seconds(.6);
        }
    }

    static string[] ReadTwice(string change, bool isFirstOtherwise)
    {
        using var game = new TestGame("tottoriCafe");
        TutorialOptions.Instance.Enable.Value = false;
        if (change != "progress") UnlockMost();
        Asset<KanaReactiveVariable>("calligraphy/chosen").SetValue(new Kana("が"));
        if (isFirstOtherwise) Read(game);
        Make(change);
        if (!isFirstOtherwise) Read(game);
        return Read(game);
    }

    static void Make(string change)
    {
        if (change == "language") LanguageOptions.Instance.Language.SetValue("fr");
        else if (change == "colours") AccessibilityOptions.Instance.ColorBlind.Value = true;
        else if (change == "furigana") Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)FuriganaMode.Never);
        else UnlockMost();
    }

    static void UnlockMost() => Asset<ConsoleCommand>("console/unlockMost").Process([]);

    static string[] Read(TestGame game)
    {
        var found = new List<string>();
        // The sample among the options is written anew every few seconds.
        foreach (var name in AnyScreen.Names.Except(["options"]))
        {
            Asset<UIScreen>("screens/" + name).Open();
            game.Seconds(.6);
            if (name == "lessonBook") game.Click("Themes");
            if (name == "wardrobe") game.Click("Tabs/Top/Choose");
            game.Seconds(.3);
            Note(name);
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.4);
        }

        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/ritsurin/forTomorrow"), Asset<NPCData>("people/tome"),
            forceOpen: false);
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            return game.FindOrNone("Answer1") is not null;
        });
        game.Seconds(.3);
        Note("talk");
        DialogueManager.Instance!.CancelDialogue();
        game.Seconds(.5);

        // Of words with several sentences another one may be shown.
        var word = Asset<JapaneseWordDictionary>("dictionary/words").Get("K00159")!;
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(2, new WordReadingWithoutExempleOpenQuestion(word)));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(.8);
        game.Click("DontKnow");
        game.Seconds(1);
        Note("test");
        Asset<UIScreenStack>("screens/stack").CloseAll();
        game.Seconds(.5);
        return [.. found];

        void Note(string where) => found.AddRange(
            from displayer in game.App.Scenes.FindComponents<UIScreenDisplayer>()
            // What has just been found is announced on top of them.
            where displayer.Screen.IsVisible.Value && displayer.Screen.Layer != Asset<UIScreenLayer>("layers/popup")
            from seen in displayer.Object.GetAllInChildren<Graphic>()
            where seen.IsActiveAndEnabled
            select $"{where}: {seen.Object.Parent?.Name}/{seen.Object.Name} {seen.Color} '{(seen as Text)?.Value}'");
    }
}
