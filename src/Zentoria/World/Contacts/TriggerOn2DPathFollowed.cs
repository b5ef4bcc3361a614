using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>Fires when an object has passed places in their order without straying.</summary>
public sealed class TriggerOn2DPathFollowed : BaseTrigger
{
    /// <summary>The player, if nobody else is named.</summary>
    [Authored] SceneObject? _pathFollowerObject = null;
    [Authored] float _distanceDetectionArea = 1;
    [Authored] float _maxPathDeviation = 5;
    [Authored] List<SceneObject> _path = [];

    int currentCheckpointIndex;

    public List<SceneObject> Checkpoints => _path;

    /// <summary>How many of them lie behind.</summary>
    public int Passed => currentCheckpointIndex;

    protected override void OnStart() => _pathFollowerObject ??= App.Current.Scenes.FindByTag("Player");

    protected override void OnFrame()
    {
        if (_path.Count == 0 || _pathFollowerObject == null) return;
        var distance = DistanceTo(_path[currentCheckpointIndex]);
        if (currentCheckpointIndex > 0 && distance > _maxPathDeviation) ResetPath();
        else if (distance <= _distanceDetectionArea) GoOn();
    }

    public void ResetPath() => currentCheckpointIndex = 0;

    public bool IsCloseEnought(SceneObject checkpoint) => DistanceTo(checkpoint) <= _distanceDetectionArea;

    void GoOn()
    {
        if (++currentCheckpointIndex < _path.Count) return;
        ResetPath();
        Trigger();
    }

    float DistanceTo(SceneObject checkpoint) =>
        checkpoint.Transform.Position.ToVector2().DistanceTo(_pathFollowerObject!.Transform.Position.ToVector2());
}

/// <summary>The path begins anew, for a wrong step.</summary>
public sealed class PathReseter : TriggerableAction
{
    [Authored] TriggerOn2DPathFollowed _path = null!;

    public override void Trigger(SceneObject? source) => _path.ResetPath();
}
