using System.Reflection;
using System.Runtime.CompilerServices;
using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Testing;

/// <summary>
/// Counts everything that the game holds on to: whatever can be reached from its <see cref="App"/>, by type and by whose field leads
/// there. After a round trip it is the same as before, or something was left behind. Whatever was destroyed should be held by nobody: one
/// element of a place keeps the whole place.
/// </summary>
public sealed class Census
{
    /// <summary>Not the game's, or known to grow up to a limit.</summary>
    static readonly string[] foreign = ["System.Xml", "System.Reflection", "System.Threading", "System.Globalization", "Xunit"];

    static readonly Lock turn = new();
    static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];

    readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<(string Owner, Type Type), int> counts = [];
    readonly Queue<(object At, string Owner)> open = new();
    readonly SortedSet<string> gone = [];

    Census() { }

    public int Total => seen.Count;

    /// <summary>What was destroyed and is still held, with the field that holds it.</summary>
    public IReadOnlyCollection<string> Gone => gone;

    /// <param name="apart">Belongs to the test, with all that only it holds.</param>
    public static Census Take(App app, params object[] apart)
    {
        var census = new Census();
        foreach (var one in apart) census.seen.Add(one);
        // Tests run side by side and share what is known of types.
        lock (turn)
        {
            census.Meet(app, "App");
            while (census.open.TryDequeue(out var next)) census.Look(next.At, next.Owner);
        }
        return census;
    }

    /// <summary>What there is more of, by type, with the fields that hold most of it.</summary>
    public static IEnumerable<(string Type, int More, string Where)> Growth(Census before, Census after, int least = 1)
    {
        var was = before.counts.GroupBy(static x => x.Key.Type).ToDictionary(static x => x.Key, static x => x.Sum(static y => y.Value));
        foreach (var type in after.counts.GroupBy(static x => x.Key.Type))
        {
            var more = type.Sum(static x => x.Value) - was.GetValueOrDefault(type.Key);
            if (more < least) continue;
            var where = type.Select(x => (x.Key.Owner, More: x.Value - before.counts.GetValueOrDefault(x.Key))).Where(static x => x.More > 0)
                .OrderByDescending(static x => x.More).Take(3);
            yield return (NameOf(type.Key), more, string.Join(", ", where.Select(static x => $"{x.Owner} +{x.More}")));
        }
    }

    static string NameOf(Type type) => type.IsArray ? NameOf(type.GetElementType()!) + "[]"
        : type.IsGenericParameter ? type.Name
        : (type.DeclaringType is { } outer ? outer.Name + "+" : "")
            + (type.IsGenericType ? $"{type.Name.Split('`')[0]}<{string.Join(",", type.GetGenericArguments().Select(NameOf))}>" : type.Name);

    /// <summary>Pictures and sounds are kept up to a limit, and each sentence is taken apart once.</summary>
    void Meet(object found, string owner)
    {
        if (found is string or MemberInfo or Assembly or Module or WeakReference or Thread or Pointer or SoundLog or ArtLibrary or AudioLibrary
            or ExempleSentence) return;
        var type = found.GetType();
        if (type.Namespace is { } space && Array.Exists(foreign, x => space.StartsWith(x, StringComparison.Ordinal))) return;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ConditionalWeakTable<,>)) return;
        if (found is EngineObject { IsDestroyed: true })
        {
            gone.Add($"{NameOf(type)}: {owner}");
            return;
        }
        if (!seen.Add(found)) return;
        counts[(owner, type)] = counts.GetValueOrDefault((owner, type)) + 1;
        open.Enqueue((found, owner));
    }

    void Look(object at, string owner)
    {
        var type = at.GetType();
        if (type.Namespace?.StartsWith("SkiaSharp", StringComparison.Ordinal) == true) return;
        if (at is not Array array)
        {
            Fields(at, type, owner);
            return;
        }
        if (!MayLead(type.GetElementType()!)) return;
        foreach (var one in array)
            if (one is not null) Enter(one, owner);
    }

    void Enter(object one, string owner)
    {
        if (one is ValueType) Fields(one, one.GetType(), owner);
        else Meet(one, owner);
    }

    void Fields(object at, Type type, string owner)
    {
        // Lists, streams and closures count as the field of the game's own that holds them.
        var isOwner = type is { IsValueType: false, IsGenericType: false } && type.Namespace?.StartsWith("Zentoria", StringComparison.Ordinal) == true
            && !type.Name.Contains('<');
        foreach (var field in FieldsOf(type))
            if (field.GetValue(at) is { } value) Enter(value, isOwner ? $"{NameOf(type)}.{field.Name.Split('>')[0].TrimStart('<')}" : owner);
    }

    static bool MayLead(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsFunctionPointer && !type.IsByRefLike && type != typeof(string)
        && (!type.IsValueType || FieldsOf(type).Length > 0);

    static FieldInfo[] FieldsOf(Type type)
    {
        if (fieldsOf.TryGetValue(type, out var known)) return known;
        fieldsOf[type] = [];
        var found = new List<FieldInfo>();
        for (var at = type; at is not null; at = at.BaseType)
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                // Subscriptions that go on are found where they listen; the others only wait here for the component's end.
                if (MayLead(field.FieldType) && !(at == typeof(Component) && field.Name == "owned")) found.Add(field);
        return fieldsOf[type] = [.. found];
    }
}
