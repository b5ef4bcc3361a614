using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>
/// Sizes and places what rows, columns, grids and fitted contents hold. It looks once a frame, before drawing, and works
/// only where something changed.
/// </summary>
public sealed class CanvasLayout
{
    // Layouts apart from each other may still depend on one another through stretched rectangles.
    const int mostPasses = 8;

    static readonly AppLocal<CanvasLayout> instance = new(() => new CanvasLayout());

    readonly SafeList<LayoutController> controllers = new();
    bool foundStale;

    static CanvasLayout Instance => instance.Value;

    /// <summary>Brings all layouts up to date now instead of at the end of the frame.</summary>
    public static void UpdateNow() => Instance.Update();

    /// <summary>The rectangle's content would like another size than before.</summary>
    internal static void Mark(RectTransform rect) => rect.LayoutVersion++;

    /// <summary>Every content may want another size, as after a change of the text size.</summary>
    internal static void MarkAll() => Instance.controllers.ForEach(static x => x.Forget());

    internal static void Add(LayoutController controller) => Instance.controllers.Add(controller);

    internal static void Remove(LayoutController controller) => Instance.controllers.Remove(controller);

    void Update()
    {
        for (var pass = 0; pass < mostPasses; pass++)
        {
            foundStale = false;
            controllers.ForEach(static x => x.RefreshIfStale());
            if (!foundStale) return;
        }
    }

    /// <summary>From the outermost rectangle on whose size or place depends on this one.</summary>
    internal static void Resolve(RectTransform rect)
    {
        Instance.foundStale = true;
        while (rect.Parent is { IsLaidOut: true } parent) rect = parent;
        Resolve(rect, Axis.Horizontal);
        Resolve(rect, Axis.Vertical);
    }

    static void Resolve(RectTransform root, Axis axis)
    {
        if (root.Fitter?.Fits(axis) == true) root.SetSize(axis, Measure(root, axis));
        Arrange(root, axis);
    }

    /// <summary>The size a rectangle asks for: told by its layout element, by its content, or simply its own.</summary>
    internal static float Measure(RectTransform rect, Axis axis)
    {
        var told = rect.Element?.Preferred(axis) ?? -1;
        if (told < 0) told = rect.Fitter?.Fits(axis) == true ? ContentSize(rect, axis) : rect.Length(axis);
        return Math.Max(told, rect.Element?.Min(axis) ?? 0);
    }

    static float ContentSize(RectTransform rect, Axis axis)
    {
        var size = WholeContentSize(rect, axis);
        return axis == Axis.Horizontal && rect.Fitter is { MaxWidth: > 0 and var most } ? Math.Min(size, most) : size;
    }

    static float WholeContentSize(RectTransform rect, Axis axis)
    {
        if (rect.Group is { } group) return group.ContentSize(axis);
        if (rect.Graphic is not ILayoutSize content) return rect.Length(axis);
        return axis == Axis.Horizontal ? content.PreferredWidth : content.PreferredHeight;
    }

    static void Arrange(RectTransform rect, Axis axis)
    {
        if (rect.Group is { } group)
        {
            group.Arrange(axis);
            foreach (var child in group.Members)
                if (child.IsLaidOut) Arrange(child, axis);
        }
        if (axis == Axis.Horizontal) return;
        rect.Group?.MarkFresh();
        rect.Fitter?.MarkFresh();
    }
}
