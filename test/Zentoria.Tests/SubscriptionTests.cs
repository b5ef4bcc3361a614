using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests;

/// <summary>Whoever listens stops with what listens. Otherwise it goes on hearing after it is gone.</summary>
public sealed class SubscriptionTests
{
    const string begin = ".Subscribe(";

    /// <summary>Given to whoever ends it, or over after the first time.</summary>
    static readonly string[] ends = ["Disposable", " = ", "return ", ".Take(1)"];

    static readonly string[] endsOfLines = [";\n", "{\n", "}\n"];

    /// <summary>What they listen to ends by itself, or together with them.</summary>
    static readonly string[] endingByThemselves = ["ActionSequenceStarter.cs", "DialogueManager.cs", "DropDownRow.cs", "JapaneseDataContainers.cs"];

    [Fact]
    public void EachEnds()
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src");
        var found = (from folder in (string[])["Zentoria", "Zentoria.Engine"]
                     from file in Directory.EnumerateFiles(Path.Combine(source, folder), "*.cs", SearchOption.AllDirectories)
                     where !endingByThemselves.Contains(Path.GetFileName(file))
                     from line in EndlessIn(File.ReadAllText(file))
                     select $"{Path.GetRelativePath(source, file)}({line})").ToArray();
        Assert.True(found.Length == 0, $"These subscriptions never end; add .AddTo(this):\n{string.Join('\n', found)}");
    }

    static IEnumerable<int> EndlessIn(string code)
    {
        for (var at = code.IndexOf(begin, StringComparison.Ordinal); at >= 0; at = code.IndexOf(begin, at + 1, StringComparison.Ordinal))
        {
            var statement = code[endsOfLines.Max(x => code.LastIndexOf(x, at, StringComparison.Ordinal))..at];
            if (!code.AsSpan(EndOfCall(code, at + begin.Length)).TrimStart().StartsWith(".AddTo") && !ends.Any(statement.Contains))
                yield return code.AsSpan(0, at).Count('\n') + 1;
        }
    }

    static int EndOfCall(string code, int at)
    {
        for (var open = 1; open > 0; at++) open += code[at] switch { '(' => 1, ')' => -1, _ => 0 };
        return at;
    }
}
