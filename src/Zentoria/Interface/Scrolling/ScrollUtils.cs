/*
 * Translates between places in a list and its normalized scroll position, which runs vertically
 * from 1 at the top to 0 at the bottom. That range spans the hidden part, content height minus
 * viewport height, so pixel distances are divided by it. Elements are compared with the list by
 * way of screen coordinates, since they may be nested at any depth.
 */
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Scrolling;

public static class ScrollUtils
{
    const float shareOfViewPerMove = .6f, end = .001f;

    /// <summary>Scrolls the element to the middle, as far as the ends of the list allow.</summary>
    public static void ScrollToElement(ScrollView scrollView, RectTransform element) =>
        scrollView.VerticalNormalizedPosition = GetElementScrollPosition(scrollView, element);

    public static float GetElementScrollPosition(ScrollView scrollView, RectTransform element)
    {
        // Pending layout changes must be applied first, or the sizes and places read below could
        // be outdated.
        CanvasLayout.UpdateNow();
        var content = scrollView.Content;
        var hidden = content.Height - scrollView.Viewport.Height;
        if (hidden <= 0) return 1;
        var middle = content.FromScreen(element.ToScreen(element.Rect.Center)).Y;
        // Y grows upwards, so this is the distance from the content's top to the view's top once
        // the element is centred. With content 1000 high, a view of 400 and an element 500 down,
        // it is 300 of 600 hidden, position 0.5. An element 100 down gives -100, clamped to 0,
        // position 1.
        var offset = Math.Clamp(content.Rect.Max.Y - middle - scrollView.Viewport.Height / 2, 0, hidden);
        return 1 - offset / hidden;
    }

    /// <summary>False for what is scrolled away.</summary>
    public static bool IsInView(RectTransform element) =>
        element.Object.GetInParents<ScrollView>()?.Viewport is not { } view || view.Rect.Contains(view.FromScreen(element.ToScreen(element.Rect.Center)));

    /// <summary>Whether there is more to read above or below.</summary>
    internal static bool GoesOn(this ScrollView text, Vector2 direction)
    {
        if (text.HiddenPart() <= 0) return false;
        direction = direction.ToUnit();
        // Within a thousandth of an end counts as having reached it. Sideways directions give
        // false.
        return direction.IsSame(Directions.Up)
            ? text.VerticalNormalizedPosition < 1 - end
            : direction.IsSame(Directions.Down) && text.VerticalNormalizedPosition > end;
    }

    /// <summary>Whether nothing is passed over when it is brought to the middle.</summary>
    internal static bool IsNear(this ScrollView text, RectTransform? element)
    {
        if (element is null || element.Object.GetInParents<ScrollView>() != text) return false;
        var view = text.Viewport;
        // A whole view height from the middle is allowed, so an element up to half a view beyond
        // the edge is still near.
        return Math.Abs(view.FromScreen(element.ToScreen(element.Rect.Center)).Y - view.Rect.Center.Y) <= view.Height;
    }

    internal static void TurnPage(this ScrollView text, Vector2 direction)
    {
        // With a view of 500 and 1000 hidden, a step is 0.3. Any direction but up moves down.
        var step = shareOfViewPerMove * text.Viewport.Height / text.HiddenPart();
        text.VerticalNormalizedPosition = Math.Clamp(text.VerticalNormalizedPosition + (direction.ToUnit().IsSame(Directions.Up) ? step : -step), 0, 1);
    }

    static float HiddenPart(this ScrollView text) => text.Content.Height - text.Viewport.Height;

    internal static float GetPosition(this ScrollView scroll, bool isVertical) =>
        isVertical ? scroll.VerticalNormalizedPosition : scroll.HorizontalNormalizedPosition;

    internal static void SetPosition(this ScrollView scroll, bool isVertical, float position)
    {
        if (isVertical) scroll.VerticalNormalizedPosition = position;
        else scroll.HorizontalNormalizedPosition = position;
    }

    internal static void ScrollTo(this ScrollView scroll, bool isVertical, float position, float seconds)
    {
        // Movement left over from a drag would otherwise work against the tween.
        scroll.StopMovement();
        TweenRunner.Current.To(scroll, x => x.GetPosition(isVertical), (x, p) => x.SetPosition(isVertical, p), position, seconds);
    }
}
