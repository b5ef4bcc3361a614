using System.Numerics;
using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Core;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

public enum ScrollMovement
{
    /// <summary>Stops at the ends.</summary>
    Clamped,
    /// <summary>Gives way beyond the ends and swings back.</summary>
    Elastic,
}

/// <summary>A window onto content that is larger than it: moved by wheel, dragging, scroll bars or code.</summary>
public sealed class ScrollView : Component, IScrollHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerDownHandler
{
    const float slowDown = .135f, springSeconds = .1f, slowest = 5;

    readonly Subject<Vector2> changed = new();

    [Authored] RectTransform _content = null!;
    [Authored] RectTransform? _viewport;
    [Authored] ScrollBar? _horizontalBar;
    [Authored] ScrollBar? _verticalBar;
    [Authored] bool _horizontal;
    [Authored] bool _vertical = true;
    [Authored] ScrollMovement _movement;
    [Authored] float _sensitivity = 25;

    Vector2 barRoom;
    (Vector2 Position, Vector2 Part) seen = (new Vector2(float.NaN), default);
    Vector2 velocity;
    bool isDragged;

    /// <summary>The normalized position after every movement, and when more or less of the content fits.</summary>
    public Observable<Vector2> Changed => changed;

    public RectTransform Content { get => _content; set => _content = value; }
    public RectTransform Viewport => _viewport ?? (RectTransform)Transform;
    public ScrollBar? HorizontalBar => _horizontalBar;
    public ScrollBar? VerticalBar => _verticalBar;
    public ScrollMovement Movement { get => _movement; set => _movement = value; }

    /// <summary>Units a notch of the wheel.</summary>
    public float Sensitivity { get => _sensitivity; set => _sensitivity = value; }

    /// <summary>0 shows the left end, 1 the right one.</summary>
    public float HorizontalNormalizedPosition
    {
        get => NormalizedPosition.X;
        set => NormalizedPosition = new Vector2(value, float.NaN);
    }

    /// <summary>1 shows the top, 0 the bottom.</summary>
    public float VerticalNormalizedPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = new Vector2(float.NaN, value);
    }

    /// <summary>Setting a coordinate to NaN leaves it.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = Hidden;
            var offset = Offset;
            return new Vector2(hidden.X > 0 ? offset.X / hidden.X : 0, hidden.Y > 0 ? offset.Y / hidden.Y : 1);
        }
        set
        {
            CanvasLayout.UpdateNow();
            var hidden = Hidden;
            var move = Vector2.Zero;
            if (!float.IsNaN(value.X)) move.X = Offset.X - hidden.X * value.X;
            if (!float.IsNaN(value.Y)) move.Y = Offset.Y - hidden.Y * value.Y;
            _content.AnchoredPosition += move;
            Tell();
        }
    }

    /// <summary>How much of the content does not fit; never negative.</summary>
    Vector2 Hidden => Vector2.Max(Vector2.Zero, _content.Size - Viewport.Size);

    /// <summary>From the content's lower left corner to that of the viewport; content that fits hangs at the top left.</summary>
    Vector2 Offset
    {
        get
        {
            var place = _content.LocalPosition;
            var corner = new Vector2(place.X, place.Y) + _content.Rect.Min;
            var offset = Viewport.Rect.Min - corner;
            var missing = Vector2.Max(Vector2.Zero, Viewport.Size - _content.Size);
            return offset + new Vector2(0, missing.Y);
        }
    }

    public void StopMovement() => velocity = Vector2.Zero;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => StopMovement();

    void IScrollHandler.OnScroll(PointerEvent e)
    {
        StopMovement();
        var notches = e.Scroll;
        // The only direction there is takes either wheel.
        if (_horizontal && !_vertical && notches.X == 0) notches.X = -notches.Y;
        MoveWithin(new Vector2(-notches.X, -notches.Y) * _sensitivity);
    }

    void IBeginDragHandler.OnBeginDrag(PointerEvent e)
    {
        isDragged = true;
        StopMovement();
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        var delta = _content.FromScreen(e.Position) - _content.FromScreen(e.Position - e.Delta);
        var seconds = Math.Max(App.Current.Time.UnscaledDeltaTime, 1e-3f);
        velocity = Vector2.Lerp(velocity, delta / seconds, .5f);
        if (_movement == ScrollMovement.Clamped) MoveWithin(delta);
        else Move(delta * (Beyond == Vector2.Zero ? 1 : .4f));
    }

    void IEndDragHandler.OnEndDrag(PointerEvent e) => isDragged = false;

    protected override void OnCreated() => barRoom = new Vector2(Viewport.OffsetMax.X, Viewport.OffsetMin.Y);

    protected override void OnEnabled()
    {
        _horizontalBar?.Changed.Subscribe(this, static (x, view) => view.HorizontalNormalizedPosition = x).AddToEnabled(this);
        _verticalBar?.Changed.Subscribe(this, static (x, view) => view.VerticalNormalizedPosition = x).AddToEnabled(this);
    }

    protected override void OnLateFrame()
    {
        var seconds = App.Current.Time.UnscaledDeltaTime;
        if (!isDragged) Coast(seconds);
        Tell();
    }

    protected override void OnDisabled()
    {
        isDragged = false;
        StopMovement();
    }

    protected override void OnDestroyed() => changed.Dispose();

    /// <summary>Goes on after a push, and back from beyond the ends.</summary>
    void Coast(float seconds)
    {
        var beyond = Beyond;
        if (beyond != Vector2.Zero)
        {
            velocity = Vector2.Zero;
            Move(_movement == ScrollMovement.Clamped || beyond.Length() < .5f ? -beyond : -beyond * Math.Min(1, seconds / springSeconds));
            return;
        }
        if (velocity == Vector2.Zero) return;
        velocity *= MathF.Pow(slowDown, seconds);
        if (velocity.Length() < slowest) velocity = Vector2.Zero;
        else if (_movement == ScrollMovement.Clamped) MoveWithin(velocity * seconds);
        else Move(velocity * seconds);
    }

    /// <summary>How far the content was moved beyond its ends.</summary>
    Vector2 Beyond
    {
        get
        {
            var offset = Offset;
            return Vector2.Clamp(offset, Vector2.Zero, Hidden) - offset;
        }
    }

    void MoveWithin(Vector2 delta)
    {
        Move(delta);
        Move(-Beyond);
    }

    void Move(Vector2 delta)
    {
        if (!_horizontal) delta.X = 0;
        if (!_vertical) delta.Y = 0;
        if (delta != Vector2.Zero) _content.AnchoredPosition += delta;
    }

    void Tell()
    {
        var position = NormalizedPosition;
        var part = Viewport.Size / Vector2.Max(Vector2.One, _content.Size);
        Show(_horizontalBar, position.X, part.X);
        Show(_verticalBar, position.Y, part.Y);
        // What fits may use the room of the bar that is not needed.
        if (_verticalBar is not null) Viewport.OffsetMax = Viewport.OffsetMax with { X = part.Y < 1 ? barRoom.X : 0 };
        if (_horizontalBar is not null) Viewport.OffsetMin = Viewport.OffsetMin with { Y = part.X < 1 ? barRoom.Y : 0 };
        if (seen == (position, part)) return;
        seen = (position, part);
        changed.OnNext(position);
    }

    static void Show(ScrollBar? bar, float value, float size)
    {
        if (bar is null) return;
        bar.Object.Active = size < 1;
        bar.Show(value, size);
    }
}
