using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Localization;

/// <summary>Turns a text into a label; French puts a space before its colon.</summary>
public sealed class AppendColonTextFormatter : TextFormatter
{
    [Authored] LanguageVariable _currentLanguage = null!;

    public override string ProcessString(string originalString) => AppendColon(originalString);

    public string AppendColon(string text) => text + (IsFrench ? " :" : ":");

    bool IsFrench => _currentLanguage.Value?.CultureName.StartsWith("fr-", StringComparison.Ordinal) ?? false;
}
