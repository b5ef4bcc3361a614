using System.Reflection;

namespace Zentoria.Engine.Content;

/// <summary>The classes that content names, by class name or, where one exists twice, with the last part of its namespace.</summary>
public sealed class ContentTypes
{
    readonly ILookup<string, Type> byName;

    public ContentTypes(params Assembly[] assemblies) =>
        byName = assemblies.Append(typeof(ContentTypes).Assembly).Distinct()
            .SelectMany(static x => x.GetTypes())
            .Where(static x => x is { IsAbstract: false, IsGenericTypeDefinition: false, IsInterface: false } && !x.Name.StartsWith('<'))
            .ToLookup(static x => x.Name);

    /// <summary>Every class that fits there, for checks.</summary>
    public IEnumerable<Type> All(Type fits) => byName.SelectMany(static x => x).Where(fits.IsAssignableFrom);

    /// <summary>The class of this name that fits where it stands; otherwise says why there is none.</summary>
    public Type Find(string name, Type fits, out string? problem)
    {
        problem = null;
        var dot = name.LastIndexOf('.');
        var candidates = byName[name[(dot + 1)..]].Where(fits.IsAssignableFrom);
        if (dot > 0) candidates = candidates.Where(x => x.Namespace is { } space && ("." + space).EndsWith("." + name[..dot], StringComparison.Ordinal));
        var found = candidates.ToList();
        if (found.Count == 1) return found[0];
        problem = found.Count == 0
            ? $"there is no {fits.Name} of the class '{name}'.{ContentException.Suggest(name, All(fits).Select(static x => x.Name))}"
            : $"'{name}' exists {found.Count} times; write one of {string.Join(", ", found.Select(static x => $"{x.Namespace!.Split('.')[^1]}.{x.Name}"))}.";
        return fits;
    }
}
