using System.Numerics;

namespace Zentoria.Engine.Animation;

/// <summary>Moves a value about the place where it stands and brings it back there: punches and shakes.</summary>
sealed class Swing<TTarget> : Tween where TTarget : class
{
    readonly TTarget target;
    readonly Func<TTarget, Vector2> get;
    readonly Action<TTarget, Vector2> set;
    readonly Func<float, Vector2> offset;
    Vector2 rest;

    internal Swing(TweenRunner runner, TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, float duration, Func<float, Vector2> offset)
        : base(runner)
    {
        (this.target, this.get, this.set, this.offset) = (target, get, set, offset);
        Target = target;
        Duration = Math.Max(0, duration);
        Ease = Ease.Linear;
    }

    private protected override void Begin() => rest = get(target);
    private protected override void ShowStart() => set(target, rest);
    private protected override void Show(float share) => set(target, share is <= 0 or >= 1 ? rest : rest + offset(Ease.At(share)));
}

static class Swings
{
    /// <summary>Out by the full amount, back past the rest by <paramref name="elasticity"/> of it, ever weaker.</summary>
    public static Func<float, Vector2> Punch(Vector2 amount, float duration, int vibrato, float elasticity)
    {
        var halves = Math.Max(2, (int)(vibrato * duration));
        var back = Math.Clamp(elasticity, 0, 1);
        return share =>
        {
            var swing = MathF.Sin(share * halves * MathF.PI) * (1 - share);
            return amount * (swing < 0 ? swing * back : swing);
        };
    }

    /// <summary>Jumps from side to side, each time turned by up to <paramref name="randomness"/> degrees.</summary>
    public static Func<float, Vector2> Shake(Vector2 strength, float duration, int vibrato, float randomness, bool fadeOut, Random random)
    {
        var points = new Vector2[Math.Max(2, (int)(vibrato * duration)) + 1];
        var angle = strength.Y == 0 ? 0 : strength.X == 0 ? MathF.PI / 2 : random.NextSingle() * MathF.Tau;
        for (var i = 1; i < points.Length - 1; i++)
        {
            var turned = angle + i * MathF.PI + (2 * random.NextSingle() - 1) * randomness * MathF.PI / 180;
            points[i] = strength * new Vector2(MathF.Cos(turned), MathF.Sin(turned));
        }
        return share =>
        {
            var place = share * (points.Length - 1);
            var index = Math.Min((int)place, points.Length - 2);
            var point = Vector2.Lerp(points[index], points[index + 1], place - index);
            return fadeOut ? point * (1 - share) : point;
        };
    }
}
