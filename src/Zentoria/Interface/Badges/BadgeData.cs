using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Badges;

/// <summary>A number that points the player to something new.</summary>
public abstract class BadgeData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] int _maxValue = 99;

    public virtual string Key => _key;

    /// <summary>The largest number that is shown as such.</summary>
    public int MaxValue => _maxValue;

    /// <summary>Whether the player may switch it off.</summary>
    public abstract bool HasVisibilityOption { get; }

    public abstract ReadOnlyValue<int> Property { get; }

    public virtual ReadOnlyValue<bool> Visibility
    {
        get
        {
            var number = Property;
            if (!HasVisibilityOption) return number.Map(static x => x > 0);
            var option = BadgeOptions.Instance.GetBadgeVisibility(Key);
            return new ComputedValue<bool>(() => option.Value && number.Value > 0, option.AsUnitObservable(), number.AsUnitObservable());
        }
    }
}

/// <summary>A badge that others set.</summary>
public abstract class BadgeWithEditableValueData : BadgeData
{
    [Authored] bool _hasVisibilityOption = true;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public abstract void SetValue(int value, bool forceNotify);
}
