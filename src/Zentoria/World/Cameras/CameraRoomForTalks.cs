using Zentoria.Engine.Animation;
using Zentoria.Interface.Screens;
using Zentoria.Story.Sequences;

namespace Zentoria.World.Cameras;

/// <summary>Lifts whoever the camera shows above the box of a talk. In a scripted scene the picture then stays so, or it would rock.</summary>
[Requires(typeof(CameraTargetFollowerWithinConstraintArea))]
public sealed class CameraRoomForTalks : Component
{
    public const float BoxHeight = 5.7f;
    /// <summary>The speaker's portrait stands at the left of the box.</summary>
    public const float PortraitWidth = 9.4f, PortraitHeight = 9;
    const float duration = .35f;

    /// <summary>Somebody speaks, or a thing is looked at.</summary>
    [Authored] UIScreen[] _talks = [];

    CameraTargetFollowerWithinConstraintArea follower = null!;
    Tween? change;

    bool IsTalking => Array.Exists(_talks, static x => x.IsInStack.Value);
    static bool IsScenePlaying => ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning;

    protected override void OnCreated() => follower = Get<CameraTargetFollowerWithinConstraintArea>()!;

    protected override void OnStart()
    {
        foreach (var talk in _talks) talk.IsInStack.Subscribe(_ =>
        {
            if (IsTalking) Cover(BoxHeight);
            else if (!IsScenePlaying) Cover(0);
        }).AddTo(this);
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(_ => !IsTalking).Subscribe(_ => Cover(0)).AddTo(this);
    }

    void Cover(float height)
    {
        change?.Kill();
        change = TweenRunner.Current.To(follower, static x => x.CoveredBelow, static (x, covered) => x.CoveredBelow = covered, height, duration)
            .WithEase(Ease.InOutSine);
    }
}
