using System.Diagnostics.CodeAnalysis;

namespace Zentoria.Engine.Core;

/// <summary>An authored value that may be switched off; the value stays readable while it is.</summary>
public readonly record struct Optional<T>(bool Enabled, T Value)
{
    public Optional(T value) : this(true, value) { }

    public bool TryGet([MaybeNullWhen(false)] out T value)
    {
        value = Value;
        return Enabled;
    }

    public T Or(T other) => Enabled ? Value : other;

    public static implicit operator Optional<T>(T value) => new(value);
}
