using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;

namespace Zentoria.Interface.Tutorials;

/// <summary>Puts the panel at the top, the middle or the bottom, where it hides nothing that it speaks of.</summary>
public sealed class TutorialPanelPositioner : Component
{
    [Authored] float _padding = 0;
    [Authored] BasicReversedAnimator[] _animators = [];

    public void ChangePanelPosition(TutorialStep.Position position)
    {
        foreach (var animator in _animators) animator.Animate();
        Log.Info($"ChangePanelPosition: {position}");
        var (anchor, distance) = position switch
        {
            TutorialStep.Position.Top => (1f, -_padding),
            TutorialStep.Position.Middle => (.5f, 0f),
            TutorialStep.Position.Bottom => (0f, _padding),
            _ => (0f, 0f),
        };
        var rect = Object.Rect();
        rect.AnchorMin = rect.AnchorMin with { Y = anchor };
        rect.AnchorMax = rect.AnchorMax with { Y = anchor };
        rect.Pivot = rect.Pivot with { Y = anchor };
        rect.AnchoredPosition = new Vector2(0, distance);
    }

    protected override void OnStart() => TutorialManager.Instance?.CurrentTutorialStep.Where(static x => x is not null)
        .Select(static x => x!.BoxPosition).DistinctUntilChanged().Subscribe(ChangePanelPosition).AddTo(this);
}
