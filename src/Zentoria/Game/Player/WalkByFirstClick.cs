using Zentoria.Input;
using Zentoria.World.Walking;

namespace Zentoria.Game.Player;

/// <summary>
/// Whoever clicks on the ground wants to go there, and may have nothing but a mouse or a finger: the first click turns on walking by clicks,
/// unless the player has decided about it in the options.
/// </summary>
public sealed class WalkByFirstClick : Component
{
    protected override void OnFrame()
    {
        var option = WalkOptions.Instance.ClickToMoveEnabled;
        if (option.Value || WalkOptions.Instance.IsClickToMoveChosen.Value) Enabled = false;
        else if (InputUtils.IsWorldTapped()) option.SetValue(true);
    }
}
