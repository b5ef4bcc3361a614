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
    public void EachEnds() => AssertNone("never end; add .AddTo(this)", static (code, at, end) =>
        !end.StartsWith(".AddTo", StringComparison.Ordinal) && !ends.Any(code[endsOfLines.Max(x => code.LastIndexOf(x, at, StringComparison.Ordinal))..at].Contains));

    /// <summary>What is enabled a second time would hear everything twice.</summary>
    [Fact]
    public void WhatBeginsWhenEnabledEndsWhenDisabled() => AssertNone("begin once more each time; write .AddToEnabled(this)", static (code, at, end) =>
        end.StartsWith(".AddTo(", StringComparison.Ordinal) && code[code.LastIndexOf("\n\n", at, StringComparison.Ordinal)..at].Contains("void OnEnabled()"));

    /// <param name="isWrong">Is given the code, where in it somebody subscribes, and what follows that call.</param>
    static void AssertNone(string fault, Func<string, int, string, bool> isWrong)
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src");
        var found = (from folder in (string[])["Zentoria", "Zentoria.Engine"]
                     from file in Directory.EnumerateFiles(Path.Combine(source, folder), "*.cs", SearchOption.AllDirectories)
                     where !endingByThemselves.Contains(Path.GetFileName(file))
                     let code = File.ReadAllText(file)
                     from at in SubscriptionsIn(code)
                     where isWrong(code, at, code[EndOfCall(code, at + begin.Length)..].TrimStart())
                     select $"{Path.GetRelativePath(source, file)}({code.AsSpan(0, at).Count('\n') + 1})").ToArray();
        Assert.True(found.Length == 0, $"These subscriptions {fault}:\n{string.Join('\n', found)}");
    }

    static IEnumerable<int> SubscriptionsIn(string code)
    {
        for (var at = code.IndexOf(begin, StringComparison.Ordinal); at >= 0; at = code.IndexOf(begin, at + 1, StringComparison.Ordinal)) yield return at;
    }

    static int EndOfCall(string code, int at)
    {
        for (var open = 1; open > 0; at++) open += code[at] switch { '(' => 1, ')' => -1, _ => 0 };
        return at;
    }
}
