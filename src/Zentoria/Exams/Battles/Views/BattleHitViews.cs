using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Counts right answers in a row.</summary>
public sealed class BattleStreak : Component
{
    readonly ObservableValue<int> length = new();

    public ReadOnlyValue<int> Length => length;

    protected override void OnCreated()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.OnTestStarted.Subscribe(_ => length.SetValue(0)).AddTo(this);
        test.LastAnswer.Changes.Subscribe(x => length.SetValue(x!.IsCorrect ? length.Value + 1 : 0)).AddTo(this);
    }
}

/// <summary>One right answer is no row yet.</summary>
public sealed class BattleStreakView : WidgetWithContent
{
    const int shortest = 2;

    [Authored] Text _count = null!;

    protected override void OnStart() =>
        GetInParents<BattleStreak>()!.Length.CombineLatest(GetInParents<BattleDataContainer>()!.BattleStateProp,
            static (length, state) => state == BattleState.Test ? length : 0)
            .Subscribe(Refresh).AddTo(this);

    void Refresh(int length)
    {
        _count.Value = $"{length}";
        Show(length >= shortest);
    }
}

/// <summary>Right answers sound higher the more there are in a row.</summary>
[Requires(typeof(AudioSource))]
public sealed class BattleHitSounds : Component
{
    const float pauseBetweenSounds = .3f;

    [Authored] GameSound[] _right = [];
    /// <summary>Sounds of mistakes, taken in turn.</summary>
    [Authored] GameSound[] _wrong = [];

    protected override void OnStart()
    {
        var streak = GetInParents<BattleStreak>()!;
        GetInParents<TestDataContainer>()!.LastAnswer.Changes.Subscribe(x => Play(x!.IsCorrect, streak.Length.Value)).AddTo(this);
    }

    void Play(bool isCorrect, int streak)
    {
        var source = Get<AudioSource>()!;
        UIButtonSoundPlayer.Instance?.GiveWay();
        if (isCorrect) _right[Math.Clamp(streak, 1, _right.Length) - 1].PlayAudio(source, stopCurrent: false);
        else
            for (var i = 0; i < _wrong.Length; i++)
            {
                var sound = _wrong[i];
                Later.Seconds(i * pauseBetweenSounds, () => sound.PlayAudio(source, stopCurrent: false)).AddTo(this);
            }
    }
}

/// <summary>The whole screen flares up when the player is hit.</summary>
[Requires(typeof(Image))]
public sealed class BattleFlashView : Component
{
    const float strength = 0.34f, seconds = 0.3f;

    protected override void OnCreated() => Get<Image>()!.Alpha = 0;

    protected override void OnStart() =>
        GetInParents<TestDataContainer>()!.LastAnswer.Changes.Where(static x => x is { IsCorrect: false }).Subscribe(_ => Flash()).AddTo(this);

    void Flash()
    {
        if (AccessibilityOptions.Instance.DisableFlickeringEffects.Value) return;
        var image = Get<Image>()!;
        TweenRunner.Current.KillAll(image);
        image.Alpha = strength;
        TweenRunner.Current.To(image, static x => x.Alpha, static (x, a) => x.Alpha = a, 0, seconds).WithTarget(image);
    }
}

/// <summary>Sparks fly where the opponent is hit.</summary>
[Requires(typeof(ParticleBurst))]
public sealed class BattleSparksView : Component
{
    protected override void OnStart() =>
        GetInParents<TestDataContainer>()!.LastAnswer.Changes.Where(static x => x is { IsCorrect: true })
            .Subscribe(_ => Get<ParticleBurst>()!.Play()).AddTo(this);
}

/// <summary>The flower that teachers draw for a right answer.</summary>
public sealed class BattlePraiseView : WidgetWithContent
{
    protected override void OnStart()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.CurrentQuestion.Subscribe(_ => Hide()).AddTo(this);
        test.LastAnswer.Changes.Subscribe(x => Show(x!.IsCorrect)).AddTo(this);
    }
}
