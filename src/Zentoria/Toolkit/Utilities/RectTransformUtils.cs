using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

public static class RectTransformUtils
{
    /// <summary>Which of two elements a reader comes to first.</summary>
    public static bool IsMoreTopLeft(RectTransform a, RectTransform b)
    {
        var (first, second) = (a.Position, b.Position);
        var tolerance = Math.Max(1e-6f * Math.Max(MathF.Abs(first.Y), MathF.Abs(second.Y)), 8 * float.Epsilon);
        return MathF.Abs(second.Y - first.Y) < tolerance ? first.X < second.X : first.Y > second.Y;
    }

    /// <summary>Where a point of a picture lies in a rectangle that shows the whole picture, seen from the pivot.</summary>
    public static Vector2 GetLocalPositionInsideImage(Vector2 positionOnImage, Vector2 originalImageSize, RectTransform imageRectTransform)
    {
        var size = imageRectTransform.Size;
        var ratio = size.X / size.Y / (originalImageSize.X / originalImageSize.Y);
        if (ratio > 1) size.X /= ratio;
        else size.Y *= ratio;
        return positionOnImage / originalImageSize * size - size * imageRectTransform.Pivot;
    }

    public static Vector2 GetLocalSizeInsideImage(Vector2 originalSize, Vector2 originalImageSize, RectTransform imageRectTransform) =>
        originalSize / originalImageSize * imageRectTransform.Size;
}

public static class RectTransformExtensions
{
    public static void SetLeft(this RectTransform rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };

    /// <summary>Where the middle is seen, in pixels from the lower left corner.</summary>
    public static Vector2 GetScreenPosition(this RectTransform rt) => rt.ToScreen(rt.Rect.Center);

    public static bool IsScreenPointInside(this RectTransform rect, Vector2 screenPoint) => rect.Rect.Contains(rect.FromScreen(screenPoint));

    public static Vector2 GetRealCenterWorldPosition(this RectTransform rectTransform) => rectTransform.WorldCenter;

    public static Vector2 GetWidthAndHeightInWorldUnits(this RectTransform rectTransform) => rectTransform.Size * rectTransform.LossyScale.ToVector2();

    /// <summary>Somewhere in a rectangle of this size around the local position.</summary>
    public static Vector2 GetRandomLocalPositionInside(this RectTransform rectTransform)
    {
        var center = rectTransform.LocalPosition.ToVector2();
        return new Rect(center.X - rectTransform.Width / 2, center.Y - rectTransform.Height / 2, rectTransform.Width, rectTransform.Height).PickRandomPoint();
    }

    /// <summary>The pointer's place counted from the lower left corner, as a share of the size when asked.</summary>
    public static Vector2 GetLocalPosition(this RectTransform rectTransform, PointerEvent eventData, bool relative)
    {
        var place = rectTransform.FromScreen(eventData.Position) + rectTransform.Pivot * rectTransform.Size;
        return relative ? Vector2.Clamp(place / rectTransform.Size, Vector2.Zero, Vector2.One) : place;
    }
}

public static class RectExtensions
{
    public static Vector2 PickRandomPoint(this Rect rect)
    {
        var chance = App.Current.Services.Get<RandomSources>();
        return new Vector2(chance.Range(rect.X, rect.Max.X), chance.Range(rect.Y, rect.Max.Y));
    }
}
