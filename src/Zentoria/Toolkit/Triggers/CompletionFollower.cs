namespace Zentoria.Toolkit.Triggers;

/// <summary>Shows the world as it is before something is done, and as it is from then on.</summary>
public abstract class CompletionFollower : Component
{
    protected abstract bool IsCompleted { get; }

    /// <summary>Tells when it is done. Nothing tells a follower that changes only when the scene is entered again.</summary>
    protected abstract Observable<Unit> Completion { get; }

    protected override void OnCreated()
    {
        var isCompleted = IsCompleted;
        Switch(isCompleted);
        if (!isCompleted) Completion.Take(1).Subscribe(_ => Switch(true)).AddTo(this);
    }

    protected abstract void Switch(bool isCompleted);
}

/// <summary>Shows one object before something is done and another one afterwards. Either may be missing.</summary>
public abstract class CompletionSwitcher : CompletionFollower
{
    [Authored] SceneObject? _notCompletedObject = null;
    [Authored] SceneObject? _completedObject = null;

    protected sealed override void Switch(bool isCompleted)
    {
        if (_completedObject != null) _completedObject.Active = isCompleted;
        if (_notCompletedObject != null) _notCompletedObject.Active = !isCompleted;
    }
}
