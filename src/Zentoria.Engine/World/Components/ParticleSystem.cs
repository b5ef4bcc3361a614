using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>Sends small shapes out from the place of its object, such as dust behind running feet.</summary>
public sealed class ParticleSystem : WorldRenderer
{
    const int most = 256;

    [Authored] ParticleShape _shape = ParticleShape.Dot;
    [Authored] SKColor _color = SKColors.White;
    [Authored] float _size = .1f;
    [Authored] float _perSecond = 10;
    [Authored] float _seconds = 1;
    [Authored] Vector2 _velocity = new(0, 1);
    [Authored] float _spread = .5f;
    [Authored] Vector2 _area;
    [Authored] Vector2 _pull;
    [Authored] bool _playAtOnce = true;

    readonly Particle[] particles = new Particle[most];
    readonly Random random = new(1);
    int count;
    float owed;

    struct Particle
    {
        public Vector2 At, Velocity;
        public float Age;
        public int Kind;
    }

    /// <summary>Whether new particles come; those on their way stay to their end.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Particles now on their way.</summary>
    public int Count => count;

    public void Play() => IsPlaying = true;

    public void Stop() => IsPlaying = false;

    /// <summary>Sends out so many at once.</summary>
    public void Emit(int number)
    {
        for (; number > 0 && count < most; number--)
            particles[count++] = new Particle
            {
                At = Place + _area * new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f),
                Velocity = _velocity + _spread * new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1),
                Kind = random.Next(8),
            };
    }

    internal override WorldItem CreateItem() => new ParticleItem(this);

    protected override void OnCreated() => IsPlaying = _playAtOnce;

    protected override void OnLateFrame()
    {
        var seconds = App.Current.Time.DeltaTime;
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            particle.Velocity += _pull * seconds;
            particle.At += particle.Velocity * seconds;
            if (particle.Age >= _seconds) particle = particles[--count];
        }
        owed = IsPlaying ? owed + _perSecond * seconds : 0;
        Emit((int)owed);
        owed -= (int)owed;
    }

    sealed class ParticleItem(ParticleSystem system) : WorldItem
    {
        readonly SKPaint paint = new();
        ParticleImages? images;
        int tile;

        public override void Move(double time) => Depth = system.Place.Y;

        public override void Draw(WorldCanvas canvas)
        {
            if (images is null || tile != canvas.View.Tile)
                (images, tile) = (new ParticleImages(system._shape, system._color, system._size * canvas.View.Tile), canvas.View.Tile);
            for (var i = 0; i < system.count; i++)
            {
                ref var particle = ref system.particles[i];
                // Fades during the last third of its time.
                var left = Math.Min(1, (1 - particle.Age / system._seconds) * 3);
                paint.Color = SKColors.White.WithAlpha((byte)(left * 255));
                canvas.Draw(images[particle.Kind], canvas.Pixel(particle.At), left < 1 ? paint : null);
            }
        }
    }
}
