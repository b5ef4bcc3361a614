using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Something an interface object shows. An object has one graphic at most.</summary>
public abstract class Graphic : Component
{
    static readonly SKColor dimmed = new(0xFF5F5D60);

    [Authored] Optional<SKColor> _color;
    [Authored] Material? _material;
    [Authored] bool _receivesPresses = true;
    [Authored] Vector4 _pressPadding;

    public RectTransform Rect => (RectTransform)Transform;

    public SKColor Color
    {
        get => _color.Enabled ? _color.Value : DefaultColor;
        set
        {
            if (_color.Enabled && _color.Value == value) return;
            _color = new Optional<SKColor>(value);
            OnLookChanged();
        }
    }

    /// <summary>Lies on a control that cannot be used now: text and tinted icons are grey.</summary>
    internal bool IsDimmed
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnLookChanged();
        }
    }

    /// <summary>What it is painted with now.</summary>
    private protected SKColor ShownColor => IsDimmed && Color.WithAlpha(255) != SKColors.White ? dimmed.WithAlpha(Color.Alpha) : Color;

    public float Alpha
    {
        get => Color.Alpha / 255f;
        set => Color = Color.WithAlpha((byte)(Math.Clamp(value, 0, 1) * 255 + .5f));
    }

    public Material? Material
    {
        get => _material;
        set
        {
            if (_material == value) return;
            _material = value;
            OnLookChanged();
        }
    }

    /// <summary>Off, pointers go through it to what lies behind.</summary>
    public bool ReceivesPresses { get => _receivesPresses; set => _receivesPresses = value; }

    /// <summary>Left, bottom, right, top: negative numbers let presses beside the rectangle count.</summary>
    public Vector4 PressPadding { get => _pressPadding; set => _pressPadding = value; }

    /// <summary>How far it draws beyond its rectangle, in units.</summary>
    protected internal virtual float Margin => 0;

    /// <summary>Whether a press at this point of its own space meets it.</summary>
    public virtual bool IsHit(Vector2 localPoint) => Rect.Rect.Inset(_pressPadding).Contains(localPoint);

    protected internal abstract void Paint(Painter painter);

    /// <summary>A number that changes with what it would paint. Who cannot tell says so by another one in each frame.</summary>
    protected internal virtual int Picture => (int)App.Current.Time.FrameCount;

    /// <summary>Its colour until another one is set.</summary>
    protected virtual SKColor DefaultColor => SKColors.White;

    /// <summary>Colour or material changed; what was made for the old ones is stale.</summary>
    protected virtual void OnLookChanged() { }

    protected override void OnEnabled()
    {
        if (Transform is not RectTransform rect)
            throw new InvalidOperationException($"{GetType().Name} on {Object.HierarchyName} needs a rectangle. Give its object a rect.");
        if (rect.Graphic is { } other && other != this)
            throw new InvalidOperationException(
                $"{Object.HierarchyName} shows something already ({other.GetType().Name}); give the {GetType().Name} an object of its own.");
        rect.Graphic = this;
    }

    protected override void OnDisabled()
    {
        if (ReferenceEquals(Rect.Graphic, this)) Rect.Graphic = null;
    }
}
