using System.Numerics;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

public enum Axis { Horizontal, Vertical }

/// <summary>
/// The place of an interface object: a rectangle whose corners hang on two anchors of its parent's rectangle.
/// The local position is that of the pivot; y goes up.
/// </summary>
public sealed class RectTransform(SceneObject owner) : Transform(owner)
{
    Vector2 anchorMin = new(.5f);
    Vector2 anchorMax = new(.5f);
    Vector2 pivot = new(.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100);
    float depth;

    Vector2 size;
    Vector2 anchorPoint;
    bool isPlaced;

    /// <summary>The anchor of the lower left corner, as a share of the parent's size.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    /// <summary>The anchor of the upper right corner.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of the rectangle that positions, turns and sizes refer to, as a share of its size.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the distance of its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            Place();
            return size;
        }
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    internal float Length(Axis axis) => axis == Axis.Horizontal ? Size.X : Size.Y;

    /// <summary>The rectangle in its own space, seen from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var own = Size;
            return new Rect(-pivot.X * own.X, -pivot.Y * own.Y, own.X, own.Y);
        }
    }

    public new RectTransform? Parent => Object.Parent?.Transform as RectTransform;

    public override Vector3 LocalPosition
    {
        get
        {
            Place();
            return new Vector3(anchorPoint + anchoredPosition, depth);
        }
        set
        {
            Place();
            var position = new Vector2(value.X, value.Y) - anchorPoint;
            if (position == anchoredPosition && value.Z == depth) return;
            anchoredPosition = position;
            depth = value.Z;
            Changed();
        }
    }

    // Components register here, so that nothing searches for them in every frame.
    internal Graphic? Graphic { get; set; }
    internal CanvasGroup? CanvasGroup { get; set; }
    internal UICanvas? Canvas { get; set; }
    internal IMask? Mask { get; set; }
    internal LayoutGroup? Group { get; set; }
    internal LayoutElement? Element { get; set; }
    internal ContentSizeFitter? Fitter { get; set; }
    internal int LayoutVersion { get; set; }
    internal bool IsLaidOut => Group is not null || Fitter is not null;

    /// <summary>For objects that simply cover their parent.</summary>
    public static RectTransform Covering(SceneObject owner)
    {
        var made = new RectTransform(owner);
        made.Apply(RectSettings.Fill);
        return made;
    }

    public void Apply(in RectSettings settings)
    {
        (anchorMin, anchorMax, pivot) = (settings.AnchorMin, settings.AnchorMax, settings.Pivot);
        (anchoredPosition, sizeDelta) = (settings.Position, settings.SizeDelta);
        Changed();
    }

    /// <summary>Gives the rectangle that size and leaves its anchors where they are.</summary>
    public void SetSize(Axis axis, float length)
    {
        var parentSize = Parent?.Size ?? Vector2.Zero;
        var delta = sizeDelta;
        if (axis == Axis.Horizontal) delta.X = length - parentSize.X * (anchorMax.X - anchorMin.X);
        else delta.Y = length - parentSize.Y * (anchorMax.Y - anchorMin.Y);
        SizeDelta = delta;
    }

    /// <summary>In world space: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector2> corners)
    {
        var rect = Rect;
        corners[0] = ToWorld(rect.Min);
        corners[1] = ToWorld(new Vector2(rect.X, rect.Max.Y));
        corners[2] = ToWorld(rect.Max);
        corners[3] = ToWorld(new Vector2(rect.Max.X, rect.Y));
    }

    public Vector2 WorldCenter => ToWorld(Rect.Center);

    /// <summary>The nearest canvas of this object or above it.</summary>
    public UICanvas? FindCanvas()
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Canvas is { } canvas) return canvas;
        return null;
    }

    /// <summary>A point of the screen (pixels from the lower left corner) in this rectangle's own space.</summary>
    public Vector2 FromScreen(Vector2 screenPoint) =>
        Matrix3x2.Invert(ScreenMatrix, out var inverse) ? Vector2.Transform(screenPoint, inverse) : Vector2.Zero;

    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, ScreenMatrix);

    Matrix3x2 ScreenMatrix => FindCanvas() is { } canvas ? WorldMatrix * canvas.WorldToScreen : WorldMatrix;

    protected internal override void Changed()
    {
        isPlaced = false;
        base.Changed();
    }

    void Place()
    {
        if (isPlaced) return;
        isPlaced = true;
        if (Parent is { } parent)
        {
            var around = parent.Rect;
            size = (anchorMax - anchorMin) * around.Size + sizeDelta;
            anchorPoint = around.Min + (anchorMin + (anchorMax - anchorMin) * pivot) * around.Size;
            return;
        }
        size = sizeDelta;
        anchorPoint = Vector2.Zero;
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        if (min == OffsetMin && max == OffsetMax) return;
        sizeDelta = max - min;
        anchoredPosition = min + sizeDelta * pivot;
        Changed();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}
