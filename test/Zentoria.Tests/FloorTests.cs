using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Tests;

/// <summary>The folders of the game stand on each other like floors. Whoever has to tell a higher one something lets it listen.</summary>
public partial class FloorTests
{
    static readonly string[] floors =
        ["Toolkit", "Save", "Input", "Interface", "Japanese", "Dictionary", "Online", "Story", "World", "Exams", "Lessons", "Minigames", "Game"];

    [Fact]
    public void NobodyLooksUpwards()
    {
        var source = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "src", "Zentoria");
        Assert.Empty(
            from floor in floors
            from file in Directory.EnumerateFiles(Path.Combine(source, floor), "*.cs", SearchOption.AllDirectories)
            from used in Floor().Matches(File.ReadAllText(file)).Select(static x => x.Groups[1].Value).Distinct()
            where Array.IndexOf(floors, used) > Array.IndexOf(floors, floor)
            select $"{Path.GetRelativePath(source, file)} uses {used}");
    }

    [GeneratedRegex(@"\bZentoria\.(\w+)")]
    private static partial Regex Floor();
}
