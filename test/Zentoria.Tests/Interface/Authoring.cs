using System.Reflection;
using Xunit;
using Zentoria.Engine.Core;

namespace Zentoria.Tests.Interface;

/// <summary>Sets authored fields as a content file would.</summary>
static class Authoring
{
    public static T With<T>(this T target, string field, object? value) where T : notnull
    {
        for (var type = target.GetType(); type is not null; type = type.BaseType)
        {
            if (type.GetField("_" + field, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is not { } found) continue;
            Assert.True(found.IsDefined(typeof(AuthoredAttribute)), $"{field} is not authored.");
            found.SetValue(target, value);
            return target;
        }
        throw new ArgumentException($"{target.GetType().Name} has no field '{field}'.");
    }
}
