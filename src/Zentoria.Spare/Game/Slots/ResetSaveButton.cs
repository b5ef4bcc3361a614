using Zentoria.Interface.Buttons;
using Zentoria.Save.Manager;

namespace Zentoria.Game.Slots;

public sealed class ResetSaveButton : BasicButton
{
    protected override void ClickAction() => SaveManager.Instance!.StartNewGame();
}
