using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>Looks at the world from the place of its object. Screen points are pixels from the lower left corner.</summary>
public sealed class WorldCamera : Component
{
    [Authored] float _size = CameraView.UsualSize;

    public static WorldCamera? Current => WorldSystem.Instance.Camera;

    /// <summary>Units of the world from the middle to the upper edge.</summary>
    public float Size
    {
        get => _size;
        set => _size = value;
    }

    /// <summary>Width by height.</summary>
    public float Aspect => (float)ScreenSize.Width / ScreenSize.Height;

    public SKSizeI ScreenSize => WorldSystem.Instance.ScreenSize;

    public CameraView View => CameraView.Of(new Vector2(Transform.Position.X, Transform.Position.Y), ScreenSize, _size);

    /// <summary>What is seen of the world.</summary>
    public Bounds Bounds => View.Bounds;

    public Vector2 WorldToScreen(Vector2 point)
    {
        var view = View;
        var screen = view.ToScreen(point);
        return new Vector2(screen.X, view.Screen.Height - screen.Y);
    }

    public Vector2 ScreenToWorld(Vector2 point)
    {
        var view = View;
        return view.ToWorld(new SKPoint(point.X, view.Screen.Height - point.Y));
    }

    /// <summary>From (0, 0) in the lower left to (1, 1) in the upper right corner of the picture.</summary>
    public Vector2 WorldToViewport(Vector2 point) => WorldToScreen(point) / new Vector2(ScreenSize.Width, ScreenSize.Height);

    public bool Sees(Vector2 point) => WorldToViewport(point) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };

    protected override void OnEnabled() => WorldSystem.Instance.Add(this);

    protected override void OnDisabled() => WorldSystem.Instance.Remove(this);
}
