using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Skins;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public class PeoplePlayTests
{
    static string Said => DialogueManager.Instance!.Get<GameTextDataContainer>()!.Value?.ToString() ?? "";

    /// <summary>Two guests over their tea, who have nothing to do with the story.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverHasNothingToTellSaysGoodDayWhenSpokenTo(bool byClick)
    {
        using var game = new TestGame("ritsurinTeaHouse");
        game.SeeSceneOut();
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/p0g3"), save: false);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var guest = game.Find("granny_3").Transform.Position;
        game.Find("Player").Transform.Position = guest + Vector3.UnitY;
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Balloon"));
        if (byClick) game.Devices.Click(WorldCamera.Current!.WorldToScreen(guest.ToVector2() + Vector2.UnitY));
        else game.Tap(Key.E);
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("Balloon"));
        // Who has just arrived still has to read it.
        game.Seconds(3);
        Assert.NotNull(game.FindOrNone("Balloon"));
    }

    /// <summary>What leads on in a talk begins it, too.</summary>
    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.Enter)]
    public void WhoIsSpokenToTurnsRoundAndItsTalkIsRemembered(Key key)
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        // So soon it would still be meant for the scene before.
        game.Seconds(.5);
        game.Tap(key);
        game.Until(() => DialogueManager.Instance!.IsDialogueRunning);
        Assert.Equal("father", NPCDialogueManager.Instance!.CurrentNPC!.Key);
        Assert.Contains("寒", Said);
        Assert.True(DialogueManager.Instance!.Get<AudioSource>()!.IsPlaying);
        var place = game.Find("Player").Transform.Position;
        game.Hold(Key.A, .5);
        Assert.Equal(place, game.Find("Player").Transform.Position);

        game.Until(() => PressedOn(game, "Shoes"), 20);
        game.Until(() => PressedOn(game, "room") && game.FindOrNone("Answer2") is not null, 20);
        game.Frames(2);
        game.Click("Answer2");
        game.Until(() => Said.Contains("cold feet"));
        Assert.True(StoryConditions.Instance.IsTrue(["heard", "shoes"]));
        Assert.False(StoryConditions.Instance.IsTrue(["heard", "coldFloor"]));
    }

    [Fact]
    public void TheKeyThatBeginsATalkAlsoLeadsOnOnceItIsAnotherOne()
    {
        using var game = new TestGame("takamatsu");
        var interact = Asset<InputActionReference>("input/actions/interact").Action!;
        interact.OverridePath(0, "<Keyboard>/f");
        game.Seconds(2);
        game.Hold(Key.UpArrow, 2);
        game.Tap(Key.F);
        game.Until(() => DialogueManager.Instance!.IsDialogueRunning);
        for (var press = 0; press < 10 && DialogueManager.Instance!.IsDialogueRunning; press++)
        {
            game.Seconds(.6);
            game.Tap(Key.F);
        }
        game.Seconds(.5);
        Assert.False(DialogueManager.Instance!.IsDialogueRunning);
    }

    /// <summary>The player steps aside where the two would hide each other.</summary>
    [Theory]
    [InlineData(0, .5f)]
    [InlineData(0, -.4f)]
    [InlineData(.3f, .6f)]
    public void TwoWhoTalkLookAtEachOther(float x, float y)
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.SeeSceneOut();
        var (player, father) = (game.Find("Player"), game.Find("father"));
        player.Transform.Position = father.Transform.Position + new Vector3(x, y, 0);
        game.Seconds(.1);
        player.Get<Interactor>()!.Interact(father.Get<IInteractable>());
        game.Seconds(.5);
        var (mine, his) = (player.Transform.Position.ToVector2(), father.Transform.Position.ToVector2());
        Assert.True(mine.DistanceTo(his) > .9f);
        Assert.True(father.Get<DirectionDataContainer>()!.CurrentDirection.IsFacing(his, mine));
        Assert.True(player.Get<DirectionDataContainer>()!.CurrentDirection.IsFacing(mine, his));
    }

    [Fact]
    public void WhoeverLooksBackByMouseGoesOnWithEnter()
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        game.Tap(Key.E);
        game.Until(static () => Said.Contains("寒"));
        var first = Said;
        GoOn();
        var second = Said;
        game.Click("Tools/Back");
        game.Until(() => Said == first);
        GoOn();
        Assert.Equal(second, Said);

        void GoOn() => game.Until(() =>
        {
            game.Tap(Key.Enter);
            game.Seconds(.5);
            return Said != first;
        });
    }

    /// <summary>Somebody's name explains itself and is said aloud, like every word; what leads on still does.</summary>
    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ANameIsRead(Way way)
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.SeeSceneOut();
        var hands = new Hands(game, way);
        game.Stand("father", new Vector2(-1.2f, 0), Key.D);
        hands.Interact(game.Find("father"));
        game.Seconds(3);
        var first = Said;
        if (way == Way.Mouse) game.Click("Plate/Name");
        else hands.Use(game.Find("Plate/Name").GetInChildren<BaseUINavigationTarget>()!.Object);
        game.Seconds(.6);
        game.Screenshot($"name-{way}");
        Assert.Equal(first, Said);
        Assert.Contains(game.Sounds.Entries, static x => x.Clip.Address.Contains("NPCs/father", StringComparison.Ordinal));
        hands.Use("TalkBox/Next");
        game.Seconds(1);
        Assert.NotEqual(first, Said);
    }

    /// <summary>Of whom the picture shows no more than the head.</summary>
    [Fact]
    public void WhomTheStoryTakesAwayIsSeenGoing()
    {
        using var game = new TestGame("buddhistSchool");
        Journey.Do(Journey.StepsUntil("earlyWords"));
        game.SeeSceneOut();
        var view = WorldCamera.Current!.Bounds;
        game.Find("monk_3").Transform.Position = new Vector3(view.Center.X, view.Min.Y - 1, 0);
        Journey.Do(Journey.StepsUntil("biscuitTin"));
        Assert.Equal("monk_3", game.App.Scenes.FindComponent<Farewell>()?.Who);
    }

    [Fact]
    public void WhoWantsNoVoicesReadsInSilence()
    {
        using var game = new TestGame("takamatsuGuesthouse");
        GameOptions.Instance.DisableDialogueVoiceAutoPlaying.Value = true;
        game.Stand("hall", new Vector2(-1.2f, 0), Key.D);
        game.Tap(Key.E);
        game.Until(() => Said.Contains("寒"));
        Assert.False(DialogueManager.Instance!.Get<AudioSource>()!.IsPlaying);
    }

    [Theory]
    [InlineData("razezu_bareheaded", "razezu")]
    [InlineData("maru_mayor", "maru")]
    [InlineData("tome_night", "tome")]
    public void ClothesDoNotChangeAName(string dressed, string person)
    {
        using var game = new TestGame("takamatsu");
        var name = Asset<NPCData>("people/" + dressed).DisplayName.ToString();
        Assert.DoesNotContain("#", name);
        Assert.Equal(Asset<NPCData>("people/" + person).DisplayName.ToString(), name);
    }

    [Fact]
    public void OthersJoinATalk()
    {
        using var game = new TestGame("tottoriCafe");
        game.SeeSceneOut();
        var manager = NPCDialogueManager.Instance!;
        var tome = Asset<NPCData>("people/tome");
        manager.StartDialogueWithNPC(Talk("coldWindow"), tome, forceOpen: false);
        game.Frames(2);
        Assert.Equal("tome", manager.CurrentNPC!.Key);
        manager.ContinueCurrentDialogueWith(Talk("chairStove"));
        game.Frames(2);
        Assert.Same(Asset<NPCData>("people/player"), manager.CurrentNPC);
        manager.ContinueCurrentDialogueWith(Talk("coldWindow"));
        game.Frames(2);
        Assert.Same(tome, manager.CurrentNPC);
        // Also where nothing is asked between the two.
        manager.ContinueCurrentDialogueWith(Talk("youHaveGrown"));
        game.Frames(2);
        Assert.Equal("player", manager.CurrentNPC!.Key);
        game.Until(() => PressedOn(game, "practising."), 20);
        Assert.Equal("father", manager.CurrentNPC!.Key);

        static DialogueNodeData Talk(string key) => Asset<DialogueNodeData>("talks/tottori/" + key);
    }

    [Fact]
    public void WhoHesitatesMayOpenAHint()
    {
        using var game = new TestGame("takamatsu");
        NPCDialogueManager.Instance!.StartDialogueWithNPC(
            Asset<DialogueNodeData>("talks/takamatsu/allLetters"), Asset<NPCData>("people/tamako"), forceOpen: false);
        game.Until(() => game.FindOrNone("OpenHint") is not null);
        game.Frames(2);
        game.Click("OpenHint");
        game.Until(() => TooltipManager.Instance!.GetInChildren<TooltipTextView>()?.Get<Text>()!.Value.Contains("Letter by letter") == true);
    }

    [Fact]
    public void AHintDoesNotOutlastItsQuestion()
    {
        using var game = new TestGame("takamatsu");
        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/airport/compare"), Asset<NPCData>("people/tamako"), forceOpen: false);
        var hint = Asset<UIScreen>("screens/textTooltip").IsVisible;
        game.Seconds(1);
        game.Tap(Key.Enter);
        game.Until(() => game.FindOrNone("OpenHint") is not null);
        game.Seconds(.5);
        game.Tap(Key.H);
        game.Seconds(.5);
        Assert.True(hint.Value);
        game.Tap(Key.Enter);
        game.Until(() => game.FindOrNone("Answer1") is null);
        game.Seconds(.5);
        Assert.False(hint.Value);
    }

    /// <summary>The line speaks by itself; its speaker and its words speak when they are touched.</summary>
    [Fact]
    public void NobodyTalksOverAnother()
    {
        using var game = new TestGame("takamatsu");
        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/kurashiki/boatNotice"), Asset<NPCData>("people/tamako"), forceOpen: false);
        game.Seconds(1);
        game.Tap(Key.Enter);
        game.Seconds(.3);
        Assert.Equal(1, Speakers());
        var line = game.Find("TalkBox/Speech");
        var speaker = line.Get<Text>()!.Value.Split("<link=audio:")[1].Split('>')[0].Split(':');
        line.Get<AudioInTextPlayer>()!.PlayAudio(speaker[0], speaker[1]);
        game.Frames(3);
        Assert.Equal(1, Speakers());
        TooltipManager.Instance!.Create(Asset<TooltipBlueprint>("tooltips/word")).SetAudio(Asset<JapaneseWordDictionary>("dictionary/words").Get("K00113"))
            .Show();
        game.Frames(6);
        Assert.Equal(1, Speakers());

        int Speakers() => game.App.Scenes.FindComponents<AudioSource>().Count(static x => x is { IsPlaying: true, Group: AudioGroup.Voices });
    }

    [Fact]
    public void WhatASentenceIsToSayStandsBelowItsBlocks()
    {
        using var game = new TestGame("kurashikiCafe");
        game.SeeSceneOut();
        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/kurashiki/heldBreath"), Asset<NPCData>("people/azuki"),
            forceOpen: false);
        for (var text = 0; text < 3 && game.FindOrNone("Ordering/Sentence") is null; text++)
        {
            game.Tap(Key.Enter);
            game.Seconds(1.5);
        }
        Assert.StartsWith("Ask whether", game.Get<Text>("Ordering/Sentence/Task").Value);
        Assert.Null(game.FindOrNone("OpenHint"));
    }

    [Fact]
    public void AWrongAnswerIsHeard()
    {
        using var game = new TestGame("airport");
        game.SeeSceneOut();
        NPCDialogueManager.Instance!.StartDialogueWithNPC(
            Asset<DialogueNodeData>("talks/airport/compare"), Asset<NPCData>("people/player"), forceOpen: false);
        game.Until(() => game.FindOrNone("Answer3") is not null);
        game.Frames(2);
        var wrong = Enumerable.Range(1, 3).First(i => game.Get<DialogueAnswerDataContainer>("Answer" + i).Value!.Status == DialogueAnswerStatus.Wrong);
        game.Click("Answer" + wrong);
        Assert.True(game.Get<AudioSource>("Verdict").IsPlaying);
    }

    [Fact]
    public void TheFirstTapAlreadyLeadsToWhatIsOutOfReach()
    {
        using var game = new TestGame("takamatsu");
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(new Vector2(50.6f, -21.5f)));
        game.Frames(6);
        Assert.False(DialogueManager.Instance!.IsDialogueRunning);
        game.Until(() => Said.Contains("Red, round and patient"));
    }

    [Fact]
    public void ChildrenSayAWordToWhoPasses()
    {
        using var game = new TestGame("takamatsu");
        Assert.Null(game.FindOrNone("Balloon"));
        game.Stand("child_6", new Vector2(0, -1.5f), Key.S);
        game.Until(() => game.FindOrNone("Balloon") is not null);
        game.Until(() => game.FindOrNone("Balloon") is null);
    }

    /// <summary>A spot or a text that is missing would leave somebody out without a word.</summary>
    [Fact]
    public void EverybodyWithATalkFindsASpotAndHasLooks()
    {
        using var game = new TestGame("takamatsu");
        var book = Asset<TalkBook>("talks");
        var present = new HashSet<string>();
        var unseen = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            foreach (var person in game.App.Scenes.FindComponents<NPCInteractable>(includeInactive: true))
            {
                present.Add($"{book.PlaceOfScene(map)!.Key} {person.Object.Name}");
                if (person.Get<PersonRenderer>()!.Enabled && person.Get<NPCDataContainer>()!.GetData()!.GetSkin().SkinElements.Count == 0
                    && person.Get<CreatureRenderer>() is null)
                    unseen.Add($"{map}: {person.Object.Name}");
            }
        }
        var expected = WorldSystem.Instance.Maps.Names.Select(x => book.PlaceOfScene(x)!).Distinct()
            .SelectMany(place => place.Blocks.Where(x => x.Kind == "person" && x.Options is ["at", not "gift"]).Select(x => $"{place.Key} {x.Key}"));
        Assert.Empty(expected.Except(present).Concat(unseen));
    }

    static bool PressedOn(TestGame game, string text)
    {
        if (Said.Contains(text)) return true;
        game.Tap(Key.Enter);
        game.Seconds(.4);
        return false;
    }
}
