using System.Collections;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Toasts;

/// <summary>Brings the toast in and, when it was there long enough, out again.</summary>
public sealed class MicroMessageDisplayView : WidgetWithContent
{
    [Authored] BasicReversedAnimator[] _animators = [];

    MicroMessageModelDataContainer data = null!;

    protected override void OnCreated()
    {
        data = GetInParents<MicroMessageModelDataContainer>()!;
        Hide();
    }

    protected override void OnEnabled() => data.Property.Quiet(1).Subscribe(Display).AddToEnabled(this);

    /// <summary>The next toast would be seen at once for a moment, and only then come in.</summary>
    protected override void OnDisabled() => Hide();

    void Display(MicroMessageModel? model)
    {
        StopRoutines();
        if (model is null) Hide();
        else StartRoutine(Play(model));
    }

    IEnumerator Play(MicroMessageModel model)
    {
        Show(true);
        foreach (var animator in _animators) animator.Animate();
        yield return Wait.Seconds(model.DurationSec + _animators.Select(static x => x.DefaultDuration).DefaultIfEmpty().Max());
        foreach (var animator in _animators) animator.ReverseAnimate();
        yield return Wait.Seconds(_animators.GetCloseDelay());
        Hide();
    }
}
