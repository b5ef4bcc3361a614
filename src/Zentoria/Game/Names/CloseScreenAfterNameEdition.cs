using Zentoria.Interface.Screens;
using Zentoria.Save.Player;

namespace Zentoria.Game.Names;

/// <summary>Closes the screen it stands on as soon as a name is stored.</summary>
public sealed class CloseScreenAfterNameEdition : Component
{
    [Authored] CharacterNameSavedDataHolder _saveData = null!;

    protected override void OnEnabled()
    {
        var screen = this.ClosestScreen();
        _saveData.OnNameChanged.Subscribe(_ => screen.Close()).AddToEnabled(this);
    }
}
