using System.Collections.Concurrent;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>
/// Everything authored, found by path without extension, one instance each: data assets below <c>content/assets</c>,
/// <c>content/templates</c> and <c>content/scenes</c>. A file may hold one thing, or many below <c>&lt;Assets&gt;</c>,
/// found as <c>file/name</c>.
/// </summary>
public sealed class ContentLibrary : ISceneSource, IDisposable
{
    static readonly string[] places = ["assets/", "templates/", "scenes/"];

    readonly ConcurrentDictionary<string, XElement?> files = new();
    readonly Dictionary<string, DataAsset> assets = [];
    readonly Dictionary<string, TemplatePlan> scenes = [];
    readonly HashSet<string> templatesBeingRead = [];
    readonly Queue<DataAsset> filled = new();
    readonly List<ContentException> problems = [];
    int depth;

    public ContentLibrary(string folder, params Assembly[] game)
    {
        Folder = folder;
        Types = new ContentTypes(game);
    }

    public static ContentLibrary Current => App.Current.Services.Get<ContentLibrary>();

    public string Folder { get; }

    /// <summary>Says what is wrong with a value that could be read, for example a name that leads nowhere. Only a check of all content asks.</summary>
    public Func<object, string?>? FaultOf { get; set; }

    internal ContentTypes Types { get; }

    /// <summary>What was found wrong so far; each was logged once.</summary>
    public IReadOnlyList<ContentException> Problems => problems;

    public T Get<T>(string path) where T : DataAsset
    {
        if (Find(path, typeof(T), out var reason) is T found) return found;
        throw new ContentException(path, reason);
    }

    public T? Find<T>(string path) where T : DataAsset => Find(path, typeof(T), out _) as T;

    /// <summary>Adds an asset that something else than an XML file describes.</summary>
    public void Add(string path, DataAsset asset)
    {
        lock (assets)
        {
            asset.Name = path[(path.LastIndexOf('/') + 1)..];
            assets[path] = asset;
            asset.CallLoaded();
        }
    }

    /// <summary>Reads every file and builds every template and scene; the answer is what is wrong.</summary>
    public IReadOnlyList<ContentException> CheckAll()
    {
        foreach (var twice in AllFiles().GroupBy(static x => Short(x)).Where(static x => x.Count() > 1))
            Report(new ContentException(twice.First(), $"stands for the same path as {twice.Last()}; rename one."));
        foreach (var file in AllFiles())
        {
            var path = file[..^4];
            if (Parse(file) is not { } root) continue;
            foreach (var again in root.Elements().Where(static x => x.Parent!.Name == "Assets").GroupBy(static x => x.Attribute("name")?.Value)
                .SelectMany(static x => x.Skip(1)))
                Report(new ContentException(file, again, $"'{again.Attribute("name")?.Value}' stands here twice; the first one counts."));
            if (root.Name.LocalName == "Scene") Build(path);
            else if (root.Name.LocalName == "Assets") foreach (var one in root.Elements()) Check($"{path}/{one.Attribute("name")?.Value}");
            else Check(path);
        }
        return problems;

        void Check(string path)
        {
            if (Find(path, typeof(DataAsset), out var reason) is Template template) template.Build();
            else if (reason != "") Report(new ContentException(path, reason));
        }
    }

    bool ISceneSource.Has(string path) => FindFile(path) is not null;

    void ISceneSource.Prepare(string path) => SceneAt(path);

    public IReadOnlyList<SceneObject> Build(string path) => SceneAt(path).Build(Report);

    public void Dispose()
    {
        // The next scene may still be being prepared.
        DataAsset[] loaded;
        lock (assets) loaded = [.. assets.Values];
        foreach (var asset in loaded) Guard.Run(asset, static x => x.Dispose());
        assets.Clear();
    }

    /// <summary>For those who make assets from files of their own. The game goes on without what is wrong.</summary>
    public void Report(ContentException problem)
    {
        lock (problems)
        {
            if (problems.Exists(x => x.Message == problem.Message)) return;
            problems.Add(problem);
        }
        Log.Error(problem.Message);
    }

    internal DataAsset? Find(string path, Type type, out string reason)
    {
        lock (assets)
        {
            reason = "";
            path = Short(path);
            if (!assets.TryGetValue(path, out var asset)) asset = Load(path);
            if (type.IsInstanceOfType(asset)) return asset;
            reason = asset is not null ? $"'{path}' is a {asset.GetType().Name}, not a {type.Name}."
                : FindFile(path) is { } file ? $"{file} has faults of its own."
                : $"there is no {type.Name} '{path}'.{ContentException.Suggest(path, AllFiles().Select(static x => Short(x[..^4])))}";
            return null;
        }
    }

