using System.Collections.Concurrent;
using System.Reflection;
using Xunit;
using Xunit.v3;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;

namespace Zentoria.Testing;

/// <summary>
/// Errors and exceptions that the game logs while it goes on, and what <see cref="Watcher"/> sees. They fail the test in which they happen, unless it announces
/// them: <c>Faults.Expect("was not loaded")</c>.
/// </summary>
public sealed class Faults : ILogListener
{
    const int shown = 60;
    const string silentSound = "The sound '";

    readonly ConcurrentDictionary<string, int> heard = [];
    readonly ConcurrentBag<string> expected = [];
    readonly ConcurrentBag<string> allowed = [];

    static readonly Faults outsideOfTests = new();

    static Faults OfThisTest =>
        TestApps.IsInTest
            ? (Faults)TestContext.Current.KeyValueStorage.GetOrAdd($"faults of {TestContext.Current.Test?.UniqueID}", static _ => new Faults())!
            : outsideOfTests;

    /// <summary>An error with this in its text has to come.</summary>
    public static void Expect(string part) => OfThisTest.expected.Add(part);

    /// <summary>Errors with this in their text may come.</summary>
    public static void Allow(string part) => OfThisTest.allowed.Add(part);

    /// <summary>What is wrong though the game itself did not notice.</summary>
    public static void Report(string what) => OfThisTest.Add(what);

    public static void Watch(App app) => app.Services.Add<ILogListener>(OfThisTest);

    public void Hear(LogMessage message)
    {
        if (message.Kind is LogKind.Error or LogKind.Exception && !IsMissingVoice(message.Text)) Add(message.Text);
    }

    void Add(string what) => heard.AddOrUpdate(what, 1, static (_, count) => count + 1);

    /// <summary>New lines are spoken last, and tests of the voices count what is missing. Other sounds have small addresses.</summary>
    static bool IsMissingVoice(string text) => text.StartsWith(silentSound, StringComparison.Ordinal) && char.IsUpper(text[silentSound.Length]);

    internal static void CheckTest() => OfThisTest.Check();

    /// <summary>A game that ends after the test itself may still go wrong.</summary>
    internal static void CheckEnd()
    {
        if (TestContext.Current.TestState is not null) OfThisTest.Check();
    }

    void Check()
    {
        var unexpected = heard.Where(x => !expected.Concat(allowed).Any(x.Key.Contains)).ToArray();
        var missing = expected.Where(x => !heard.Keys.Any(y => y.Contains(x))).ToArray();
        heard.Clear();
        expected.Clear();
        if (unexpected.Length > 0)
            throw new InvalidOperationException(
                $"There were {unexpected.Sum(static x => x.Value)} errors that nobody announced:\n{string.Join('\n', unexpected.Take(shown).Select(static x => $"{x.Value} × {x.Key}"))}");
        if (missing.Length > 0) throw new InvalidOperationException($"The game was to log an error with '{string.Join("', '", missing)}' and did not.");
    }
}

/// <summary>Stands on a test assembly, so that <see cref="Faults"/> fail its tests.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class FaultsFailTestsAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test) => Faults.CheckTest();
}

public static class TestApps
{
    static readonly FilesRead filesRead = new();

    /// <summary>The bench, and the host that plays in a window, have one game, as players do. Those of tests share what is alike in all.</summary>
    internal static bool IsInTest => TestContext.Current.TestAssembly is not null;

    /// <summary>Scripted services in place of the machine's, and <see cref="Faults"/> that do not pass unseen.</summary>
    public static void PrepareForTest(this App app, int seed = 1)
    {
        app.AddTestServices(seed);
        if (IsInTest) app.Services.Add(filesRead);
        Faults.Watch(app);
    }
}
