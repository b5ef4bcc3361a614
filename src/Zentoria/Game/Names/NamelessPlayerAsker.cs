using Zentoria.Interface.Screens;
using Zentoria.Save.Player;

namespace Zentoria.Game.Names;

/// <summary>Asks a player without a name for one whenever they arrive somewhere.</summary>
public sealed class NamelessPlayerAsker : Component
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;
    [Authored] UIScreen _screen = null!;

    protected override void OnStart()
    {
        if (_characterName.IsInitialized() && _characterName.CharacterName == "") _screen.Open();
    }
}