    internal string? FindFile(string path)
    {
        path = Short(path);
        foreach (var place in places)
            if (File.Exists(Path.Combine(Folder, place + path + ".xml"))) return place + path + ".xml";
        return null;
    }

    internal XElement? Parse(string file) => files.GetOrAdd(file, Read);

    XElement? Read(string file)
    {
        try
        {
            return FilesRead.Get(Path.Combine(Folder, file), static x => XDocument.Load(x, LoadOptions.SetLineInfo).Root);
        }
        catch (Exception e) when (e is XmlException or IOException or UnauthorizedAccessException)
        {
            Report(new ContentException(file, e.Message));
            return null;
        }
    }

    IEnumerable<string> AllFiles() =>
        places.Where(x => Directory.Exists(Path.Combine(Folder, x)))
            .SelectMany(x => Directory.EnumerateFiles(Path.Combine(Folder, x), "*.xml", SearchOption.AllDirectories))
            .Select(x => Path.GetRelativePath(Folder, x).Replace('\\', '/')).Order();

    /// <summary>Without the folder that only says what kind of thing it is.</summary>
    static string Short(string path)
    {
        foreach (var place in places)
            if (path.StartsWith(place, StringComparison.Ordinal)) return path[place.Length..];
        return path;
    }

    DataAsset? Load(string path)
    {
        if (FindFile(path) is { } file) return Parse(file) is { } root ? Load(path, file, root) : null;
        var slash = path.LastIndexOf('/');
        if (slash < 0) return null;
        var (above, name) = (path[..slash], path[(slash + 1)..]);
        if (FindFile(above) is { } shared && Parse(shared) is { Name.LocalName: "Assets" } many)
            return many.Elements().FirstOrDefault(x => x.Attribute("name")?.Value == name) is { } element ? Load(path, shared, element) : null;
        return Find(above, typeof(DataAsset), out _) is IAssetFolder folder && folder.Find(name) is { } found ? Finished(Register(path, found)) : null;
    }

    static DataAsset Finished(DataAsset asset)
    {
        asset.CallLoaded();
        return asset;
    }

    DataAsset? Load(string path, string file, XElement root)
    {
        if (root.Name.LocalName == "Template") return LoadTemplate(path, file, root);
        var type = Types.Find(root.Name.LocalName, typeof(DataAsset), out var problem);
        if (problem is not null)
        {
            Report(new ContentException(file, root, problem));
            return null;
        }
        var asset = Register(path, (DataAsset)Activator.CreateInstance(type, nonPublic: true)!);
        Fill(asset, new ValueReader(this, file, new NameScope()), root);
        return asset;
    }

    DataAsset? LoadTemplate(string path, string file, XElement root)
    {
        if (!templatesBeingRead.Add(path))
        {
            Report(new ContentException(file, root, $"what '{path}' refers to leads back to it. An asset may not have the name of a template."));
            return null;
        }
        var template = Register(path, new FileTemplate(this, new TemplatePlan([TemplateReader.ReadTemplate(this, file, root)])));
        templatesBeingRead.Remove(path);
        return template;
    }

    /// <summary>Known before it is filled, so that assets may refer to each other in cycles.</summary>
    DataAsset Register(string path, DataAsset asset)
    {
        asset.Name = path[(path.LastIndexOf('/') + 1)..];
        assets[path] = asset;
        return asset;
    }

    void Fill(DataAsset asset, ValueReader reader, XElement root)
    {
        depth++;
        reader.ReadFields(root, asset.GetType(), (field, value) =>
        {
            try
            {
                field.SetValue(asset, value.Make(null));
            }
            catch (ContentException e)
            {
                Report(e);
            }
        }, "name");
        depth--;
        filled.Enqueue(asset);
        if (depth > 0) return;
        while (filled.TryDequeue(out var next)) Guard.Run(next, static x => x.CallLoaded());
    }

    TemplatePlan SceneAt(string path)
    {
        lock (assets)
        {
            if (scenes.TryGetValue(path, out var known)) return known;
            var file = FindFile(path) ?? throw new ContentException(path, "there is no such scene.");
            var nodes = Parse(file) is { } root ? TemplateReader.ReadScene(this, file, root) : [];
            return scenes[path] = new TemplatePlan(nodes);
        }
    }
}
