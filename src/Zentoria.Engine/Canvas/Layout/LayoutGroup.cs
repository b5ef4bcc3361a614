using System.Numerics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Places its active children in their order. They keep their own sizes unless told otherwise.</summary>
public abstract class LayoutGroup : LayoutController
{
    readonly List<RectTransform> members = [];

    [Authored] Vector4 _padding;
    [Authored] Vector2 _spacing;
    [Authored] Anchor _align = Anchor.TopLeft;

    /// <summary>Free room inside: left, bottom, right, top.</summary>
    public Vector4 Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>Gaps between children, sideways and upright.</summary>
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>Where children stand when there is more room than they need.</summary>
    public Anchor Align { get => _align; set => Set(ref _align, value); }

    /// <summary>The children it places, as of the last layout.</summary>
    internal List<RectTransform> Members => members;

    /// <summary>What all children need, with padding.</summary>
    internal abstract float ContentSize(Axis axis);

    /// <summary>Sizes and places the children along one axis; sideways comes first.</summary>
    internal abstract void Arrange(Axis axis);

    protected override void OnEnabled()
    {
        Rect.Group = this;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        Rect.Group = null;
        base.OnDisabled();
    }

    private protected void CollectMembers()
    {
        members.Clear();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active && children[i].Transform is RectTransform { Element: not { IgnoreLayout: true } } child) members.Add(child);
    }

    private protected float Inner(Axis axis) => Rect.Length(axis) - PaddingOf(axis);

    private protected float PaddingOf(Axis axis) => axis == Axis.Horizontal ? _padding.X + _padding.Z : _padding.Y + _padding.W;

    private protected float Gap(Axis axis) => axis == Axis.Horizontal ? _spacing.X : _spacing.Y;

    /// <summary>Where content of that length begins, counted from the left or from the top.</summary>
    private protected float Start(Axis axis, float length)
    {
        var room = Inner(axis) - length;
        return axis == Axis.Horizontal ? _padding.X + room * _align.X : _padding.W + room * (1 - _align.Y);
    }

    private protected static void Put(RectTransform child, Axis axis, float start, float length)
    {
        var (min, max, position, size) = (child.AnchorMin, child.AnchorMax, child.AnchoredPosition, child.SizeDelta);
        if (axis == Axis.Horizontal)
        {
            min.X = max.X = 0;
            size.X = length;
            position.X = start + length * child.Pivot.X;
        }
        else
        {
            min.Y = max.Y = 1;
            size.Y = length;
            position.Y = -start - length * (1 - child.Pivot.Y);
        }
        child.AnchorMin = min;
        child.AnchorMax = max;
        child.AnchoredPosition = position;
        child.SizeDelta = size;
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object is not null) CanvasLayout.Mark(Rect);
    }
}
