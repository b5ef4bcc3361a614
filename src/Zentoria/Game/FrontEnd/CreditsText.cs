using System.Text.RegularExpressions;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;

namespace Zentoria.Game.FrontEnd;

/// <summary>Whose work is in the game, as <c>CREDITS.md</c> lists it: a table of what, by whom and under which licence.</summary>
public sealed partial class CreditsText : BasicText
{
    const string file = "CREDITS.md";

    public static string GetText()
    {
        using var reader = new StreamReader(typeof(CreditsText).Assembly.GetManifestResourceStream(file)!);
        var rows = reader.ReadToEnd().Split('\n').Where(static line => line.StartsWith('|')).Skip(2);
        return string.Join("\n\n", rows.Select(ToParagraph));
    }

    protected override void OnStart() => SetText(GetText());

    static string ToParagraph(string row)
    {
        var cells = row.Trim().Trim('|').Split('|', StringSplitOptions.TrimEntries);
        return $"<b>{Plain(cells[1])}</b>\n{Capitalised(Plain(cells[0]))}\n<style=NotImportant>{Plain(cells[2])}</style>";
    }

    static string Plain(string cell) => TextMarkup.Escape(Link().Replace(cell, "$1, $2").Replace("`", ""));

    static string Capitalised(string text) => char.ToUpperInvariant(text[0]) + text[1..];

    [GeneratedRegex(@"\[(.+?)\]\((.+?)\)")]
    private static partial Regex Link();
}
