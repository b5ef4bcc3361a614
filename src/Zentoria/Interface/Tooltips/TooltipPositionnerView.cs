using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Tooltips;

/// <summary>Where the bubble lies, seen from the pressed point.</summary>
public enum HorizontalPivot { Left, Middle, Right }

public enum VerticalPivot { Top, Middle, Bottom }

/// <summary>Puts the bubble beside the pressed point, on the side where the screen has room.</summary>
public sealed class TooltipPositionnerView : Component
{
    const float bigWeight = 7, charactersOfALine = 50;
    const float height = 120, besideKeys = 12, belowField = .4f;

    [Authored] RectTransform _tooltipTransform = null!;
    [Authored] RowLayout _horizontalLayout = null!;

    public void RefreshTooltipPosition(TooltipModel model)
    {
        var screen = CanvasSystem.Instance.ScreenSize;
        var horizontal = GetHorizontalPivot((int)screen.X, model.ClickPosition.X);
        var vertical = GetVerticalPivot((int)screen.Y, model.ClickPosition.Y, IsProbablyBigTooltip(model));
        var (x, align) = horizontal switch
        {
            HorizontalPivot.Left => (0f, new Anchor(0, 1)),
            HorizontalPivot.Right => (1f, new Anchor(1, 1)),
            _ => (.5f, new Anchor(.5f, 1)),
        };
        var (y, offset) = vertical switch
        {
            VerticalPivot.Top => (0f, model.VerticalOffset),
            VerticalPivot.Bottom => (1f, -model.VerticalOffset),
            _ => (.5f, 0f),
        };
        var place = model.ClickPosition + new Vector2(0, offset);
        if (FindKeysBehind(place, new Vector2(x, y)) is { } keys)
        {
            // Beside them, where it covers neither what is written nor the buttons below.
            (x, y) = (keys.Center.X > screen.X / 2 ? 1 : 0, .5f);
            (place, align) = (new Vector2(x == 1 ? keys.Min.X - besideKeys : keys.Max.X + besideKeys, keys.Y + keys.Height * belowField), new Anchor(x, 1));
        }
        _tooltipTransform.Pivot = new Vector2(x, y);
        _tooltipTransform.Position = new Vector3(place, 0);
        _horizontalLayout.Align = align;
    }

    /// <summary>What is explained may be one of them, and all are needed to write.</summary>
    Rect? FindKeysBehind(Vector2 place, Vector2 pivot)
    {
        var size = new Vector2(_tooltipTransform.Width, height) * _tooltipTransform.LossyScale.ToVector2();
        var corner = place - size * pivot;
        var bubble = new Rect(corner.X, corner.Y, size.X, size.Y);
        foreach (var keyboard in App.Current.Scenes.FindComponents<VirtualKeyboard>())
            if (BoundsOf(keyboard) is { } keys && keys.Overlaps(bubble)) return keys;
        return null;
    }

    /// <summary>Of the keys that are there. The keyboard itself may cover the whole screen while none is.</summary>
    static Rect? BoundsOf(VirtualKeyboard keyboard)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var key in keyboard.GetKeys())
        {
            if (!key.Object.ActiveInHierarchy) continue;
            var own = key.Object.Rect();
            low = Vector2.Min(low, own.ToWorld(own.Rect.Min));
            high = Vector2.Max(high, own.ToWorld(own.Rect.Max));
        }
        return low.X < high.X ? new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y) : null;
    }

    /// <summary>Guesses by the content whether the tooltip is big, since it is placed before it is laid out.</summary>
    public static bool IsProbablyBigTooltip(TooltipModel model)
    {
        var weight = (model.HasTitle ? 1 : 0) + (model.HasImage ? 2 : 0) + WeightOf(model.SubText) + WeightOf(model.Text);
        return weight >= bigWeight;
    }

    public static HorizontalPivot GetHorizontalPivot(int width, float x) =>
        x < width / 3 ? HorizontalPivot.Left : x > 2 * width / 3 ? HorizontalPivot.Right : HorizontalPivot.Middle;

    public static VerticalPivot GetVerticalPivot(int height, float y, bool isBig)
    {
        if (!isBig) return y < height / 2 ? VerticalPivot.Top : VerticalPivot.Bottom;
        return y < height / 3 ? VerticalPivot.Top : y >= 2 * height / 3 ? VerticalPivot.Bottom : VerticalPivot.Middle;
    }

    protected override void OnStart() =>
        GetInParents<TooltipModelContainer>()!.Property.Subscribe(model =>
        {
            if (model is not null) RefreshTooltipPosition(model);
        }).AddTo(this);

    static float WeightOf(string? text) => string.IsNullOrEmpty(text) ? 0 : text.GetNewLineNumber() + 1 + text.Length / charactersOfALine;
}
