using SkiaSharp;

namespace Zentoria.Engine.World.People;

/// <summary>One thing somebody is made of or wears. Without a tint it keeps the colours of its drawing.</summary>
public readonly record struct PersonLayer(string Category, string Element, SKColor? Tint = null, SKColor? SecondTint = null);

/// <summary>How somebody looks: a stack of layers in any order, and how tall. Equal looks share their pictures.</summary>
public sealed class PersonLook(IEnumerable<PersonLayer> layers, float size = 1) : IEquatable<PersonLook>
{
    readonly PersonLayer[] layers = [.. layers];

    public IReadOnlyList<PersonLayer> Layers => layers;

    /// <summary>1 is a grown person.</summary>
    public float Size => size;

    /// <summary>The same look with other layers of these categories.</summary>
    public PersonLook With(params ReadOnlySpan<PersonLayer> changes)
    {
        var kept = layers.ToList();
        foreach (var change in changes)
            kept.RemoveAll(layer => layer.Category == change.Category);
        kept.AddRange(changes);
        return new PersonLook(kept, size);
    }

    public PersonLook Without(Predicate<PersonLayer> isMeant) => new(layers.Where(x => !isMeant(x)), size);

    /// <summary>The same person with another face. Whoever has no face of their own, such as a cat, keeps it.</summary>
    public PersonLook Feeling(PersonExpression expression) => expression switch
    {
        PersonExpression.Happy => WithFace("smile", "open"),
        PersonExpression.Sad => WithFace("gentle", "sad"),
        PersonExpression.Surprised => WithFace("round", "surprised"),
        _ => this,
    };

    PersonLook WithFace(string eyes, string mouth) => new(layers.Select(x => x.Category switch
    {
        "eyes" => x with { Element = eyes },
        "mouth" => x with { Element = mouth },
        _ => x,
    }), size);

    public bool Equals(PersonLook? other) =>
        ReferenceEquals(this, other) || other is not null && size == other.Size && layers.AsSpan().SequenceEqual(other.layers);

    public override bool Equals(object? other) => Equals(other as PersonLook);

    public override int GetHashCode()
    {
        var hash = new HashCode();
        hash.Add(size);
        foreach (var layer in layers)
            hash.Add(layer);
        return hash.ToHashCode();
    }
}
