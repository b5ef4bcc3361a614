using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Directions;

namespace Zentoria.World.Grounds;

/// <summary>Lets steps be heard while its owner walks, left and right in one beat, which short halts do not break.</summary>
[Requires(typeof(AudioSource))]
public sealed class StepSoundHandler : Component
{
    [Authored] float _repeatRateSec = 0.4f;

    readonly SerialDisposable steps = new();
    AudioSource source = null!;
    GroundDetector groundDetector = null!;
    DirectionDataContainer directionData = null!;
    double nextStep;
    bool isOtherFoot;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        steps.AddTo(this);
        source = Get<AudioSource>()!;
        source.Loop = false;
        groundDetector = GetInParents<GroundDetector>()!;
        directionData = GetInParents<DirectionDataContainer>()!;
    }

    protected override void OnEnabled()
    {
        groundDetector.CurrentGround.Changes.Subscribe(_ => Refresh()).AddToEnabled(this);
        directionData.IsMoving.Changes.Subscribe(_ => Refresh()).AddToEnabled(this);
        Refresh();
    }

    protected override void OnDisabled() => steps.Disposable = null;

    void Refresh()
    {
        steps.Disposable = null;
        if (!directionData.IsMoving.Value || groundDetector.CurrentGround.Value is not { } ground) return;
        source.Volume = ground.StepVolume;
        if (nextStep <= Now) Step();
        steps.Disposable = Later.Repeat(nextStep - Now, _repeatRateSec, Step);
    }

    void Step()
    {
        nextStep = Now + _repeatRateSec;
        isOtherFoot = !isOtherFoot;
        var ground = groundDetector.CurrentGround.Value;
        if ((isOtherFoot ? ground?.OtherStepSound : ground?.StepSound) is { } sound) source.PlayGameSound(sound, stopCurrent: false);
    }
}
