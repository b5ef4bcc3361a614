using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Scrolling;

/// <summary>Fingers expect the ends of a list to give way, a wheel does not.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollMovementTypeSwitcherAccordingToPlatform : Component
{
    public ScrollMovement GetMovementType() => Utils.IsMobilePlateform(true) ? ScrollMovement.Elastic : ScrollMovement.Clamped;

    protected override void OnStart() => Get<ScrollView>()!.Movement = GetMovementType();
}
