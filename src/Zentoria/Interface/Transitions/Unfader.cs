using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Transitions;

/// <summary>A cover that clears away whenever it is shown.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class Unfader : Component
{
    [Authored] float _duration = .35f;
    [Authored] float _delay = 0;

    CanvasGroup canvas = null!;

    public void Unfade()
    {
        canvas.Alpha = 1;
        TweenRunner.Current.To(canvas, static x => x.Alpha, static (x, a) => x.Alpha = a, 0, _duration).WithTarget(this).WithDelay(_delay);
    }

    protected override void OnCreated() => canvas = Get<CanvasGroup>()!;

    protected override void OnEnabled()
    {
        TweenRunner.Current.KillAll(this);
        Unfade();
    }

    protected override void OnDisabled()
    {
        TweenRunner.Current.KillAll(this);
        canvas.Alpha = 1;
    }
}
