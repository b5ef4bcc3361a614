using System.Globalization;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Text;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Knows the names that the player chose, and how many kanji they can read.</summary>
public sealed class KRVTextFormatter : TextFormatter
{
    [Authored] CharacterNameSavedDataHolder _playerName = null!;
    [Authored] CharacterNameSavedDataHolder _rivalName = null!;
    [Authored] WordsSavedDataHolder _wordsSavedData = null!;

    public override string ProcessString(string originalString) => originalString
        .Replace("#KANJI", GetKanjiReplacement())
        .Replace("#PLAYER", GetPlayerReplacement())
        .Replace("#RIVAL", GetRivalReplacement());

    public string GetKanjiReplacement() => _wordsSavedData.GetKanjiUnlockedNumber().ToString(CultureInfo.InvariantCulture);

    public string GetPlayerReplacement() => TextMarkup.Escape(_playerName.CharacterName);

    public string GetRivalReplacement() => TextMarkup.Escape(_rivalName.CharacterName);
}
