using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Walking;

/// <summary>Whoever stops on a cushion kneels down on it, and gets up by walking on.</summary>
[Requires(typeof(PersonRenderer))]
public sealed class CushionKneeler : Component
{
    Vector2 last;

    protected override void OnLateFrame()
    {
        var place = Transform.Position.ToVector2();
        var hasMoved = place != last;
        last = place;
        if (hasMoved || Get<PersonRenderer>() is not { Posture: MapPosture.Stands } person || WorldSystem.Instance.Floor?.CushionAt(place) is not { } cushion)
            return;
        Transform.Position = new Vector3(last = cushion, Transform.Position.Z);
        person.Posture = MapPosture.Kneels;
    }
}
