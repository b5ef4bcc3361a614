using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Directions;
using Zentoria.World.Grounds;

namespace Zentoria.Game.Introduction;

/// <summary>Somebody comes down the aisle, out of the dark, and stops. Whoever goes on with a later step finds him there.</summary>
[Requires(typeof(AudioSource)), Requires(typeof(DirectionDataContainer))]
public sealed class IntroductionRazezuStartAnimationView : Component
{
    const float initScale = .5f;
    const float waitDuration = 1;
    const float walkDurationSec = 4;
    const float stepSoundRepeatRate = .4f;
    const float waitBeforeNextStep = 1;
    const Ease scaleEase = Ease.InQuad;

    readonly SerialDisposable steps = new();

    [Authored] GroundData? _groudType = null;
    [Authored] Transform _scalableTransform = null!;
    /// <summary>Brings the speaker's face into view once he has stopped.</summary>
    [Authored] BasicAnimator? _closeUp = null;

    bool isOtherFoot;

    protected override void OnCreated() => steps.AddTo(this);

    protected override void OnStart()
    {
        var introduction = GetInParents<IntroductionDataContainer>()!;
        if (introduction.GetStep(introduction.CurrentStepIndex) is { AutoNextStep: true })
        {
            _closeUp?.Animate(overrideDuration: 0);
            return;
        }
        var direction = Get<DirectionDataContainer>()!;
        _scalableTransform.LocalScale = Scale(initScale);
        var walk = TweenRunner.Current.To(_scalableTransform, static x => x.LocalScale.X, static (x, scale) => x.LocalScale = Scale(scale), 1, walkDurationSec);
        TweenRunner.Current.Sequence().WithTarget(this)
            .AppendInterval(waitDuration)
            .AppendCallback(() =>
            {
                direction.SetIsMoving(true);
                steps.Disposable = Later.Repeat(0, stepSoundRepeatRate, Step);
            })
            .Append(walk.WithEase(Ease.Linear))
            .AppendCallback(() =>
            {
                direction.SetIsMoving(false);
                steps.Disposable = null;
            })
            .AppendInterval(waitBeforeNextStep)
            .AppendCallback(() =>
            {
                _closeUp?.Animate();
                introduction.GoToNextStep();
            })
            .WithEase(scaleEase);
    }

    void Step()
    {
        isOtherFoot = !isOtherFoot;
        if ((isOtherFoot ? _groudType?.OtherStepSound : _groudType?.StepSound) is { } sound) Get<AudioSource>()!.PlayGameSound(sound, stopCurrent: false);
    }

    static Vector3 Scale(float scale) => new(scale, scale, 1);
}

/// <summary>What lies before the first words; with later ones it is gone.</summary>
public sealed class IntroductionPrologue : Component
{
    protected override void OnStart()
    {
        var introduction = GetInParents<IntroductionDataContainer>()!;
        introduction.OnStepChanged.Where(_ => introduction.CurrentStepIndex > 0).Take(1).Subscribe(_ => Object.Active = false).AddTo(this);
    }
}

/// <summary>Shown when somebody has finished the introduction for the first time.</summary>
public sealed class IntroductionEndingLayoutView : WidgetWithContent
{
    protected override void OnCreated()
    {
        GetInParents<IntroductionDataContainer>()!.OnIntroductionFinished.Subscribe(Show).AddTo(this);
        Hide();
    }
}

/// <summary>Lets something shrink jump by jump, each with its sound.</summary>
[Requires(typeof(AudioSource))]
public sealed class IntroductionEndingAnimationView : Component
{
    [Authored] Transform _characterImage = null!;
    [Authored] GameSound? _animationSound = null;
    [Authored] float[] _targetScales = [.8f, .55f, .3f, .15f];
    [Authored] float _stepDuration = .5f;
    [Authored] Ease _easing = Ease.OutBounce;

    protected override void OnStart()
    {
        var source = Get<AudioSource>()!;
        var sequence = TweenRunner.Current.Sequence().WithTarget(this);
        foreach (var scale in _targetScales)
            sequence.AppendCallback(() => _animationSound?.PlayAudio(source, stopCurrent: true)).Append(Shrink(scale));
    }

    Tween Shrink(float target) => TweenRunner.Current
        .To(_characterImage, static x => x.LocalScale.X, static (x, scale) => x.LocalScale = new Vector3(scale, scale, 1), target, _stepDuration)
        .WithEase(_easing);
}
