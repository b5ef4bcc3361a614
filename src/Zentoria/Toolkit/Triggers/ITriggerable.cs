namespace Zentoria.Toolkit.Triggers;

/// <summary>One thing a trigger can make happen.</summary>
public interface ITriggerable
{
    /// <param name="source">The object that caused it, or nothing.</param>
    void Trigger(SceneObject? source);

    /// <summary>Whether triggering would do nothing.</summary>
    bool HasNoEffect();

    void Cancel() { }
}

public interface IMutable
{
    bool IsMute { get; }

    void Mute();

    void Unmute();
}

/// <summary>A window, list or panel that can be shown and hidden.</summary>
public interface IOpenable
{
    void Show(bool show);
}

/// <summary>An action that always has an effect.</summary>
public abstract class TriggerableAction : Component, ITriggerable
{
    public abstract void Trigger(SceneObject? source);

    public virtual bool HasNoEffect() => false;

    public virtual void Cancel() { }
}
