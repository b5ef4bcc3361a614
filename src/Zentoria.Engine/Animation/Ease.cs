namespace Zentoria.Engine.Animation;

/// <summary>The standard curves. <see cref="Unset"/> is out-quad for a tween and linear for a sequence.</summary>
public enum Ease
{
    Unset, Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce
}

public static class Eases
{
    /// <summary>The eased share of the way for the share <paramref name="t"/> of the time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Unset) ease = Ease.OutQuad;
        if (ease == Ease.Linear || t is <= 0 or >= 1) return Math.Clamp(t, 0, 1);

        // The curves stand in groups of three: in, out, in-out. All three come from the "in" form.
        var index = (int)ease - (int)Ease.InSine;
        var family = index / 3;
        return (index % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < .5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / .3f),
        9 => 1 - Bounce(1 - t),
        _ => throw new ArgumentOutOfRangeException(nameof(family))
    };

    static float Bounce(float t)
    {
        const float strength = 7.5625f, width = 2.75f;
        if (t < 1 / width) return strength * t * t;
        var (middle, floor) = t < 2 / width ? (1.5f, .75f) : t < 2.5f / width ? (2.25f, .9375f) : (2.625f, .984375f);
        t -= middle / width;
        return strength * t * t + floor;
    }
}
