using Xunit;
using Xunit.Sdk;
using Xunit.v3;
using Zentoria.Tests;

[assembly: TestCollectionOrderer(typeof(LongestFirst))]

namespace Zentoria.Tests;

/// <summary>The classes that play for a minute or more begin first, or the last of them would go on alone.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    static readonly string[] longest =
        [".Road.", ".ClickTests", ".UseByKeysTests", ".RealProgramTests", ".GeneratedQuestionTests", ".NewKanaTests", ".LessonWalkTests"];

    public IReadOnlyCollection<TTestCollection> OrderTestCollections<TTestCollection>(IReadOnlyCollection<TTestCollection> testCollections)
        where TTestCollection : ITestCollection =>
        [.. testCollections.OrderByDescending(static x => Array.Exists(longest, name => x.TestCollectionDisplayName.Contains(name, StringComparison.Ordinal)))];
}
