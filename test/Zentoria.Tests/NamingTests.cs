using System.Reflection;
using Xunit;
using Zentoria.Engine.Core;

namespace Zentoria.Tests;

public class NamingTests
{
    /// <summary>An underscore shows at once what a content file can set.</summary>
    [Fact]
    public void OnlyAuthoredPrivateFieldsBeginWithAnUnderscore() => Assert.Empty(
        from type in new[] { typeof(ZentoriaGame), typeof(App) }.SelectMany(static x => x.Assembly.GetTypes())
        from field in type.GetFields(BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where type.FullName?.Contains('<') != true
        where field.IsPrivate && field.Name.StartsWith('_') && !field.IsDefined(typeof(AuthoredAttribute))
        select $"{type.Name}.{field.Name}");
}
