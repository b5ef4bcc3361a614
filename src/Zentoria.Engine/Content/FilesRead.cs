using System.Collections.Concurrent;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Content;

/// <summary>
/// What was made of authored files. A game keeps only what it needs; whoever runs many gives all of them the same one as a service, and each file is
/// read once, and again only if it was written since. Everybody gets the same object, so nobody may change it. Any thread may ask.
/// </summary>
public sealed class FilesRead
{
    readonly ConcurrentDictionary<(string File, Type Type), (DateTime Written, object? Made)> known = new();

    public static T Get<T>(string file, Func<string, T> read) =>
        App.CurrentOrNone?.Services.Find<FilesRead>() is { } shared ? shared.Find(file, read) : read(file);

    T Find<T>(string file, Func<string, T> read)
    {
        var written = File.GetLastWriteTimeUtc(file);
        if (known.TryGetValue((file, typeof(T)), out var before) && before.Written == written) return (T)before.Made!;
        var made = read(file);
        known[(file, typeof(T))] = (written, made);
        return made;
    }
}
