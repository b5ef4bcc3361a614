using System.Reflection;
using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Tests;

public partial class NamingTests
{
    /// <summary>An underscore shows at once what a content file can set.</summary>
    [Fact]
    public void OnlyAuthoredPrivateFieldsBeginWithAnUnderscore() => Assert.Empty(
        from type in new[] { typeof(ZentoriaGame), typeof(App) }.SelectMany(static x => x.Assembly.GetTypes())
        from field in type.GetFields(BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where type.FullName?.Contains('<') != true
        where field.IsPrivate && field.Name.StartsWith('_') && !field.IsDefined(typeof(AuthoredAttribute))
        select $"{type.Name}.{field.Name}");

    /// <summary>Where several stand together, the file is named after what they have in common.</summary>
    [Fact]
    public void WhoeverIsAloneInAFileGivesItItsName()
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src");
        Assert.Empty(
            from folder in (string[])["Zentoria", "Zentoria.Engine"]
            from file in Directory.EnumerateFiles(Path.Combine(source, folder), "*.cs", SearchOption.AllDirectories)
            let types = TypeName().Matches(File.ReadAllText(file)).Select(static x => x.Groups[1].Value).Distinct().ToArray()
            where types.Length == 1 && types[0] != Path.GetFileName(file).Split('.')[0]
            select $"{Path.GetRelativePath(source, file)} holds only {types[0]}; rename it.");
    }

    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|record|interface|enum|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex TypeName();
}
