using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Bubbles;

/// <summary>
/// Shows a bubble for a few seconds. A first tap holds it, a second one dismisses it. Nothing is said while a screen is open.
/// </summary>
[Requires(typeof(BubbleDialogueDataContainer))]
public sealed class SpeechBubbleDisplayer : Component
{
    const double closeTimeoutSec = 30;

    [Authored] BasicReversedAnimator[] _animations = [];
    [Authored] SceneObject _content = null!;
    [Authored] UIScreenStack _stack = null!;

    readonly ObservableValue<bool> isPaused = new();
    bool isHidden;
    float seconds;
    float secondsLeft;

    public bool IsOpen => _content.Active;
    public bool IsPaused => isPaused.Value;
    public ReadOnlyValue<bool> IsPausedProperty => isPaused;

    public Observable<Unit> Show(BubbleDialogue dialogue, float seconds)
    {
        if (!_stack.IsEmpty) return Observable.Return(Unit.Default);
        ShowContent();
        Resume();
        if (dialogue.Sound is { } audio) Get<AudioSource>()?.PlayGameSound(audio);
        Get<BubbleDialogueDataContainer>()!.SetValue(dialogue, forceNotify: true);
        this.seconds = secondsLeft = seconds;

        return Observable.Merge(
                // Tapped while it fades, it stays after all.
                WaitUntilRead().Then(_ => HideObservable()).Where(_ => !IsPaused),
                Observable.Timer(TimeSpan.FromSeconds(closeTimeoutSec)),
                isPaused.Changes.Where(static x => !x).AsUnitObservable())
            .Take(1).Do(onDispose: Close);
    }

    /// <summary>Aloud, and for as long as before.</summary>
    public void SayAgain()
    {
        secondsLeft = seconds;
        this.GetInChildren<AudioInTextPlayer>()?.PlayFirst();
    }

    public void Pause()
    {
        isPaused.SetValue(true);
        if (isHidden) ShowContent();
    }

    public void Resume() => isPaused.SetValue(false);

    public void TogglePause()
    {
        if (IsPaused) Resume();
        else Pause();
    }

    public void Close() => _content.Active = false;

    public Observable<Unit> HideObservable()
    {
        if (!_content.Active) return Observable.Return(Unit.Default);
        foreach (var animation in _animations) animation.ReverseAnimate();
        isHidden = true;
        return Observable.Timer(TimeSpan.FromSeconds(_animations.GetCloseDelay()));
    }

    void ShowContent()
    {
        _content.Active = true;
        foreach (var animation in _animations)
        {
            animation.Kill();
            animation.Animate();
        }
        isHidden = false;
    }

    /// <summary>Time stands still while somebody holds the bubble.</summary>
    Observable<Unit> WaitUntilRead() => Observable.EveryUpdate().Where(_ =>
    {
        if (!IsPaused) secondsLeft -= App.Current.Time.DeltaTime;
        return secondsLeft <= 0;
    }).Take(1);
}
