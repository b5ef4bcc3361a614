using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Scales a canvas with the screen. Without one, everything that fits 1920 × 1080 units is always visible.</summary>
public sealed class CanvasScaler : Component
{
    static readonly Vector2 standard = new(1920, 1080);

    [Authored] Vector2 _referenceResolution = standard;
    [Authored] float _match = -1;

    public Vector2 ReferenceResolution { get => _referenceResolution; set => Set(ref _referenceResolution, value); }

    /// <summary>0 scales by the screen's width, 1 by its height, between them by both; below 0 by whichever is shorter.</summary>
    public float Match { get => _match; set => Set(ref _match, value); }

    internal static float DefaultScaleFor(Vector2 screen) => Smaller(screen / standard);

    internal float ScaleFor(Vector2 screen)
    {
        var scale = screen / _referenceResolution;
        return _match < 0 ? Smaller(scale) : MathF.Pow(scale.X, 1 - _match) * MathF.Pow(scale.Y, _match);
    }

    static float Smaller(Vector2 scale) => Math.Min(scale.X, scale.Y);

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (Get<UICanvas>() is { IsActiveAndEnabled: true, IsRoot: true } canvas) canvas.Fit();
    }
}
