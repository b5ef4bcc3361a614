namespace Zentoria.Toolkit.Display;

public interface ITargetSetter
{
    SceneObject? Target { get; }

    void SetTarget(SceneObject target);
}

/// <summary>Hands the tagged object to the follower beside it, as soon as there is one.</summary>
public sealed class TargetSetterFromTag : Component
{
    [Authored] string _tag = "Player";

    ITargetSetter targetSetter = null!;
    bool hasBeenSet;

    protected override void OnCreated() => targetSetter = Get<ITargetSetter>()!;

    protected override void OnStart() => LookForPlayer();

    protected override void OnFrame()
    {
        if (!hasBeenSet && !targetSetter.Target.Exists()) LookForPlayer();
    }

    public void LookForPlayer()
    {
        if (App.Current.Scenes.FindByTag(_tag) is not { } found) return;
        targetSetter.SetTarget(found);
        hasBeenSet = true;
    }
}
