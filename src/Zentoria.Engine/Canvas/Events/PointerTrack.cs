using System.Numerics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Follows one button of the mouse, or one finger, and tells objects what it does to them.</summary>
sealed class PointerTrack(EventSystem events, PointerButton button, int pointerId)
{
    /// <summary>A thing around the pressed one, such as a list, is dragged only from this distance on, in units.</summary>
    const float dragDistance = 10;

    readonly PointerEvent data = new(button, pointerId);
    readonly List<SceneObject> hovered = [];
    readonly List<SceneObject> above = [];

    public PointerEvent Data => data;
    public bool IsDown { get; private set; }

    /// <summary>Looks at what lies under the pointer, and tells of entering, leaving and moving.</summary>
    public void Point(Vector2 position, bool hovers)
    {
        data.Delta = position - data.Position;
        data.Position = position;
        data.Hit = events.HitAt(position);
        if (hovers) Hover(data.Hit.Object);
        if (data.Delta == Vector2.Zero) return;
        if (hovers)
            EventSender.Send<IPointerMoveHandler, PointerEvent>(EventSender.FindHandler<IPointerMoveHandler>(data.Hit.Object), data,
                static (x, e) => x.OnPointerMove(e));
        if (IsDown) Drag();
    }

    public void Press()
    {
        IsDown = true;
        data.PressPosition = data.Position;
        data.IsDragging = false;
        var hit = data.Hit.Object;
        data.ClickTarget = EventSender.FindHandler<IPointerClickHandler>(hit);
        data.Pressed = EventSender.FindHandler<IPointerDownHandler>(hit) ?? data.ClickTarget;
        data.Dragged = EventSender.FindHandler<IDragHandler>(hit);
        if (button == PointerButton.Left)
        {
            if (events.DoubleClicks.Note(data.Position, data.Pressed, out var goesOn) && !TakeDoubled(goesOn)) return;
            events.Select(EventSender.FindHandler<ISelectHandler>(hit));
        }
        EventSender.Send<IPointerDownHandler, PointerEvent>(data.Pressed, data, static (x, e) => x.OnPointerDown(e));
    }

    /// <summary>
    /// What was pressed already hears of the second half of a double click, and may take many quick clicks. Anything else can only be
    /// dragged, such as a list that is pushed on and on.
    /// </summary>
    bool TakeDoubled(bool goesOn)
    {
        if (!goesOn) data.Pressed = null;
        if (!goesOn || !EventSystem.TakesQuickClicks(data.Pressed!)) data.ClickTarget = null;
        return goesOn;
    }

    /// <summary>The click belongs to what lay under the pointer before anybody heard of the release.</summary>
    public void Release()
    {
        if (!IsDown) return;
        IsDown = false;
        var hit = data.Hit.Object;
        var isClick = data.ClickTarget != null && ReferenceEquals(EventSender.FindHandler<IPointerClickHandler>(hit), data.ClickTarget);
        EventSender.Send<IPointerUpHandler, PointerEvent>(data.Pressed, data, static (x, e) => x.OnPointerUp(e));
        if (isClick) EventSender.Send<IPointerClickHandler, PointerEvent>(data.ClickTarget, data, static (x, e) => x.OnPointerClick(e));
        if (data.IsDragging)
        {
            EventSender.Send<IDropHandler, PointerEvent>(EventSender.FindHandler<IDropHandler>(hit), data, static (x, e) => x.OnDrop(e));
            EventSender.Send<IEndDragHandler, PointerEvent>(data.Dragged, data, static (x, e) => x.OnEndDrag(e));
        }
        data.IsDragging = false;
        data.Pressed = data.Dragged = data.ClickTarget = null;
    }

    public void Scroll(Vector2 notches)
    {
        data.Scroll = notches;
        EventSender.Send<IScrollHandler, PointerEvent>(EventSender.FindHandler<IScrollHandler>(data.Hit.Object), data, static (x, e) => x.OnScroll(e));
        data.Scroll = Vector2.Zero;
    }

    /// <summary>The finger left: nothing lies under it any more.</summary>
    public void Leave()
    {
        Hover(null);
        data.Hit = default;
    }

    void Drag()
    {
        if (data.Dragged == null) return;
        if (!data.IsDragging && !BeginsDrag()) return;
        EventSender.Send<IDragHandler, PointerEvent>(data.Dragged, data, static (x, e) => x.OnDrag(e));
    }

    bool BeginsDrag()
    {
        var isOther = !ReferenceEquals(data.Dragged, data.Pressed);
        if (isOther && (data.Position - data.PressPosition).Length() < dragDistance * (data.Hit.Canvas?.ScaleFactor ?? 1)) return false;
        data.IsDragging = true;
        events.DoubleClicks.Forget();
        if (isOther)
        {
            // The list moves, so the button in it was not meant.
            EventSender.Send<IPointerUpHandler, PointerEvent>(data.Pressed, data, static (x, e) => x.OnPointerUp(e));
            data.Pressed = data.ClickTarget = null;
        }
        EventSender.Send<IBeginDragHandler, PointerEvent>(data.Dragged, data, static (x, e) => x.OnBeginDrag(e));
        return true;
    }

    void Hover(SceneObject? hit)
    {
        above.Clear();
        for (var at = hit; at is not null; at = at.Parent) above.Add(at);
        for (var i = 0; i < hovered.Count; i++)
        {
            if (above.Contains(hovered[i])) continue;
            EventSender.Send<IPointerExitHandler, PointerEvent>(hovered[i], data, static (x, e) => x.OnPointerExit(e));
        }
        for (var i = above.Count - 1; i >= 0; i--)
            if (!hovered.Contains(above[i])) EventSender.Send<IPointerEnterHandler, PointerEvent>(above[i], data, static (x, e) => x.OnPointerEnter(e));
        hovered.Clear();
        hovered.AddRange(above);
    }
}
