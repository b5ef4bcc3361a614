using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Interface.Localization;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

/// <summary>Whoever reads a Japanese line can look down to its meaning.</summary>
public sealed class TalkPagesTests
{
    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void AJapaneseLineAndItsMeaningStandOnOnePage(string language)
    {
        using var game = new TestGame("takamatsu") { IsDrawn = false };
        LanguageOptions.Instance.Language.SetValue(language);
        game.Frames(2);
        var speech = game.App.Scenes.FindComponents<Text>(includeInactive: true).Find(static x => x.Object.Name == "Speech" && x.Object.Parent?.Name == "TalkBox")!;
        var formatter = Asset<TextFormatter>("formatters/person");
        var keys = File.ReadLines(Path.Combine(ContentFolder.Find(), "tables/talks.tsv")).Skip(1).Select(static x => x.Split('\t')[0]);
        var alone = new List<string>();
        foreach (var key in keys)
        {
            var text = formatter.ProcessString(new LocalizedString(key));
            if (!text.Contains("NotImportant", StringComparison.Ordinal)) continue;
            speech.Value = text;
            var layout = speech.Layout;
            if (layout.Pages.Length > 1 && !layout.Characters[layout.Pages[^1].FirstCharacter..].ToArray().Any(static x => x.Character.IsKana())) alone.Add(key);
        }
        Assert.True(alone.Count == 0, $"{alone.Count}\n" + string.Join("\n", alone));
    }
}
