using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Directions;

namespace Zentoria.World.Grounds;

/// <summary>Lets steps be heard while its owner walks.</summary>
[Requires(typeof(AudioSource)), Requires(typeof(GroundDetector))]
public sealed class StepSoundHandler : Component
{
    [Authored] float _repeatRateSec = 0.4f;

    readonly SerialDisposable steps = new();
    AudioSource source = null!;
    GroundDetector groundDetector = null!;
    DirectionDataContainer directionData = null!;

    protected override void OnCreated()
    {
        steps.AddTo(this);
        source = Get<AudioSource>()!;
        source.Loop = false;
        groundDetector = Get<GroundDetector>()!;
        directionData = GetInParents<DirectionDataContainer>()!;
    }

    protected override void OnStart()
    {
        groundDetector.CurrentGround.Changes.Subscribe(_ => Refresh()).AddTo(this);
        directionData.IsMoving.Changes.Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        steps.Disposable = null;
        if (!directionData.IsMoving.Value || groundDetector.CurrentGround.Value is not { } ground)
        {
            source.Stop();
            return;
        }
        source.Volume = ground.StepVolume;
        Step();
        steps.Disposable = Later.Repeat(_repeatRateSec, _repeatRateSec, Step);
    }

    void Step()
    {
        if (groundDetector.CurrentGround.Value?.StepSound is { } sound) source.PlayGameSound(sound, stopCurrent: false);
    }
}
