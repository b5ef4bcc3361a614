/*
 * Sets how full a bar is, by a tween or directly. SetValue chooses the way, and a subclass's
 * Filled says where the number is kept, here in an Image's FillAmount.
 */
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.Widgets;

/// <summary>A bar that glides to its new length, but empties at once.</summary>
public abstract class AnimatedProgressBar : Component, IProgressBar
{
    const float animationDurationSec = .4f;

    [Authored] bool _withAnimation = false;

    protected abstract float Filled { get; set; }

    public void SetValue(float prc)
    {
        // A tween left running would overwrite the value set below; the next one starts from
        // wherever Filled stands.
        TweenRunner.Current.KillAll(this);
        if (prc > 0 && _withAnimation)
            TweenRunner.Current.To(this, static x => x.Filled, static (x, v) => x.Filled = v, prc, animationDurationSec).WithEase(Ease.InOutCubic);
        else Filled = prc;
    }
}

[Requires(typeof(Image))]
public sealed class ProgressBarView : AnimatedProgressBar
{
    Image? image;

    protected override float Filled
    {
        get => Image.FillAmount;
        set => Image.FillAmount = value;
    }

    Image Image => image ??= Get<Image>()!;
}
