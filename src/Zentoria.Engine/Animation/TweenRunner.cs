using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Animation;

/// <summary>
/// Makes and plays tweens. What a tween throws is handed to <paramref name="report"/> and ends that tween only. Tweens of
/// destroyed objects end by themselves.
/// </summary>
public sealed class TweenRunner(Random random, Action<Exception> report)
{
    static readonly AppLocal<TweenRunner> current = new(CreateForApp);

    readonly List<Tween> tweens = [];

    /// <summary>The application's own, on game time.</summary>
    public static TweenRunner Current => current.Value;

    static TweenRunner CreateForApp()
    {
        var app = App.Current;
        var runner = new TweenRunner(app.Services.Find<RandomSources>()?.NewGenerator() ?? new Random(), Log.Exception);
        app.Steps.Add(FramePhase.Tweens, () => runner.Advance(app.Time.DeltaTime));
        app.Steps.Add(FramePhase.EndOfFrame, runner.ShowNew);
        return runner;
    }

    public int Count => tweens.Count(tween => tween.IsAlive);

    /// <summary>
    /// Leads a value of a target to an end value: <c>To(group, static g => g.Alpha, static (g, a) => g.Alpha = a, 1, .3f)</c>.
    /// </summary>
    public Tween To<TTarget>(TTarget target, Func<TTarget, float> get, Action<TTarget, float> set, float end, float duration) where TTarget : class =>
        To(target, get, set, end, duration, static (a, b, share) => a + (b - a) * share);

    public Tween To<TTarget>(TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 end, float duration) where TTarget : class =>
        To(target, get, set, end, duration, Vector2.Lerp);

    public Tween To<TTarget>(TTarget target, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 end, float duration) where TTarget : class =>
        To(target, get, set, end, duration, Vector3.Lerp);

    public Tween To<TTarget>(TTarget target, Func<TTarget, SKColorF> get, Action<TTarget, SKColorF> set, SKColorF end, float duration) where TTarget : class =>
        To(target, get, set, end, duration, static (a, b, share) => new SKColorF(
            a.Red + (b.Red - a.Red) * share, a.Green + (b.Green - a.Green) * share,
            a.Blue + (b.Blue - a.Blue) * share, a.Alpha + (b.Alpha - a.Alpha) * share));

    public Tween To<TTarget>(TTarget target, Func<TTarget, SKColor> get, Action<TTarget, SKColor> set, SKColor end, float duration) where TTarget : class =>
        To(target, get, set, end, duration, static (a, b, share) => new SKColor(
            Blend(a.Red, b.Red, share), Blend(a.Green, b.Green, share), Blend(a.Blue, b.Blue, share), Blend(a.Alpha, b.Alpha, share)));

    static byte Blend(byte a, byte b, float share) => (byte)Math.Clamp(a + (b - a) * share + .5f, 0, 255);

    public Tween To<TTarget, T>(TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, T end, float duration, Blend<T> blend) where TTarget : class =>
        new ValueTween<TTarget, T>(this, target, get, set, end, duration, blend);

    public Tween Punch<TTarget>(TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 amount, float duration,
        int vibrato = 10, float elasticity = 1) where TTarget : class =>
        new Swing<TTarget>(this, target, get, set, duration, Swings.Punch(amount, duration, vibrato, elasticity));

    /// <param name="strength">The greatest offset of each axis; 0 keeps that axis still.</param>
    /// <param name="vibrato">Jumps a second.</param>
    /// <param name="randomness">Degrees by which each jump may leave the line, 0 to 180.</param>
    public Tween Shake<TTarget>(TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 strength, float duration,
        int vibrato = 10, float randomness = 90, bool fadeOut = true) where TTarget : class =>
        new Swing<TTarget>(this, target, get, set, duration, Swings.Shake(strength, duration, vibrato, randomness, fadeOut, random));

    public TweenSequence Sequence() => new(this);

    /// <summary>Ends every tween whose target this is, on request after a jump to its end.</summary>
    public void KillAll(object target, bool complete = false)
    {
        for (var i = 0; i < tweens.Count; i++)
        {
            if (!ReferenceEquals(tweens[i].Target, target)) continue;
            if (complete) tweens[i].Complete();
            else tweens[i].Kill();
        }
    }

    /// <summary>Plays everything on by some seconds. What is made meanwhile shows its first state and moves from the next call on.</summary>
    public void Advance(float seconds)
    {
        var count = tweens.Count;
        for (var i = 0; i < count; i++) Run(tweens[i], seconds);
        ShowNew(count);
        RemoveEnded();
    }

    /// <summary>Shows the first state of what was made since the last advance, before it is drawn.</summary>
    public void ShowNew() => ShowNew(0);

    void ShowNew(int first)
    {
        for (var i = first; i < tweens.Count; i++) Run(tweens[i], null);
    }

    void Run(Tween tween, float? seconds)
    {
        if (IsGone(tween.Target)) tween.Kill();
        if (!tween.IsAlive || !tween.IsPlaying) return;
        try
        {
            if (seconds is { } passed) tween.Advance(passed);
            else tween.Play();
        }
        catch (Exception error)
        {
            tween.Kill();
            report(error);
        }
    }

    static bool IsGone(object? target) => target is EngineObject { IsDestroyed: true } or Transform { Object.IsDestroyed: true };

    internal void Add(Tween tween)
    {
        tween.HasEnded = false;
        if (tween.IsListed) return;
        tween.IsListed = true;
        tweens.Add(tween);
    }

    void RemoveEnded()
    {
        var kept = 0;
        for (var i = 0; i < tweens.Count; i++)
        {
            var tween = tweens[i];
            if (tween.IsAlive) tweens[kept++] = tween;
            else tween.IsListed = false;
        }
        tweens.RemoveRange(kept, tweens.Count - kept);
    }
}
