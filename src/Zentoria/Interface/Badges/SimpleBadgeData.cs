namespace Zentoria.Interface.Badges;

public sealed class SimpleBadgeData : BadgeWithEditableValueData
{
    readonly ObservableValue<int> property = new();

    public override ReadOnlyValue<int> Property => property;

    public override void SetValue(int value, bool forceNotify) => property.SetValue(value, forceNotify);
}

/// <summary>Adds up what other badges show.</summary>
public sealed class CombinedBadgeData : BadgeData
{
    [Authored] BadgeData[] _badges = [];

    public override bool HasVisibilityOption => false;

    public override ReadOnlyValue<int> Property
    {
        get
        {
            var members = Array.ConvertAll(_badges, static x => (Number: x.Property, IsVisible: x.Visibility));
            return new ComputedValue<int>(() => members.Sum(static x => x.IsVisible.Value ? x.Number.Value : 0),
                [.. members.SelectMany(static x => new[] { x.Number.AsUnitObservable(), x.IsVisible.AsUnitObservable() })]);
        }
    }
}
