namespace Zentoria.Engine.Animation;

public enum LoopKind { Restart, BackAndForth }

/// <summary>
/// Something that plays over time: a changing value or a <see cref="TweenSequence"/>. It starts by itself with the
/// next advance of its runner, or at once with <see cref="Play"/>, and is removed when it ends.
/// </summary>
public abstract class Tween : IDisposable
{
    public const int Endless = -1;

    // A frame more for a rounding error of the clock would show.
    const double tolerance = 1e-4;

    readonly TweenRunner runner;
    double time;
    int loop;
    bool hasBegun, isAtStart = true;

    private protected Tween(TweenRunner runner)
    {
        this.runner = runner;
        runner.Add(this);
    }

    /// <summary>Length of one loop in seconds, without the delay.</summary>
    public float Duration { get; private protected set; }
    public object? Target { get; internal set; }
    public bool IsPlaying { get; private set; } = true;
    /// <summary>Called at the end, each time it is played to it; calls can be taken off again with -=.</summary>
    public Action? Completed { get; set; }
    /// <summary>Whether its runner still plays it: it has not ended, was not killed and is no step of a sequence.</summary>
    public bool IsAlive => !HasEnded && !IsStep;

    internal bool IsListed { get; set; }
    internal bool HasEnded { get; set; }
    internal bool IsStep { get; set; }
    internal Ease Ease { get; set; }
    internal float Delay { get; set; }
    internal int Loops { get; set; } = 1;
    internal LoopKind LoopKind { get; set; }
    internal double TotalDuration => Loops == Endless ? double.PositiveInfinity : Delay + (double)Duration * Loops;

    /// <summary>Goes on after a pause. A new tween shows its first state, steps without duration included, inside this call.</summary>
    public void Play()
    {
        IsPlaying = true;
        if (IsAlive && !hasBegun) GoTo(time);
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Plays again from the beginning, also after its end.</summary>
    public void Restart(bool withDelay = true)
    {
        Rewind();
        time = withDelay ? 0 : Delay;
        IsPlaying = true;
        runner.Add(this);
        GoTo(time);
    }

    /// <summary>Ends it where it stands, without its completion callback.</summary>
    public void Kill() => HasEnded = true;

    /// <summary>Jumps to the end (an endless one to the end of its loop), calls back and ends it.</summary>
    public void Complete()
    {
        if (!IsAlive) return;
        if (!hasBegun) GoTo(Delay);
        if (Loops == Endless) Show(EndOf(loop));
        else GoTo(TotalDuration);
        Finish();
    }

    public void Dispose() => Kill();

    internal void Advance(float seconds)
    {
        if (!hasBegun) GoTo(time);
        time += seconds;
        var isOver = time + tolerance >= TotalDuration;
        GoTo(isOver ? TotalDuration : time);
        if (isOver) Finish();
    }

    void Finish()
    {
        if (HasEnded) return;
        HasEnded = true;
        Completed?.Invoke();
    }

    /// <summary>Shows the state at a moment counted from the start, delay included.</summary>
    internal void GoTo(double moment)
    {
        moment -= Delay;
        if (moment < 0)
        {
            Rewind();
            return;
        }
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
        }
        isAtStart = false;

        var target = LoopAt(moment);
        while (loop < target)
        {
            Show(EndOf(loop++));
            if (!IsReversed(loop)) ShowStart();
        }
        while (loop > target) Show(1 - EndOf(loop--));

        var share = Duration <= 0 ? 1 : (float)Math.Clamp(moment / Duration - loop, 0, 1);
        Show(IsReversed(loop) ? 1 - share : share);
    }

    /// <summary>Back to the state before the start. What never began has changed nothing.</summary>
    internal void Rewind()
    {
        if (isAtStart) return;
        isAtStart = true;
        loop = 0;
        ShowStart();
    }

    int LoopAt(double moment)
    {
        if (Duration <= 0) return 0;
        var reached = (int)(moment / Duration);
        return Loops == Endless ? reached : Math.Min(reached, Loops - 1);
    }

    bool IsReversed(int loop) => LoopKind == LoopKind.BackAndForth && loop % 2 == 1;
    float EndOf(int loop) => IsReversed(loop) ? 0 : 1;

    /// <summary>Called once, when the delay is over.</summary>
    private protected virtual void Begin() { }
    private protected abstract void ShowStart();
    /// <summary>Shows the state at a share of the loop's time, from 0 to 1.</summary>
    private protected abstract void Show(float share);
}

public static class TweenSettings
{
    public static T WithEase<T>(this T tween, Ease ease) where T : Tween { tween.Ease = ease; return tween; }

    /// <summary>Seconds before the first loop; later loops do not wait.</summary>
    public static T WithDelay<T>(this T tween, float seconds) where T : Tween { tween.Delay = Math.Max(0, seconds); return tween; }

    public static T WithLoops<T>(this T tween, int loops, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        if (loops is < 1 and not Tween.Endless) throw new ArgumentOutOfRangeException(nameof(loops), loops, "Give 1 or more loops, or Tween.Endless.");
        (tween.Loops, tween.LoopKind) = (loops, kind);
        return tween;
    }

    /// <summary>The thing by which <see cref="TweenRunner.KillAll"/> finds the tween.</summary>
    public static T WithTarget<T>(this T tween, object target) where T : Tween { tween.Target = target; return tween; }

    public static T OnComplete<T>(this T tween, Action action) where T : Tween { tween.Completed += action; return tween; }
}
