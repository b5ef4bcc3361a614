using Zentoria.Interface.Navigation;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Tutorials;

/// <summary>
/// The panel's own button, for steps that wait for no other. Nothing beside the panel can be pressed until the text is typed;
/// then only a step that waits for a button elsewhere frees the screen.
/// </summary>
public sealed class TutorialDefaultNextStepButtonDisplayer : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;
    [Authored] StringDataHolder _defaultButtonKey = null!;
    [Authored] SceneObject _raycastBlocker = null!;

    /// <summary>What was chosen when the button took its place.</summary>
    IUINavigationTarget? left;

    public void ShowRaycastBlocker(bool show) => _raycastBlocker.Active = show;

    protected override void OnStart()
    {
        if (TutorialManager.Instance is not { } manager) return;
        manager.CurrentTutorialStep.Subscribe(step =>
        {
            ShowRaycastBlocker(step is { Deed: "" });
            Hide();
            // Whoever hurries the next text by Enter would press whatever stands first on the screen.
            if (step is { Deed: not "" } && left.Exists()) UINavigator.Instance?.Select(left, fromNavigation: false, force: false);
            left = null;
        }).AddTo(this);
        _typer.OnFullTextTyped.Subscribe(_ =>
        {
            var isMine = manager.CurrentTutorialStep.Value is { } step && step.ButtonKey == _defaultButtonKey.Value;
            left = UINavigator.Instance?.ElementInUse;
            ShowRaycastBlocker(isMine && manager.CurrentTutorialStep.Value is { Deed: "" });
            Show(isMine && !string.IsNullOrEmpty(_defaultButtonKey.Value));
        }).AddTo(this);
        manager.OnTutorialFinished.Subscribe(_ => ShowRaycastBlocker(false)).AddTo(this);
    }
}

/// <summary>A sign that there is more to read.</summary>
public sealed class TutorialNextStepIndicatorView : WidgetWithContent
{
    [Authored] StringDataHolder _defaultNextStepButtonKey = null!;

    protected override void OnCreated()
    {
        var typer = GetInChildren<TextTyper>(includeInactive: true)!;
        typer.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        typer.OnPageTyped.Subscribe(_ => Show(HasMore(typer))).AddTo(this);
    }

    bool HasMore(TextTyper typer)
    {
        if (TutorialManager.Instance?.CurrentTutorialStep.Value is not { } step) return false;
        return !typer.IsLastPage || string.IsNullOrEmpty(step.ButtonKey) || step.ButtonKey == _defaultNextStepButtonKey.Value;
    }
}
