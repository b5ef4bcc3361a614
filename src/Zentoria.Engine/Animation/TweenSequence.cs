namespace Zentoria.Engine.Animation;

/// <summary>
/// Steps one after the other or side by side. Loops, delay and ease apply to the whole; its ease also moves the moments of
/// callbacks and intervals. A callback runs once a loop, on the way forward. Its target is that of its first step, unless named.
/// </summary>
public sealed class TweenSequence : Tween
{
    readonly List<Step> steps = [];
    float lastStart;
    float position;

    internal TweenSequence(TweenRunner runner) : base(runner) { }

    /// <summary>Adds a step after everything before it.</summary>
    public TweenSequence Append(Tween step) => Insert(Duration, step);

    /// <summary>Adds a step that starts together with the one added last.</summary>
    public TweenSequence Join(Tween step) => Insert(lastStart, step);

    public TweenSequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += Math.Max(0, seconds);
        return this;
    }

    public TweenSequence AppendCallback(Action action)
    {
        lastStart = Duration;
        steps.Add(new Step(Duration, null, action));
        return this;
    }

    TweenSequence Insert(float start, Tween step)
    {
        if (step.Loops == Endless) throw new ArgumentException("An endless tween cannot be a step of a sequence. Loop the sequence instead.", nameof(step));
        step.IsStep = true;
        Target ??= step.Target;
        lastStart = start;
        steps.Add(new Step(start, step, null));
        Duration = Math.Max(Duration, start + (float)step.TotalDuration);
        return this;
    }

    private protected override void ShowStart()
    {
        position = 0;
        for (var i = steps.Count - 1; i >= 0; i--) steps[i].Rewind();
    }

    private protected override void Show(float share)
    {
        var eased = Ease == Ease.Unset ? share : Math.Clamp(Ease.At(share), 0, 1);
        var next = eased >= 1 ? Duration : eased * Duration;
        var isForward = next >= position;
        position = next;
        if (isForward) GoForward();
        else GoBack();
    }

    void GoForward()
    {
        for (var i = 0; i < steps.Count && !HasEnded; i++)
            if (steps[i].Start <= position) steps[i].GoForward(position);
    }

    void GoBack()
    {
        for (var i = steps.Count - 1; i >= 0; i--) steps[i].GoBack(position);
    }

    sealed class Step(float start, Tween? tween, Action? callback)
    {
        bool isDone;

        public float Start => start;

        /// <summary>Added up as the start of what follows, so that of two steps in a row the later one has the last word.</summary>
        float End => start + (float)tween!.TotalDuration;

        public void GoForward(float position)
        {
            if (isDone) return;
            if (tween == null)
            {
                isDone = true;
                callback!();
                return;
            }
            isDone = position >= End;
            tween.GoTo(isDone ? tween.TotalDuration : position - start);
            if (isDone) tween.Completed?.Invoke();
        }

        public void GoBack(float position)
        {
            if (tween == null || position >= End) return;
            isDone = false;
            if (position <= start) tween.Rewind();
            else tween.GoTo(position - start);
        }

        public void Rewind()
        {
            isDone = false;
            tween?.Rewind();
        }
    }
}
