using System.Collections.Concurrent;

namespace Zentoria.Engine.Content;

/// <summary>
/// What was made of authored files, for all applications of the process: each is read once, and again only if it was written since.
/// Everybody gets the same object, so nobody may change it. Any thread may ask.
/// </summary>
public sealed class FilesRead<T>
{
    readonly ConcurrentDictionary<string, (DateTime Written, T Made)> known = new();

    public T Get(string file, Func<string, T> read)
    {
        var written = File.GetLastWriteTimeUtc(file);
        if (known.TryGetValue(file, out var before) && before.Written == written) return before.Made;
        var made = read(file);
        known[file] = (written, made);
        return made;
    }
}
