using System.Collections.Concurrent;
using System.Reflection;

namespace Zentoria.Engine.Content;

/// <summary>The classes that content names, by class name or, where one exists twice, with the last part of its namespace.</summary>
public sealed class ContentTypes
{
    static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> known = new();

    readonly ILookup<string, Type>[] byName;
    readonly ConcurrentDictionary<(string Name, Type Fits), Type> found = new();

    public ContentTypes(params Assembly[] assemblies) =>
        byName = [.. assemblies.Append(typeof(ContentTypes).Assembly).Distinct().Select(static x => known.GetOrAdd(x, ClassesOf))];

    /// <summary>Every class that fits there, for checks.</summary>
    public IEnumerable<Type> All(Type fits) => byName.SelectMany(static x => x).SelectMany(static x => x).Where(fits.IsAssignableFrom);

    /// <summary>The class of this name that fits where it stands; otherwise says why there is none.</summary>
    public Type Find(string name, Type fits, out string? problem)
    {
        problem = null;
        if (found.TryGetValue((name, fits), out var known)) return known;
        var dot = name.LastIndexOf('.');
        var candidates = byName.SelectMany(x => x[name[(dot + 1)..]]).Where(fits.IsAssignableFrom);
        if (dot > 0) candidates = candidates.Where(x => x.Namespace is { } space && ("." + space).EndsWith("." + name[..dot], StringComparison.Ordinal));
        var all = candidates.ToList();
        if (all.Count == 1) return found[(name, fits)] = all[0];
        problem = all.Count == 0
            ? $"there is no {fits.Name} of the class '{name}'.{ContentException.Suggest(name, All(fits).Select(static x => x.Name))}"
            : $"'{name}' exists {all.Count} times; write one of {string.Join(", ", all.Select(static x => $"{x.Namespace!.Split('.')[^1]}.{x.Name}"))}.";
        return fits;
    }

    static ILookup<string, Type> ClassesOf(Assembly assembly) => assembly.GetTypes()
        .Where(static x => x is { IsAbstract: false, IsGenericTypeDefinition: false, IsInterface: false } && !x.Name.StartsWith('<'))
        .ToLookup(static x => x.Name);
}
