using Xunit;
using Xunit.Sdk;
using Xunit.v3;
using Zentoria.Tests;

[assembly: TestCollectionOrderer(typeof(JourneysFirst))]

namespace Zentoria.Tests;

/// <summary>The classes that play for minutes begin first, or the last of them would go on alone.</summary>
public sealed class JourneysFirst : ITestCollectionOrderer
{
    public IReadOnlyCollection<TTestCollection> OrderTestCollections<TTestCollection>(IReadOnlyCollection<TTestCollection> testCollections)
        where TTestCollection : ITestCollection =>
        [.. testCollections.OrderByDescending(static x => x.TestCollectionDisplayName.Contains(".Road.", StringComparison.Ordinal))];
}
