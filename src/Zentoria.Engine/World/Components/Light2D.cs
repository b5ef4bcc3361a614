using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>A lamp: seen where the world is dark.</summary>
public sealed class Light2D : Component
{
    [Authored] float _intensity = 1;
    [Authored] SKColor _color = SKColors.White;
    [Authored] float _outerRadius = 2;

    WorldLight? light;

    public float Intensity { get => _intensity; set => _intensity = value; }
    public SKColor Color { get => _color; set => _color = value; }

    /// <summary>Where it ends, in units of the world.</summary>
    public float OuterRadius { get => _outerRadius; set => _outerRadius = value; }

    protected override void OnEnabled()
    {
        light ??= new WorldLight(WorldSystem.Instance.Art);
        Update();
        WorldSystem.Instance.View.Lights.Add(light);
    }

    protected override void OnLateFrame() => Update();

    protected override void OnDisabled() => WorldSystem.Instance.View.Lights.Remove(light!);

    void Update()
    {
        light!.Center = new(Transform.Position.X, Transform.Position.Y);
        (light.Width, light.Colour, light.Intensity) = (_outerRadius * 2, _color, _intensity);
    }
}
