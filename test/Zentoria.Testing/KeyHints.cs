using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Buttons;

namespace Zentoria.Testing;

/// <summary>The strip that names the keys: it helps only where it covers nothing.</summary>
public static class KeyHints
{
    public static string[] FindCovered(TestGame game)
    {
        if (game.FindOrNone("Hints/Strip") is not { } strip) throw new InvalidOperationException("No hints are shown. Switch them on first.");
        var hints = Letters.PlaceOf(strip.Rect());
        return [.. game.Visible().Where(x => CanBePressed(x) && IsCovered(x.Rect())).Select(static x => x.HierarchyName)];

        static bool CanBePressed(SceneObject one) => one.Get<Button>() is { IsActiveAndEnabled: true } button && button.IsClickableAndInteractable();

        bool IsCovered(RectTransform rect)
        {
            var (min, max) = Letters.PlaceOf(rect);
            return min.X < hints.Max.X && max.X > hints.Min.X && min.Y < hints.Max.Y && max.Y > hints.Min.Y;
        }
    }
}
