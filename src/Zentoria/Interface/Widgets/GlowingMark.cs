using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;

namespace Zentoria.Interface.Widgets;

/// <summary>A mark that is seen for a moment when something happens.</summary>
public abstract class GlowingMark : WidgetWithContent
{
    [Authored] Image _image = null!;

    /// <summary>How many seconds each fade takes, and the pause after it.</summary>
    protected abstract float FadeSeconds { get; }

    protected override void OnStart()
    {
        _image.Color = ColorUtils.Invisible;
        Hide();
    }

    protected void Glow()
    {
        Show(true);
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);
        tweens.Sequence().WithTarget(this)
            .Append(FadeTo(1)).AppendInterval(FadeSeconds)
            .Append(FadeTo(0)).AppendInterval(FadeSeconds)
            .AppendCallback(Hide);
    }

    Tween FadeTo(float alpha) =>
        TweenRunner.Current.To(_image, static x => x.Color, static (x, color) => x.Color = color, ColorUtils.Transparent(alpha), FadeSeconds);
}
