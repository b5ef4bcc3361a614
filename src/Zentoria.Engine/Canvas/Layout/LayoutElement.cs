using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>What a rectangle asks of the layout group around it. Numbers below 0 ask nothing.</summary>
public sealed class LayoutElement : Component
{
    [Authored] float _minWidth;
    [Authored] float _minHeight;
    [Authored] float _preferredWidth = -1;
    [Authored] float _preferredHeight = -1;
    [Authored] float _flexibleWidth;
    [Authored] float _flexibleHeight;
    [Authored] bool _ignoreLayout;

    bool clingsToPrevious;

    public float PreferredWidth { get => _preferredWidth; set => Set(ref _preferredWidth, value); }
    public float PreferredHeight { get => _preferredHeight; set => Set(ref _preferredHeight, value); }

    /// <summary>Its part of the room that is left over.</summary>
    public float FlexibleHeight { get => _flexibleHeight; set => Set(ref _flexibleHeight, value); }

    /// <summary>Stays where it is, as if it had no layout group around it.</summary>
    public bool IgnoreLayout { get => _ignoreLayout; set => Set(ref _ignoreLayout, value); }

    /// <summary>In a flow it never begins a line, like a full stop: what stands before it comes along.</summary>
    public bool ClingsToPrevious { get => clingsToPrevious; set => Set(ref clingsToPrevious, value); }

    RectTransform Rect => (RectTransform)Transform;

    internal float Min(Axis axis) => axis == Axis.Horizontal ? _minWidth : _minHeight;

    internal float Preferred(Axis axis) => axis == Axis.Horizontal ? _preferredWidth : _preferredHeight;

    internal float Flexible(Axis axis) => axis == Axis.Horizontal ? _flexibleWidth : _flexibleHeight;

    protected override void OnEnabled()
    {
        Rect.Element = this;
        CanvasLayout.Mark(Rect);
    }

    protected override void OnDisabled()
    {
        Rect.Element = null;
        CanvasLayout.Mark(Rect);
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        if (Object is not null) CanvasLayout.Mark(Rect);
    }
}
