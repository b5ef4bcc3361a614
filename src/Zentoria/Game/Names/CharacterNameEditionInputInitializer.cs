using Zentoria.Engine.Canvas.Controls;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Names;

/// <summary>Fills the field, its own if none is named, with the player's name, or with a proposal while they have none of their own.</summary>
public sealed class CharacterNameEditionInputInitializer : Component
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;
    [Authored] Optional<GameText> _defaultName = default;
    [Authored] InputField? _field;

    protected override void OnEnabled()
    {
        var field = _field ?? Get<InputField>()!;
        field.Value = InitialName();
        // Whoever still holds the key that hurries the text before types spaces into the field.
        field.Changed.Where(static x => x.StartsWith(' ')).Subscribe(x => field.Value = x.TrimStart()).AddToEnabled(this);
    }

    string InitialName()
    {
        if (_characterName.CharacterName != _characterName.DefaultName) return _characterName.CharacterName;
        return _defaultName.TryGet(out var proposal) ? proposal.ToString() : "";
    }
}
