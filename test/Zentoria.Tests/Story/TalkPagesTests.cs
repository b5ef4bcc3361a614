using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

/// <summary>Whoever reads a Japanese line can look down to its meaning, and nobody turns a page in the middle of a sentence.</summary>
public sealed partial class TalkPagesTests
{
    [Theory]
    [InlineData("en", TextFontOptions.Size.Medium)]
    [InlineData("fr", TextFontOptions.Size.Medium)]
    [InlineData("en", TextFontOptions.Size.Big)]
    [InlineData("fr", TextFontOptions.Size.Big)]
    public void APageEndsWithASentenceAndItsMeaning(string language, TextFontOptions.Size size)
    {
        using var game = new TestGame("takamatsu");
        LanguageOptions.Instance.Language.SetValue(language);
        TextFontOptions.Instance.FontSize.SetValue((int)size);
        game.Frames(2);
        var speech = game.App.Scenes.FindComponents<Text>(includeInactive: true)
            .Find(static x => x.Object.Name == "Speech" && x.Object.Parent?.Name == "TalkBox")!;
        var formatter = Asset<TextFormatter>("formatters/person");
        var keys = File.ReadLines(Path.Combine(ContentFolder.Find(), "tables/talks.tsv")).Skip(1).Select(static x => x.Split('\t')[0]);
        var torn = new List<string>();
        foreach (var key in keys)
        {
            speech.Value = formatter.ProcessString(new LocalizedString(key));
            var (layout, hasMeaning) = (speech.Layout, speech.Value.Contains("NotImportant", StringComparison.Ordinal));
            if (layout.Pages.Length > 1 && (hasMeaning || layout.Pages[..^1].ToArray().Any(x => !EndsSentence(layout, x)))) torn.Add(key);
        }
        Assert.True(torn.Count == 0, $"{torn.Count}\n" + string.Join("\n", torn));
    }

    static bool EndsSentence(TextLayout layout, TextPage page) =>
        SentenceEnd().IsMatch(string.Concat(layout.Characters[page.FirstCharacter..(page.LastCharacter + 1)].ToArray().Select(static x => x.Character)));

    [GeneratedRegex(@"[.!?…。！？][»”’」』）\s\uFFFC\u200B\u2060]*$")]
    private static partial Regex SentenceEnd();
}
