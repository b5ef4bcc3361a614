using System.Diagnostics;
using Xunit;
using Zentoria.Dictionary.Kanjidex;

namespace Zentoria.Tests.Dictionary;

public sealed class TableTests : IDisposable
{
    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Time()
    {
        var t = Stopwatch.StartNew();
        var n = game.Words.GetValues().Count();
        var a = t.Elapsed.TotalMilliseconds; t.Restart();
        n += game.Sentences.Values.Count();
        var b = t.Elapsed.TotalMilliseconds; t.Restart();
        game.Sentences.GetExempleSentences("K00005", false);
        var c = t.Elapsed.TotalMilliseconds; t.Restart();
        game.Words.MarkAsDirty(); game.Words.GetValues().Count();
        var d = t.Elapsed.TotalMilliseconds; t.Restart();
        game.Sentences.MarkAsDirty(); game.Sentences.Values.Count();
        var e = t.Elapsed.TotalMilliseconds; t.Restart();
        Assert.Fail($"{n}: words {a}, sentences {b}, mapping {c}, words again {d}, sentences again {e}");
    }
}
