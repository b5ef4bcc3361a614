using Zentoria.Engine.Canvas.Controls;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Names;

/// <summary>Fills the field with the player's name, or with a proposal while they have none of their own.</summary>
[Requires(typeof(InputField))]
public sealed class CharacterNameEditionInputInitializer : Component
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;
    [Authored] Optional<GameText> _defaultName = default;

    protected override void OnEnabled() => Get<InputField>()!.Value = InitialName();

    string InitialName()
    {
        if (_characterName.CharacterName != _characterName.DefaultName) return _characterName.CharacterName;
        return _defaultName.TryGet(out var proposal) ? proposal.ToString() : "";
    }
}
