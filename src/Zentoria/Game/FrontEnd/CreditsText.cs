using System.Text.RegularExpressions;
using Zentoria.Engine.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Game.FrontEnd;

/// <summary>Whose work is in the game, as <c>CREDITS.md</c> lists it: a table of what in each language, by whom and under which licence.</summary>
public sealed partial class CreditsText : BasicText
{
    const string file = "CREDITS.md";

    [Authored] LanguageVariable _currentLanguage = null!;

    public static string GetText(Language language)
    {
        using var reader = new StreamReader(typeof(CreditsText).Assembly.GetManifestResourceStream(file)!);
        var rows = reader.ReadToEnd().Split('\n').Where(static line => line.StartsWith('|')).Select(ToCells).ToArray();
        int what = Column(language.Key), maker = Column("made by"), licence = Column("licence");
        return string.Join("\n\n", rows.Skip(2).Select(x =>
            $"<b>{Plain(x[maker])}</b>\n{Plain(x[what]).Capitalised()}\n<style=NotImportant>{Plain(x[licence])}</style>"));

        int Column(string name) =>
            Array.IndexOf(rows[0], name) is >= 0 and var column ? column : throw new InvalidDataException($"{file} has no column '{name}'.");
    }

    protected override void OnEnabled() => _currentLanguage.Property.Subscribe(x =>
    {
        if (x is not null) SetText(GetText(x));
    }).AddToEnabled(this);

    static string[] ToCells(string row) => row.Trim().Trim('|').Split('|', StringSplitOptions.TrimEntries);

    static string Plain(string cell) => TextMarkup.Escape(Link().Replace(cell, "$1, $2").Replace("`", ""));

    [GeneratedRegex(@"\[(.+?)\]\((.+?)\)")]
    private static partial Regex Link();
}
