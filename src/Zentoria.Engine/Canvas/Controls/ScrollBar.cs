using System.Numerics;
using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Shows which part of a long content is visible, and moves it.</summary>
public sealed class ScrollBar : Selectable, IDragHandler
{
    const float shortestThumb = 32;

    readonly Subject<float> changed = new();

    [Authored] RectTransform? _thumb;
    [Authored] bool _horizontal;

    float grip;

    /// <summary>Moved by the player: 0 to 1 as <see cref="Value"/>.</summary>
    public Observable<float> Changed => changed;

    /// <summary>0 is the left or lower end, 1 the right or upper one.</summary>
    public float Value { get; private set; } = 1;

    /// <summary>The visible part of the content.</summary>
    public float Size { get; private set; } = 1;

    public void Show(float value, float size)
    {
        if (value == Value && size == Size) return;
        (Value, Size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0, 1));
        Place();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (_thumb is null) return;
        var point = Along(_thumb.FromScreen(e.Position)) - Along(_thumb.Rect.Min);
        var thumb = Along(_thumb.Size);
        // Beside the thumb, it jumps to the pointer.
        grip = point >= 0 && point <= thumb ? point : thumb / 2;
        Follow(e);
    }

    void IDragHandler.OnDrag(PointerEvent e) => Follow(e);

    protected override void OnEnabled() => Place();

    protected override void OnDestroyed() => changed.Dispose();

    void Follow(PointerEvent e)
    {
        if (_thumb is null || !IsInteractable()) return;
        var room = Along(Rect.Size) - Along(_thumb.Size);
        if (room <= 0) return;
        Value = Math.Clamp((Along(Rect.FromScreen(e.Position)) - Along(Rect.Rect.Min) - grip) / room, 0, 1);
        Place();
        changed.OnNext(Value);
    }

    void Place()
    {
        if (_thumb is null) return;
        var length = Along(Rect.Size);
        var size = length > 0 ? Math.Min(1, Math.Max(Size, shortestThumb / length)) : Size;
        var from = Value * (1 - size);
        _thumb.AnchorMin = _horizontal ? new Vector2(from, 0) : new Vector2(0, from);
        _thumb.AnchorMax = _horizontal ? new Vector2(from + size, 1) : new Vector2(1, from + size);
        _thumb.SizeDelta = _thumb.AnchoredPosition = Vector2.Zero;
    }

    float Along(Vector2 vector) => _horizontal ? vector.X : vector.Y;
}
