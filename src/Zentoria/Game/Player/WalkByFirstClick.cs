using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.World.Walking;

namespace Zentoria.Game.Player;

/// <summary>
/// Whoever clicks on the ground wants to go there, and may have nothing but a mouse: the first click turns on walking by clicks,
/// unless the player has decided about it in the options.
/// </summary>
public sealed class WalkByFirstClick : Component
{
    protected override void OnFrame()
    {
        var option = WalkOptions.Instance.ClickToMoveEnabled;
        if (option.Value || WalkOptions.Instance.IsClickToMoveChosen.Value) Enabled = false;
        else if (InputSystem.Instance.Mouse?.LeftButton.WasPressedThisFrame == true && !EventSystem.Instance.IsPointerOverInterface()) option.SetValue(true);
    }
}
