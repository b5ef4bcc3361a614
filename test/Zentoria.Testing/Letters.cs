using System.Numerics;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;

namespace Zentoria.Testing;

/// <summary>Where a text is really written, in pixels of the screen, and what it is written on.</summary>
public static class Letters
{
    const float air = 8;

    public static (Vector2 Min, Vector2 Max) PlaceOf(Text text)
    {
        var own = text.Object.Rect().Rect;
        var size = text.Overflow == TextOverflow.Overflow ? text.Layout.Size : Vector2.Min(text.Layout.Size, own.Size);
        var low = own.Min + (own.Size - size) * new Vector2(
            text.Align switch { HorizontalAlignment.Left => 0, HorizontalAlignment.Right => 1, _ => .5f },
            text.VerticalAlign switch { VerticalAlignment.Top => 1, VerticalAlignment.Bottom => 0, _ => .5f });
        return OnScreen(text.Object.Rect(), low, low + size);
    }

    public static (Vector2 Min, Vector2 Max) PlaceOf(RectTransform rect) => OnScreen(rect, rect.Rect.Min, rect.Rect.Min + rect.Rect.Size);

    public static RectTransform? PaperOf(Text text)
    {
        for (var at = text.Object.Parent; at is not null; at = at.Parent)
            if (at.Get<Image>() is { IsActiveAndEnabled: true, Skin: not null }) return at.Transform as RectTransform;
        return null;
    }

    /// <summary>A few pixels beyond the edge are the air of the letters.</summary>
    public static bool IsOn((Vector2 Min, Vector2 Max) letters, (Vector2 Min, Vector2 Max) paper, float tolerance) =>
        letters.Min.X > paper.Min.X - tolerance && letters.Min.Y > paper.Min.Y - tolerance && letters.Max.X < paper.Max.X + tolerance
            && letters.Max.Y < paper.Max.Y + tolerance;

    /// <summary>Texts that are written over each other.</summary>
    public static IEnumerable<string> Overlaps(SceneObject page)
    {
        var texts = page.GetAllInChildren<Text>().Where(static x => x.IsActiveAndEnabled && x.Value.Length > 0)
            .Select(static x => (Text: x, Place: PlaceOf(x), Scrolls: x.Object.GetInParents<ScrollView>() is not null)).ToArray();
        for (var i = 0; i < texts.Length; i++)
        {
            var one = texts[i];
            foreach (var other in texts.Skip(i + 1).Where(x => x.Scrolls == one.Scrolls))
            {
                var common = Vector2.Min(one.Place.Max, other.Place.Max) - Vector2.Max(one.Place.Min, other.Place.Min);
                if (common.X > air && common.Y > air) yield return $"{one.Text.Value} lies over {other.Text.Value}";
            }
        }
    }

    static (Vector2, Vector2) OnScreen(RectTransform rect, Vector2 low, Vector2 high)
    {
        var (one, other) = (rect.ToScreen(low), rect.ToScreen(high));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
