namespace Zentoria.Story.Badges;

/// <summary>A number that points the player to something new.</summary>
public sealed class SimpleBadgeData : DataAsset
{
    readonly ObservableValue<int> _property = new();

    public ReadOnlyValue<int> Property => _property;

    public void SetValue(int value, bool forceNotify) => _property.SetValue(value, forceNotify);
}
