using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Contacts;

/// <summary>Fires when the player steps on it. Of a way that was clicked only the end counts; the rest is walked across.</summary>
public sealed class TriggerOnStep : BaseTrigger
{
    readonly SerialDisposable clicks = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        clicks.AddTo(this);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsPlayer(other)) return;
        var walk = other.Get<ClickToMoveController>()!;
        if (!walk.IsMoving) Trigger();
        clicks.Disposable = walk.WalkCompleted.Where(static isThere => isThere).Subscribe(_ => Trigger());
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsPlayer(other)) clicks.Disposable = null;
    }

    static bool IsPlayer(Collider other) => other.Object.Tag == "Player";
}
