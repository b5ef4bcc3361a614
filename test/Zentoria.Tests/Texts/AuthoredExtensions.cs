using System.Reflection;
using Zentoria.Engine.Core;

namespace Zentoria.Tests.Texts;

static class AuthoredExtensions
{
    /// <summary>Sets an authored field as a content file would.</summary>
    public static T With<T>(this T one, string field, object? value) where T : EngineObject
    {
        for (var type = one.GetType(); type is not null; type = type.BaseType)
        {
            if (type.GetField(field, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is not { } found) continue;
            found.SetValue(one, value);
            return one;
        }
        throw new MissingFieldException(one.GetType().Name, field);
    }
}
