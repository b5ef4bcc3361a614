using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.Canvas;

/// <summary>Throws a handful of small shapes out from the middle of its rectangle: a star won, a word mastered.</summary>
public sealed class ParticleBurst : Graphic
{
    [Authored] ParticleShape _shape = ParticleShape.Star;
    [Authored] int _count = 24;
    [Authored] float _size = 12;
    [Authored] float _seconds = .9f;
    [Authored] float _speed = 520;
    [Authored] float _pull = 900;

    readonly Random random = new(1);
    Particle[] particles = [];
    ParticleImages? images;
    (SKColor Color, float Scale) madeFor;
    float age = float.PositiveInfinity;

    record struct Particle(Vector2 Start, Vector2 Velocity);

    public ParticleBurst() => ReceivesPresses = false;

    public bool IsPlaying => age < _seconds;

    protected internal override float Margin => _speed * _seconds + _pull * _seconds * _seconds;

    protected internal override int Picture => IsPlaying ? base.Picture : 0;

    /// <summary>Throws anew, in the present colour.</summary>
    public void Play()
    {
        if (particles.Length != _count) particles = new Particle[_count];
        var half = Rect.Size / 2;
        for (var i = 0; i < particles.Length; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * (i + random.NextSingle()) / particles.Length);
            var direction = new Vector2(x, y);
            particles[i] = new Particle(direction * half * random.NextSingle(),
                direction * _speed * (.4f + .6f * random.NextSingle()) + new Vector2(0, _speed * .4f));
        }
        age = 0;
    }

    protected override void OnLateFrame()
    {
        if (IsPlaying) age += App.Current.Time.DeltaTime;
    }

    protected internal override void Paint(Painter painter)
    {
        if (!IsPlaying) return;
        if (images is null || madeFor != (Color, painter.Scale))
            (images, madeFor) = (new ParticleImages(_shape, Color.WithAlpha(255), _size * painter.Scale), (Color, painter.Scale));
        var paint = painter.Paint(SKColors.White.WithAlpha((byte)(Color.Alpha * Math.Min(1, 3 * (1 - age / _seconds)))));
        for (var i = 0; i < particles.Length; i++)
        {
            var place = particles[i].Start + particles[i].Velocity * age - new Vector2(0, _pull * age * age / 2);
            var x = Painter.Round(painter.Width / 2f + place.X * painter.Scale);
            var y = Painter.Round(painter.Height / 2f - place.Y * painter.Scale);
            images[i].Draw(painter.Canvas, x, y, paint);
        }
    }
}
