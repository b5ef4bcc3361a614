using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Interface.TextAnimation;

/// <summary>Shows the text beside it without the markup of movements and pauses, and moves what it marked.</summary>
[Requires(typeof(Text))]
public sealed class TextAnimator : Component
{
    [Authored] TextAnimationLibrary _animationLibrary = null!;
    [Authored] bool _disableAnimation = false;

    readonly Dictionary<TextAnimationPositionInfo, double> startTimes = [];
    List<TextAnimationPositionInfo> currentAnimations = [];
    Text text = null!;
    ITextApplier? textApplier;
    TextTyper? textTyper;
    double endTypingTime;
    double setTextTime;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        text = Get<Text>()!;
        textApplier = Get<ITextApplier>();
        textTyper = textApplier as TextTyper;
    }

    protected override void OnStart()
    {
        textTyper?.OnPageTyped.Subscribe(_ => OnPageTyped()).AddTo(this);
        // What moved must not stay where it just was.
        TextAnimationOptions.Instance.TextAnimationDisabled.Property.Changes.Subscribe(_ => text.Layout.Rebuild()).AddTo(this);
    }

    protected override void OnEnabled()
    {
        if (textApplier is null) RefreshAnimations(text.Value);
        else textApplier.TextProperty.Subscribe(RefreshAnimations).AddToEnabled(this);
    }

    protected override void OnLateFrame()
    {
        if (_disableAnimation || currentAnimations.Count == 0 || TextAnimationOptions.Instance.TextAnimationDisabled.Property.Value) return;
        if (textTyper is not { IsMeshUpdated: true }) text.Layout.Rebuild();
        ForgetEndedAnimations();
        foreach (var range in currentAnimations)
        {
            if (!ShouldAnimationBePaused(range.Animation)) text.Animate(range.Animation, range.FirstCharIndex, range.LastCharIndex);
            if (range.Animation.DurationSec > 0 && !startTimes.ContainsKey(range) && IsShown(range)) startTimes[range] = Now;
        }
    }

    public void OnPageTyped() => endTypingTime = Now;

    public void RefreshAnimations(string? markedUp)
    {
        currentAnimations.Clear();
        startTimes.Clear();
        if (string.IsNullOrEmpty(markedUp)) return;
        var expanded = markedUp.ReplaceStyles(text.Layout.Style.Sheet);
        currentAnimations = TextAnimationUtils.GetAnimationInfo(expanded, _animationLibrary);
        text.Value = TextAnimationUtils.RemoveAnimationBalises(expanded);
        setTextTime = Now;
    }

    /// <summary>Whether a movement with an end is over: it lasts so long after its page was typed, or after its text was set.</summary>
    public bool ShouldAnimationBePaused(TextAnimationData animation)
    {
        if (animation.DurationSec <= 0) return false;
        if (textTyper is null) return Now - setTextTime > animation.DurationSec;
        return !textTyper.IsTyping && Now - endTypingTime > animation.DurationSec;
    }

    void ForgetEndedAnimations()
    {
        foreach (var (range, start) in startTimes)
            if (Now - start > range.Animation.DurationSec) currentAnimations.Remove(range);
    }

    bool IsShown(TextAnimationPositionInfo range) =>
        range.LastCharIndex > 0 && text.IsCharacterMeshVisible(range.LastCharIndex - 1) || text.IsCharacterMeshVisible(range.LastCharIndex);
}
