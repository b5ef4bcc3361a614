using System.Collections.Concurrent;

namespace Zentoria.Engine.Content.Maps;

/// <summary>The maps below one folder, by the name of their scene.</summary>
public sealed class MapLibrary(string folder)
{
    readonly Lazy<MapTables> tables = new(() => new MapTables(folder));
    readonly ConcurrentDictionary<string, Lazy<MapScene>> maps = new();

    public IEnumerable<string> Names =>
        Directory.EnumerateFiles(folder, "*.map").Select(file => Path.GetFileNameWithoutExtension(file)!).Order(StringComparer.Ordinal);

    public IReadOnlyCollection<GroundKind> GroundKinds => tables.Value.Kinds;

    /// <summary>All in the list of drawings.</summary>
    public IReadOnlyCollection<string> Drawings => tables.Value.Drawings;

    public bool Exists(string scene) => File.Exists(FileOf(scene));

    /// <summary>Reads a map on first use; a fault is a <see cref="ContentException"/> with file and line.</summary>
    public MapScene Load(string scene) => maps.GetOrAdd(scene, static (name, library) => new(() => library.Read(name)), this).Value;

    /// <summary>Of a drawing as maps name it, <c>props/bench</c>.</summary>
    public MapTrait TraitOf(string drawing) => tables.Value.Trait(drawing);

    MapScene Read(string scene)
    {
        var file = FileOf(scene);
        return File.Exists(file)
            ? FilesRead.Get(file, x => new MapReader(scene, x, tables.Value).Read(File.ReadLines(x)))
            : throw new ContentException(file, $"no map belongs to the scene '{scene}'.{ContentException.Suggest(scene, Names)}");
    }

    string FileOf(string scene) => Path.Combine(folder, scene + ".map");
}
