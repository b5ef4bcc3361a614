using R3;
using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Game.Places;
using Zentoria.Game.Player;
using Zentoria.Game.Stamps;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Contacts;
using Zentoria.World.Floors;
using Zentoria.World.Interaction;
using Zentoria.World.Puzzles;
using Zentoria.World.Things;

namespace Zentoria.Tests.World;

/// <summary>What no place of the game uses yet works in one.</summary>
public sealed class BuildingBlockTests : IDisposable
{
    readonly TestGame game = new("takamatsu");

    public BuildingBlockTests() => game.SeeSceneOut();

    public void Dispose() => game.Dispose();

    SceneObject Add(params Component[] components)
    {
        var made = new SceneObject("Block");
        foreach (var component in components) made.AddComponent(component);
        game.App.Scenes.Active.Add(made);
        game.Frames(2);
        return made;
    }

    [Fact]
    public void ALiftGoesToTheFloorThatWasAskedFor()
    {
        var (current, said) = (new IntReactiveVariable(), new ReactiveDialogueNodeDataHolder());
        DialogueNodeData[] answers = [new(), new(), new()];
        var floors = new FloorDataList();
        floors.SetValue([.. answers[..2].Select(static (x, i) => new FloorData().With("floor", 11 * i + 1).With("dialogueTrigger", x))]);
        current.SetValue(1);

        var bell = new Bell();
        Add(bell, new FloorSwitcher().With("currentFloor", current).With("lastDialogue", said).With("floors", floors).With("floorChangeTriggerDelaySec", .5f)
            .With("nothingHappenedText", new Optional<GameText>(GameText.FromText("?"))));

        SceneObject container = new("Two"), top = new("Top"), bottom = new("Bottom");
        SpriteRenderer one = new(), first = new(), second = new();
        foreach (var renderer in new[] { one, first, second }) Add(renderer);
        var digits = new NumbersAndSpriteMappingData().With("numbers",
            Enumerable.Range(0, 10).Select(static x => new NumbersAndSprite((uint)x, new Sprite($"digit{x}"))).ToArray());
        var floor = new ReactiveIntDataContainer();
        Add(floor, new FloorDisplayView().With("mappingData", digits).With("oneDigit", one).With("twoDigitsContainer", container).With("twoDigitFirst", first)
            .With("twoDigitSecond", second));
        using var _ = current.Property.Subscribe(x => floor.SetValue(x));

        var passage = new DirectionalObjectTeleporterOnContact();
        Add(new BoxCollider(), passage, new TeleporterDestinationOverriderAccordingToCurrentFloor().With("currentFloor", current).With("destinations", new[]
        {
            new TeleporterDestinationOverriderAccordingToCurrentFloor.FloorAndDestination { Floor = 1, Destination = bottom },
            new TeleporterDestinationOverriderAccordingToCurrentFloor.FloorAndDestination { Floor = 12, Destination = top },
        }));
        Assert.Equal((true, false, bottom), (one.Enabled, container.Active, passage.Destination));

        said.SetValue(answers[1]);
        Assert.Equal((1, 1), (bell.Rings, current.Value));
        game.Seconds(.6);
        Assert.Equal((12, false, true, top), (current.Value, one.Enabled, container.Active, passage.Destination));
        Assert.Equal(("digit1", "digit2"), (first.Sprite!.Path, second.Sprite!.Path));
        current.SetValue(7);
        Assert.Equal(bottom, passage.Destination);

        current.SetValue(12);
        said.SetValue(answers[2]);
        Assert.False(DialogueManager.Instance!.IsDialogueRunning);
        said.SetValue(answers[1]);
        game.Seconds(.7);
        Assert.Equal((1, true), (bell.Rings, DialogueManager.Instance.IsDialogueRunning));
    }

    [Fact]
    public void AnExitLeadsWhereOneSaidToGo()
    {
        var (said, tag) = (new ReactiveDialogueNodeDataHolder(), Asset<SceneTagSaveData>("saves/scene"));
        DialogueNodeData[] answers = [new(), new()];
        var exit = new SceneTeleporter().With("destinationScene", Asset<SceneReferenceHolder>("gameScenes/marugame")).With("spawnPoint",
            Asset<SpawnPointVariable>("world/spawnPoint")).With("saveData", tag);
        Add(exit, new SceneTeleporterOverriderAccordingToDialogue().With("sceneTeleporter", exit).With("lastDialogueNode", said)
            .With("dialogues",
                new[] { new SceneTeleporterOverriderAccordingToDialogue.DialogueAndScene { Dialogue = answers[0],
                    Scene = Asset<SceneReferenceHolder>("gameScenes/konpira") } }));
        said.SetValue(answers[0]);
        said.SetValue(answers[1]);
        exit.LoadScene();
        Assert.Equal("konpira", tag.SceneTag);
    }

