using System.Globalization;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Text;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Knows the names that the player chose, and how many kanji they can read.</summary>
public sealed class KRVTextFormatter : TextFormatter
{
    /// <summary>What a sentence takes for its own marks. Players like to write them around their names.</summary>
    const string marks = "[]{}|*$`";
    const int toWide = '＊' - '*';

    /// <summary>Other blanks only part readings in a sentence and are not shown.</summary>
    const char lastingBlank = '\u00A0';

    [Authored] CharacterNameSavedDataHolder _playerName = null!;
    [Authored] CharacterNameSavedDataHolder _rivalName = null!;
    [Authored] WordsSavedDataHolder _wordsSavedData = null!;

    public override string ProcessString(string originalString) => originalString
        .Replace("#KANJI", GetKanjiReplacement())
        .Replace("#PLAYER", GetPlayerReplacement())
        .Replace("#RIVAL", GetRivalReplacement());

    public string GetKanjiReplacement() => _wordsSavedData.GetKanjiUnlockedNumber().ToString(CultureInfo.InvariantCulture);

    public string GetPlayerReplacement() => ToText(_playerName);

    public string GetRivalReplacement() => ToText(_rivalName);

    static string ToText(CharacterNameSavedDataHolder name)
    {
        var text = TextMarkup.Escape(name.CharacterName).Replace(' ', lastingBlank);
        foreach (var mark in marks) text = text.Replace(mark, (char)(mark + toWide));
        return text;
    }
}
