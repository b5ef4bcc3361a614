using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Story.CutScenes;

/// <summary>A layer without a seam that passes by for ever, laid out as often as it takes.</summary>
public sealed class PassingLayer : Component
{
    /// <summary>By so much the copies lie over each other. Where they only touched, what is behind them would show as a fine line.</summary>
    const float overlap = 3;

    [Authored] Sprite _sprite = null!;
    /// <summary>Units a second, to the right and upwards.</summary>
    [Authored] Vector2 _speed = default;

    readonly List<(RectTransform Tile, Vector2 Place)> tiles = [];
    RectTransform rect = null!;
    Vector2 size;
    Vector2 step;

    protected override void OnStart()
    {
        rect = Object.Rect();
        for (var column = 0; column <= (_speed.X == 0 ? 0 : 1); column++)
            for (var row = 0; row <= (_speed.Y == 0 ? 0 : 1); row++)
            {
                var tile = Object.AddRect("Tile", "fill");
                tiles.Add((tile.Rect(), new Vector2(column, row)));
                var image = tile.AddComponent<Image>();
                (image.Sprite, image.ReceivesPresses) = (_sprite, false);
            }
    }

    protected override void OnFrame()
    {
        if (size != rect.Size) Spread();
        var way = _speed * (float)App.Current.Time.Time;
        rect.AnchoredPosition = new Vector2(Within(way.X, step.X), Within(way.Y, step.Y));
    }

    /// <summary>Puts the copies beside each other, again when the window has changed.</summary>
    void Spread()
    {
        size = rect.Size;
        step = size - new Vector2(overlap);
        foreach (var (tile, place) in tiles) tile.AnchoredPosition = step * place;
    }

    /// <summary>From one step before its place up to that place.</summary>
    static float Within(float way, float step) => way == 0 ? 0 : (way % step - step) % step;
}

/// <summary>Moves a layer once, and slower and slower.</summary>
public sealed class DriftingLayer : Component
{
    [Authored] Vector2 _by = default;
    [Authored] float _seconds = 12;

    protected override void OnStart()
    {
        var rect = Object.Rect();
        TweenRunner.Current.To(rect, static x => x.AnchoredPosition, static (x, p) => x.AnchoredPosition = p, rect.AnchoredPosition + _by, _seconds)
            .WithEase(Ease.OutSine);
    }
}
