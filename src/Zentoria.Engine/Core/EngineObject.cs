using System.Diagnostics.CodeAnalysis;

namespace Zentoria.Engine.Core;

/// <summary>Something with an end: once destroyed, every reference to it compares equal to null.</summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (a is null || a.IsDestroyed) return b is null || b.IsDestroyed;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();
}

public static class Existence
{
    /// <summary>The comparison with null for references of interface type.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) =>
        thing is EngineObject known ? !known.IsDestroyed : thing is not null;
}
