using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;

namespace Zentoria.World.Skins;

/// <summary>Shows the person beside it in the step and facing of its walk.</summary>
[Requires(typeof(PersonRenderer))]
public sealed class CharacterRenderer : Component
{
    // The walk cycle: stand, one foot, stand, the other foot.
    static readonly int[] steps = [1, 2, 1, 3];

    protected override void OnStart()
    {
        var person = Get<PersonRenderer>()!;
        var animator = GetInParents<WalkAnimator>()!;
        animator.FrameProperty.Subscribe(frame => person.Step = steps[frame % steps.Length]).AddTo(this);
        animator.DirectionProperty.Subscribe(direction => person.Facing = direction.ToFacing()).AddTo(this);
    }
}
