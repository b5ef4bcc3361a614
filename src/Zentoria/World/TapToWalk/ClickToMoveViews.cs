using Zentoria.Interface.Toggles;
using Zentoria.World.Walking;

namespace Zentoria.World.TapToWalk;

/// <summary>Marks where the player is walking to. Stands beneath the player, yet stays there.</summary>
public sealed class ClickToMoveIndicatorView : Component
{
    Vector2? target;

    protected override void OnStart()
    {
        var controller = GetInParents<ClickToMoveController>()!;
        controller.WalkCompleted.Subscribe(_ => Set(null)).AddTo(this);
        controller.StartsToMoveToObservable.Subscribe(place => Set(place)).AddTo(this);
        Set(null);
    }

    protected override void OnLateFrame()
    {
        if (target is { } place) Transform.Position = new Vector3(place, 0);
    }

    void Set(Vector2? place)
    {
        target = place;
        Object.Active = place is not null;
    }
}

public sealed class ClickToMoveOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => WalkOptions.Instance.ClickToMoveEnabled.Property;

    protected override void SetEnabled(bool isEnabled)
    {
        if (isEnabled == EnableProperty.Value) return;
        WalkOptions.Instance.ClickToMoveEnabled.Value = isEnabled;
        WalkOptions.Instance.IsClickToMoveChosen.Value = true;
    }
}
