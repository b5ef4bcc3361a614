using R3;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Features;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Story;

public sealed class FeatureTests : IDisposable
{
    readonly QuestFixture game = new();
    readonly FeatureData map = new FeatureData().With("key", "map");
    readonly FeatureData races = new FeatureData().With("key", "races");
    readonly FeaturesSavedDataHolder save = new FeaturesSavedDataHolder().With("saveFileName", "features");
    int writes;

    public FeatureTests()
    {
        save.Load(QuestFixture.Slot);
        save.IsSaving.Where(static x => x).Subscribe(_ => writes++);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ObjectsFollowAFeatureThroughUnlocksAndSlots()
    {
        var (open, locked, before, after) = (new SceneObject("Open"), new SceneObject("Locked"), new SceneObject("Before"), new SceneObject("After"));
        var unlocker = new FeatureUnlocker().With("feature", map).With("featureSaveData", save);
        game.Enter(unlocker,
            new FeatureObjectEnabler().With("feature", map).With("featureSaved", save).With("object", open),
            new FeatureObjectEnabler().With("feature", map).With("featureSaved", save).With("object", locked).With("disableIfUnlocked", true),
            new ObjectSwitcherAccordingToFeatureUnlock().With("notCompletedObject", before).With("completedObject", after)
                .With("feature", map).With("savedData", save).With("listenToFeatureUnlock", true));
        save.UnlockFeature(races, save: false);
        Assert.Equal((false, true, true, false), (open.Active, locked.Active, before.Active, after.Active));
        unlocker.Trigger(null);
        unlocker.Trigger(null);
        Assert.Equal((true, false, false, true), (open.Active, locked.Active, before.Active, after.Active));
        Assert.Equal((1, true), (writes, unlocker.HasNoEffect()));
        save.Unload();
        Assert.Equal((false, true), (open.Active, locked.Active));
    }

    [Fact]
    public void ATriggerFiresOnceAfterItsDelay()
    {
        var bell = new Bell();
        game.Enter(bell, new TriggerAfterFeatureUnlockement().With("feature", map).With("saveFeatureData", save).With("triggerDelaySec", 2f));
        save.UnlockFeature(races, save: false);
        save.UnlockFeature(map, save: false);
        game.Seconds(1.8);
        Assert.Equal(0, bell.Rings);
        game.Seconds(3);
        Assert.Equal(1, bell.Rings);
    }

    /// <summary>What the file of a slot lists before and after; the live state never changes.</summary>
    [Theory]
    [InlineData(null, "map")]
    [InlineData("races", "races map")]
    [InlineData("map races map", "map races map")]
    public void AFileCanBeGivenAFeature(string? before, string after)
    {
        if (before is not null) save.WriteData(QuestFixture.Slot, new() { F = before.Split(' ') });
        save.UnlockFeatureIfNeeded(QuestFixture.Slot, map);
        save.UnlockFeatureIfNeeded(QuestFixture.Slot, map);
        Assert.Equal(after.Split(' '), save.ReadData(QuestFixture.Slot)!.F!);
        Assert.Empty(save.Features);
    }

    [Theory]
    [InlineData(null, ConsoleResult.MissingArgument, 0)]
    [InlineData("-list", ConsoleResult.Done, 0)]
    [InlineData("nothing", ConsoleResult.BadArgument, 0)]
    [InlineData("races", ConsoleResult.Done, 1)]
    [InlineData("all", ConsoleResult.Done, 2)]
    public void TheConsoleOpensFeatures(string? argument, int result, int opened)
    {
        var list = new FeatureDataList();
        list.SetValue([map, races]);
        var command = new UnlockFeatureCommand().With("gameFeatures", list).With("featureSavedData", save);
        Assert.Equal(result, command.Process(argument is null ? [] : [argument]));
        Assert.Equal(opened, save.Features.Count);
    }
}
