using Zentoria.Interface.Buttons;
using Zentoria.World.Directions;

namespace Zentoria.World.Walking;

public sealed class WalkToDirectionButton : BasicButton
{
    [Authored] Direction2D _direction = default;
    [Authored] float _speedModifier = 1;

    protected override void ClickAction() => GetInParents<WalkManager>()!.WalkTo(_direction, _speedModifier);
}
