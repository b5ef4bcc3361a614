using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Tutorials;

/// <summary>The panel in which a tutorial speaks: there from its start to its end, also between steps.</summary>
public sealed class TutorialPanelView : WidgetWithContent
{
    readonly SerialDisposable pendingHide = new();

    [Authored] BasicReversedAnimator[] _closeAnimators = [];

    public void Show()
    {
        pendingHide.Disposable = null;
        foreach (var animator in _closeAnimators) animator.Kill();
        foreach (var animator in _closeAnimators) animator.Animate();
        Show(true);
    }

    public void HideAfterTutorialFinished()
    {
        foreach (var animator in _closeAnimators) animator.ReverseAnimate();
        pendingHide.Disposable = Later.Seconds(_closeAnimators.GetCloseDelay(), Hide);
    }

    protected override void OnStart()
    {
        pendingHide.AddTo(this);
        Hide();
        if (TutorialManager.Instance is not { } manager) return;
        manager.CurrentTutorial.Where(static x => x is not null).Subscribe(_ => Show()).AddTo(this);
        manager.CurrentTutorial.Changes.Where(static x => x is null).Subscribe(_ => HideAfterTutorialFinished()).AddTo(this);
    }

    protected override void OnDisabled() => pendingHide.Disposable = null;
}
