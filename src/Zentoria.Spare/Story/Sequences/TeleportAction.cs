/*
 * Moves an object to the position of another in a single step, leaving its rotation alone.
 */
namespace Zentoria.Story.Sequences;

public sealed class TeleportAction : BaseAction
{
    [Authored] SceneObject _object = null!;
    [Authored] SceneObject _destination = null!;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        // Playing and skipping share the same move, so both end alike.
        SkipAction();
        return Observable.Return(Unit.Default);
    }

    public override void SkipAction() => _object.Transform.Position = _destination.Transform.Position;
}
