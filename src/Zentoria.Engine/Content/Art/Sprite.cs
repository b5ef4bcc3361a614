namespace Zentoria.Engine.Content.Art;

/// <summary>A picture as content and models name it: by its path below <c>content/art</c>, without extension.</summary>
public sealed record Sprite(string Path)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public static Sprite Parse(string path) => new(path);
}
