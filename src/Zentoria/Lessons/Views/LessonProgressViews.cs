using Zentoria.Engine.Audio;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Lessons.Views;

/// <summary>Lets the bar beside it tell how far the lesson has come.</summary>
[Requires(typeof(ProgressBarView))]
public sealed class LessonProgressBarView : Component
{
    LessonDataContainer data = null!;

    protected override void OnStart()
    {
        data = GetInParents<LessonDataContainer>()!;
        LessonsEvents.Instance.OnCurrentExerciceJustFinished.Subscribe(_ => RefreshView()).AddTo(this);
        data.ExerciceSequenceProperty.Subscribe(_ => RefreshView()).AddTo(this);
    }

    public void RefreshView() => Get<ProgressBarView>()!.SetValue(data.ExerciceSequence?.GetProgress() ?? 0);
}

/// <summary>Every exercise sounds higher than the one before. The last one is praised by the end of the lesson.</summary>
[Requires(typeof(AudioSource))]
public sealed class LessonMinigameCompletedSoundHandler : Component
{
    [Authored] GameSound[] _sounds = [];

    int finished;

    protected override void OnStart()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.ExerciceSequenceProperty.Subscribe(_ => finished = 0).AddTo(this);
        LessonsEvents.Instance.OnCurrentExerciceFinished.Subscribe(_ =>
        {
            if (data.ExerciceSequence?.IsFinished() != true) Get<AudioSource>()!.PlayGameSound(_sounds[Math.Min(finished++, _sounds.Length - 1)]);
        }).AddTo(this);
    }
}

/// <summary>Says what to do in the present exercise.</summary>
public sealed class LessonMinigameDescriptionView : BasicText
{
    [Authored] GameTextDictionaryVariable _localization = null!;

    public void Init(Exercice exercice) => SetText(exercice.GetDescription(_localization));

    protected override void OnStart() => GetInParents<LessonDataContainer>()!.CurrentExercice.Subscribe(x =>
    {
        if (x is not null) Init(x);
    }).AddTo(this);
}

/// <summary>Where there is nothing to do but read, the way out draws the eye.</summary>
[Requires(typeof(ContinuousScaleAnimator))]
public sealed class LessonExitButtonScaleAnimator : Component
{
    /// <summary>At first the exercises are still those of the lesson before.</summary>
    protected override void OnEnabled() => GetInParents<LessonDataContainer>()!.ExerciceSequenceProperty.Subscribe(x =>
    {
        var pulse = Get<ContinuousScaleAnimator>()!;
        if (x is { Count: 0 })
        {
            pulse.StartAnimation();
            return;
        }
        pulse.StopAnimation();
        Transform.LocalScale = Vector3.One;
    }).AddToEnabled(this);
}
