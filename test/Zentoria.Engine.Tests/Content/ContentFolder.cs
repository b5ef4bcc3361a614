namespace Zentoria.Engine.Tests.Content;

/// <summary>Where the authored content lies in this working copy.</summary>
internal static class ContentFolder
{
    public static string Of(string part)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Zentoria.slnx")))
            folder = folder.Parent;
        return Path.Combine(folder.FullName, "content", part);
    }
}
