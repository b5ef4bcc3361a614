namespace Zentoria.Engine.Content;

/// <summary>The folder with everything authored: beside the program, or in the source tree it was built from.</summary>
public static class ContentFolder
{
    const string mark = "package.json";

    /// <summary>Found by its <c>package.json</c>, upwards from the program.</summary>
    public static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var folder = Path.Combine(at.FullName, "content");
            if (File.Exists(Path.Combine(folder, mark))) return folder;
        }
        throw new DirectoryNotFoundException($"No folder 'content' with a {mark} stands beside the program or above it. Copy it from the game's source.");
    }
}
