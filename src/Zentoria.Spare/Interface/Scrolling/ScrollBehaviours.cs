using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Scrolling;

/// <summary>Fingers expect the ends of a list to give way, a wheel does not.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollMovementTypeSwitcherAccordingToPlatform : Component
{
    public ScrollMovement GetMovementType() => Utils.IsMobilePlateform(true) ? ScrollMovement.Elastic : ScrollMovement.Clamped;

    protected override void OnStart() => Get<ScrollView>()!.Movement = GetMovementType();
}

public sealed class ScrollerToValue : TriggerableAction
{
    [Authored] ScrollView _scroll = null!;
    [Authored] float _value = 0;
    [Authored] bool _isHorizontal = false;
    [Authored] float _durationInSec = .2f;

    public override void Trigger(SceneObject? source) => _scroll.ScrollTo(!_isHorizontal, _value, _durationInSec);
}
