using Xunit;
using Zentoria.Dictionary.Display;
using Zentoria.Engine.Input;
using Zentoria.Exams.Views;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Minigames;
using Zentoria.Save.Manager;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Game.Saves;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Interface;

/// <summary>Whoever played another journey before sees what somebody sees who begins with this one.</summary>
public sealed class AnotherJourneyTests
{
    [Fact]
    public void NothingIsLeftOfTheLastOne()
    {
        var (second, first) = (See(isSecond: true), See(isSecond: false));
        // The time played is written down every five seconds, whenever the journey began.
        var left = second.Except(first).Where(static x => !x.Contains("Totals/Played")).Take(40).ToArray();
        Assert.True(left.Length == 0, string.Join("\n", left));
    }

    static List<string> See(bool isSecond)
    {
        using var game = new TestGame(ZentoriaGame.FirstScene);
        Slots.Put("before", "scene", "{'Scene':'kurashikiCafe'}");
        Slots.Put("now", "scene", "{'Scene':'tottoriCafe'}");
        Slots.Put("now", "options", "{'D':{'GameLanguagePref':{'V':'en','T':0}}}");
        Slots.Put("now", "playerId", "{'I':'7f3a'}");
        if (isSecond)
        {
            Open(game, "before");
            LanguageOptions.Instance.Language.SetValue("fr");
            AccessibilityOptions.Instance.ColorBlind.SetValue(true);
            Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)FuriganaMode.Never);
            LookRound(game);
        }
        Open(game, "now");
        return LookRound(game);
    }

    static void Open(TestGame game, string slot)
    {
        SaveManager.Instance!.LoadSaveSlot(slot);
        game.Until(() => game.FindOrNone("Player") is not null && game.IsShown, 60);
        TutorialOptions.Instance.Enable.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        // What was found is announced.
        game.Seconds(20);
    }

    static List<string> LookRound(TestGame game)
    {
        var seen = new List<string>();
        // All journeys are listed there.
        foreach (var screen in AnyScreen.Names.Except(["loadGame"])) Visit(screen, () => Asset<UIScreen>("screens/" + screen).Open());
        Visit("talk", () =>
        {
            NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/konpira/purse"), Asset<NPCData>("people/tome"), forceOpen: false);
            game.Seconds(2);
            game.Tap(Key.Enter);
        });
        foreach (var minigame in new[] { "dartfold", "quillrun" })
        {
            Visit(minigame, () =>
            {
                StoryStarts.Instance.Start(["game", minigame]);
                game.Until(() => game.FindOrNone("Play") is not null && game.IsShown, 20);
            });
            game.Click("Play");
            game.Seconds(3);
            Asset<MinigameEvents>("minigames/events").LeaveGame();
            game.Until(static () => !AdditionalSceneLoader.Instance.IsAnySceneToUnload());
            game.Seconds(2);
        }
        Visit("battle", () =>
        {
            StoryStarts.Instance.Start(["battle", "firstRival"]);
            game.Until(() => game.FindOrNone("Start") is not null);
            game.Seconds(1);
            game.Click("Start");
            // In the middle of a second: where it ends, a frame decides what the clock shows.
            game.Seconds(2.5);
            game.Click(game.App.Scenes.FindComponents<QuestionMultipleAnswerButton>().First(static x => !x.HasCorrectAnswer).Object.Name);
        });
        return seen;

        void Visit(string where, Action begin)
        {
            Sights.Reseed(game);
            begin();
            game.Devices.MoveTo(new(2, 2));
            game.Seconds(.8);
            seen.AddRange(Sights.Of(game).Select(x => $"{where}: {x}"));
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(1);
        }
    }
}
