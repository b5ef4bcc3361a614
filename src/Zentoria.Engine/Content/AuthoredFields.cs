using System.Collections.Concurrent;
using System.Reflection;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Content;

/// <summary>The fields of a class that content may set, by the names that files use.</summary>
static class AuthoredFields
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Dictionary<string, FieldInfo>> known = new();

    public static Dictionary<string, FieldInfo> Of(Type type) => known.GetOrAdd(type, Find);

    static Dictionary<string, FieldInfo> Find(Type type)
    {
        var fields = new Dictionary<string, FieldInfo>();
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            foreach (var field in at.GetFields(own))
                if (field.IsDefined(typeof(AuthoredAttribute))) fields.TryAdd(NameOf(field), field);
        return fields;
    }

    /// <summary><c>_maxSize</c> and <c>MaxSize</c> are written <c>maxSize</c>.</summary>
    public static string NameOf(FieldInfo field)
    {
        var name = field.Name.TrimStart('_');
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
