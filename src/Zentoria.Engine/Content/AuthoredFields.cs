using System.Reflection;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Content;

/// <summary>The fields of a class that content may set, by the names that files use.</summary>
sealed class AuthoredFields
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Dictionary<Type, Dictionary<string, FieldInfo>> known = [];

    public Dictionary<string, FieldInfo> Of(Type type)
    {
        lock (known)
        {
            if (known.TryGetValue(type, out var fields)) return fields;
            fields = [];
            for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
                foreach (var field in at.GetFields(own))
                    if (field.IsDefined(typeof(AuthoredAttribute))) fields.TryAdd(NameOf(field), field);
            return known[type] = fields;
        }
    }

    /// <summary><c>_maxSize</c> and <c>MaxSize</c> are written <c>maxSize</c>.</summary>
    public static string NameOf(FieldInfo field)
    {
        var name = field.Name.TrimStart('_');
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
