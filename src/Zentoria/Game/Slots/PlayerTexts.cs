using Zentoria.Engine.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Slots;

public sealed class PlayerNameTextView : BasicText
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;

    protected override void OnEnabled() => SetText(TextMarkup.Escape(_characterName.CharacterName));
}

public sealed class PlayerIdText : BasicText
{
    [Authored] PlayerIdSavedData _savedData = null!;
    [Authored] Optional<GameText> _textWithValue = default;

    protected override void OnEnabled() =>
        SetText(_textWithValue.TryGet(out var text) ? text.ToString().Replace("#VALUE", _savedData.Id) : _savedData.Id);
}

public sealed class GameTimeView : BasicText
{
    [Authored] GameDurationSavedDataHolder _gameDuration = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void OnEnabled() => SetText(_gameDuration.Duration.ToLocalizedString(_currentLanguage.Value!));
}

/// <summary>The days played in a row, with the longest run where that was another one.</summary>
public sealed class ConsecutiveDaysPlayedText : BasicText
{
    [Authored] GameText _maxLocalization = new();
    [Authored] DailyPlaySessionsSavedDataHolder _playedSessionData = null!;
    [Authored] AppendColonTextFormatter _colon = null!;

    protected override void OnEnabled()
    {
        var current = _playedSessionData.GetCurrentConsecutiveDaysPlayed();
        var max = _playedSessionData.GetMaxConsecutiveDaysPlayed();
        var longest = current == max ? "" : $" ({_colon.AppendColon($"{_maxLocalization}")} {max.ToCultureString()})";
        SetText(current.ToCultureString() + longest);
    }
}
