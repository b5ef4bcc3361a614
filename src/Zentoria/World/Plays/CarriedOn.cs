using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Maps;

namespace Zentoria.World.Plays;

/// <summary>What somebody still has when a scene is over stays with them until nobody looks, or the next scene begins.</summary>
public sealed class CarriedOn : Component
{
    protected override void OnFrame()
    {
        if (ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning || !MapPeople.IsSeen(Transform.Position.ToVector2())) Object.Destroy();
    }
}
