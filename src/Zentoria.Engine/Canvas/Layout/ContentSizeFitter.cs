using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Makes a rectangle as large as its text, its picture or what its layout group holds.</summary>
public sealed class ContentSizeFitter : LayoutController
{
    [Authored] bool _width;
    [Authored] bool _height;
    [Authored] float _maxWidth;

    public bool FitsHeight { get => _height; set => Set(ref _height, value); }

    /// <summary>A text broader than this takes several lines; 0 sets no limit.</summary>
    public float MaxWidth { get => _maxWidth; set => Set(ref _maxWidth, value); }

    internal bool Fits(Axis axis) => axis == Axis.Horizontal ? _width : _height;

    protected override void OnEnabled()
    {
        Rect.Fitter = this;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        Rect.Fitter = null;
        base.OnDisabled();
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (Object is not null) CanvasLayout.Mark(Rect);
    }
}
