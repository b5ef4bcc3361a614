namespace Zentoria.Engine.Physics;

/// <summary>A set of the layers 0 to 31.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static LayerMask All => new(~0);

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        var bits = 0;
        foreach (var layer in layers) bits |= 1 << layer;
        return new LayerMask(bits);
    }

    /// <summary>Reads "all" or layer numbers with spaces between them.</summary>
    public static LayerMask Parse(string text) => text == "all" ? All : Of([.. text.Split(' ').Select(int.Parse)]);

    public bool Contains(int layer) => (Bits & 1 << layer) != 0;
}