    [Fact]
    public void ABoxOpensForItsOwnAnswerOnly()
    {
        var (current, screen) = (Asset<PuzzleReactiveVariable>("puzzles/current"), Asset<UIScreen>("screens/lock"));
        var bells = Array.ConvertAll(new[] { "locker", "chest" }, x =>
        {
            var bell = new Bell();
            var box = new PuzzleWithPopupObjectInteractable().With("puzzle", Asset<PuzzleData>("puzzles/" + x)).With("currentPuzzle", current)
                .With("puzzlePopupScreen", screen);
            Add(box, bell, new TriggerOnPuzzleSuccess());
            return (Bell: bell, Box: box);
        });
        var ends = 0;
        using var _ = bells[0].Box.OnInteractionFinished.Subscribe(_ => ends++);
        using var interaction = bells[0].Box.InteractionAction(game.Get<Interactor>("Player")).Subscribe(static _ => { });
        game.Seconds(.5);
        var validator = game.App.Scenes.FindComponents<PuzzleValidator>().Single();
        validator.ValidateAnswer("木本休");
        Assert.Equal((0, 0, true), (bells[0].Bell.Rings, ends, screen.IsInStack.Value));
        validator.ValidateAnswer("休木本");
        game.Seconds(.5);
        Assert.Equal((1, 0, 1, false), (bells[0].Bell.Rings, bells[1].Bell.Rings, ends, screen.IsInStack.Value));
    }

    [Fact]
    public void AStampIsGivenOnceAndAnsweredOnce()
    {
        var (stamp, saved) = (Asset<HankoData>("stamps/kagawa"), Asset<HankoSavedDataHolder>("saves/stamps"));
        Bell now = new(), tooLate = new(), later = new();
        var unlocker = new HankoUnlocker().With("hanko", stamp).With("savedData", saved);
        Add(now, new TriggerAfterHankoUnlocked().With("hanko", stamp).With("savedData", saved));
        Assert.False(unlocker.HasNoEffect());
        unlocker.Trigger(null);
        unlocker.Trigger(null);
        Add(tooLate, new TriggerAfterHankoUnlocked().With("hanko", stamp).With("savedData", saved));
        Add(later, new TriggerAfterHankoUnlocked().With("hanko", stamp).With("savedData", saved).With("triggerOnStartIfUnlocked", true));
        Assert.Equal((1, 0, 1, true), (now.Rings, tooLate.Rings, later.Rings, unlocker.HasNoEffect()));
    }

    [Fact]
    public void APlaceCanTakeTheControlsAwayNameAnotherPlaceAndPutUpASign()
    {
        var player = game.Get<PlayerMovementController>("Player");
        new PlayerMovementDisabler().With("durationSec", 1f).Trigger(null);
        game.Frames(3);
        Assert.False(player.IsMovementAllowed());
        game.Seconds(1.1);
        Assert.True(player.IsMovementAllowed());

        var (place, current, prefecture) = (Asset<LocationData>("places/okayama"), Asset<LocationDataReactiveDataHolder>("places/current"),
            Asset<PrefectureDataReactiveDataHolder>("places/current-prefecture"));
        new LocationSetter().With("location", place).With("currentLocation", current).With("currentPrefecture", prefecture).Trigger(null);
        Assert.Equal((place, place.Prefecture), (current.Value, prefecture.Value));

        var sign = new SignInteractable().With("interactionMessages", new[] { new Zentoria.Interface.Texts.DirectionalGameText() });
        Add(sign);
        using var _ = sign.InteractionAction(game.Get<Interactor>("Player")).Subscribe(static _ => { });
        game.Seconds(.5);
        Assert.True(DialogueManager.Instance!.IsDialogueRunning);
        sign.CancelInteraction();
        game.Seconds(.5);
        Assert.False(DialogueManager.Instance.IsDialogueRunning);
    }
}
