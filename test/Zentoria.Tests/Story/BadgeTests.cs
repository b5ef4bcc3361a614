using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Badges;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Story;

public sealed class BadgeTests : IDisposable
{
    readonly TestGame game = new();
    readonly SimpleBadgeData letters = Badge("letters");
    readonly SimpleBadgeData clothes = Badge("clothes");

    static SimpleBadgeData Badge(string key) => new SimpleBadgeData().With("key", key);

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheDotShowsTheNumberUntilThePlayerHasEnoughOfIt()
    {
        var dot = SceneObject.Instantiate(Asset<Template>("ui/badge"));
        dot.Get<BadgeView>()!.With("badgeDataHolder", letters);
        game.Frames(2);
        string? Shown() => dot.Get<BadgeView>()!.IsShown() ? dot.GetInChildren<Text>(includeInactive: true)!.Value : null;

        Assert.Null(Shown());
        foreach (var (value, text) in new[] { (99, "99"), (150, "99+"), (0, null), (3, "3") })
        {
            letters.SetValue(value, forceNotify: false);
            Assert.Equal(text, Shown());
        }
        BadgeOptions.Instance.SetBadgeVisibility("letters", false);
        Assert.Null(Shown());
        BadgeOptions.Instance.SetBadgeVisibility("letters", true);
        Assert.Equal("3", Shown());
    }

    [Fact]
    public void ACombinedBadgeCountsWhatIsVisible()
    {
        var both = new CombinedBadgeData().With("badges", new BadgeData[] { letters, clothes });
        var told = new List<int>();
        using var _ = both.Property.Subscribe(told.Add);
        letters.SetValue(2, forceNotify: false);
        clothes.SetValue(3, forceNotify: false);
        BadgeOptions.Instance.SetBadgeVisibility("clothes", false);
        Assert.Equal([0, 2, 5, 2], told);
        letters.SetValue(0, forceNotify: false);
        Assert.False(both.Visibility.Value);
    }

    [Fact]
    public void NumbersAreKeptAlsoInANewSlotAndNeverReachTheNextOne()
    {
        SaveStorage.Current.CreateSaveSlot("first");
        SaveStorage.Current.CreateSaveSlot("second");
        var save = new BadgesSaveDataHolder().With("saveFileName", "badges").With("badges", new BadgeWithEditableValueData[] { letters, clothes });
        save.Load("first");
        var writes = 0;
        using var _ = save.IsSaving.Where(static x => x).Subscribe(_ => writes++);
        letters.SetValue(4, forceNotify: false);
        letters.SetValue(4, forceNotify: false);
        Assert.Equal(1, writes);

        save.Load("second");
        Assert.Equal((0, 1), (letters.Property.Value, writes));
        Assert.False(save.SaveFileExists("second"));
        save.WriteData("second", new() { B = [new() { K = "gone", V = 7 }, new() { K = "clothes", V = 1 }] });
        save.Load("second");
        Assert.Equal((0, 1), (letters.Property.Value, clothes.Property.Value));
        letters.SetValue(1, forceNotify: false);
        Assert.Equal(["letters", "clothes"], save.ReadData("second")!.B!.Select(static x => x.K));
        save.Load("first");
        Assert.Equal(4, letters.Property.Value);
    }
}
