using Zentoria.Toolkit.Platforms;

namespace Zentoria.Toolkit.Variables;

/// <summary>An authored value that modules share.</summary>
public abstract class StaticDataHolder<T> : DataAsset
{
    [Authored] T _value = default!;

    public virtual T Value => _value;

    /// <summary>For the rest of the process; the file stays as it is.</summary>
    public virtual void SetValue(T value) => _value = value;

    public static implicit operator T(StaticDataHolder<T> holder) => holder.Value;
}

public sealed class IntDataHolder : StaticDataHolder<int>;

public sealed class StringDataHolder : StaticDataHolder<string>;

/// <summary>Where letters of players go, as this installation says. Empty when it says nothing.</summary>
public sealed class SupportEmailHolder : StaticDataHolder<string>
{
    public override string Value => OnlineSettings.Current.Email ?? "";
}

public sealed class StringArrayDataHolder : StaticDataHolder<string[]>;
