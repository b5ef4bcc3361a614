namespace Zentoria.Engine.Platform;

/// <summary>Where chance comes from. Each of the three can be replaced on its own.</summary>
public sealed class RandomSources
{
    const int steps = 1 << 24;

    /// <summary>A fresh generator for each shuffle.</summary>
    public Func<Random> NewGenerator { get; set; } = () => new Random();

    /// <summary>Sort keys for picking elements.</summary>
    public Func<Guid> NewKey { get; set; } = Guid.NewGuid;

    /// <summary>A share from 0 to 1, both included.</summary>
    public Func<float> NextShare { get; set; } = () => ShareOf(Random.Shared);

    /// <summary>The same chance in every run.</summary>
    public static RandomSources Seeded(int seed)
    {
        var random = new Random(seed);
        return new RandomSources
        {
            NewGenerator = () => new Random(random.Next()),
            NewKey = () =>
            {
                Span<byte> bytes = stackalloc byte[16];
                random.NextBytes(bytes);
                return new Guid(bytes);
            },
            NextShare = () => ShareOf(random)
        };
    }

    /// <summary>Between two bounds, both included.</summary>
    public float Range(float min, float max) => Math.Clamp(min + (max - min) * NextShare(), Math.Min(min, max), Math.Max(min, max));

    static float ShareOf(Random random) => random.Next(steps + 1) / (float)steps;
}
