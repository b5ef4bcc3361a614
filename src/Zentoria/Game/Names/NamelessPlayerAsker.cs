using Zentoria.Interface.Screens;
using Zentoria.Save.Player;

namespace Zentoria.Game.Names;

/// <summary>Whoever is on the way without a name is asked for one on arriving anywhere.</summary>
public sealed class NamelessPlayerAsker : Component
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;
    [Authored] UIScreen _screen = null!;

    protected override void OnStart()
    {
        if (_characterName.IsInitialized() && _characterName.CharacterName == "") _screen.Open();
    }
}
