using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests;

/// <summary>What the build fetches. A test that needs it is left out where that was not possible.</summary>
static class Fetched
{
    public const string Strokes = "strokes.tsv";

    public static string File(string name)
    {
        var file = Path.Combine(ContentFolder.Find(), "packages", name);
        Assert.SkipUnless(System.IO.File.Exists(file), $"The build has not fetched {name}.");
        return file;
    }
}
