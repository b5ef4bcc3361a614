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

public sealed class StringArrayDataHolder : StaticDataHolder<string[]>;

/// <summary>One picture for each step of a scale, such as the mastery of a word.</summary>
public sealed class MultipleSpritesData : DataAsset
{
    [Authored] Sprite[] _sprites = [];

    public int N => _sprites.Length;

    public Sprite GetSprite(int masteryLevel) => _sprites[masteryLevel];
}
