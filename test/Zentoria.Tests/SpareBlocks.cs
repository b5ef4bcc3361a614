using System.Reflection;
using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;

namespace Zentoria.Tests;

/// <summary>What stands in no place of the game is kept in a project of its own, which the game does not know.</summary>
public partial class SpareBlocks
{
    /// <summary>For tests whose content names them.</summary>
    public static Assembly Assembly { get; } = Assembly.Load("Zentoria.Spare");

    [Fact]
    public void EveryComponentOfTheGameStandsSomewhere()
    {
        var root = Path.GetDirectoryName(ContentFolder.Find())!;
        var content = Directory.EnumerateFiles(Path.Combine(root, "content"), "*.xml", SearchOption.AllDirectories).Where(static x => !x.Contains("packages"));
        var code = Directory.EnumerateFiles(Path.Combine(root, "src", "Zentoria"), "*.cs", SearchOption.AllDirectories).Where(static x => !x.Contains("obj"));
        var used = content.SelectMany(static x => Word().Matches(File.ReadAllText(x)).Select(static x => x.Value))
            .Concat(code.SelectMany(static x => Word().Matches(Declaration().Replace(File.ReadAllText(x), "")).Select(static x => x.Value)))
            .ToHashSet();
        Assert.Empty(typeof(ZentoriaGame).Assembly.GetTypes()
            .Where(x => x.IsSubclassOf(typeof(Component)) && !x.IsAbstract && !used.Contains(x.Name.Split('`')[0]))
            .Select(static x => $"{x.Name} stands nowhere; place it, or move it to a file of its name in src/Zentoria.Spare."));
    }

    [Fact]
    public void EachSpareBlockLiesInAFileOfItsNameAndStandsOnTheirPage()
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src");
        var shelf = Path.Combine(source, "Zentoria.Spare");
        var files = Directory.EnumerateFiles(shelf, "*.cs", SearchOption.AllDirectories).Select(x => Path.GetRelativePath(shelf, x))
            .Where(static x => !x.StartsWith("obj")).ToArray();
        Assert.DoesNotContain(files, x => File.Exists(Path.Combine(source, "Zentoria", x)));
        var names = files.Select(static x => Path.GetFileNameWithoutExtension(x)).Order().ToArray();
        Assert.Equal(Assembly.GetTypes().Where(static x => x is { IsNested: false, Namespace: not null } && x.Namespace.StartsWith("Zentoria"))
            .Select(static x => x.Name.Split('`')[0]).Distinct().Order(), names.Distinct());
        Assert.Equal(names, Row().Matches(File.ReadAllText(Path.Combine(shelf, "README.md"))).Select(static x => x.Groups[1].Value).Order());
    }

    [GeneratedRegex(@"^\| `(\w+)`", RegexOptions.Multiline)]
    private static partial Regex Row();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>A class is not used by its own head, nor by what a comment says of it.</summary>
    [GeneratedRegex(@"\bclass \w+|^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
