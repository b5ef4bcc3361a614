using SkiaSharp;
using Zentoria.Engine.Text;

namespace Zentoria.Japanese.Strokes;

/// <summary>Where each of a displayer's strokes begins, with its number.</summary>
public sealed class CharacterControlPointsView : Component
{
    const float labelSize = 48;

    [Authored] GraphicsCharacterParameters _parameters = null!;

    readonly List<(SKPointI Place, SKPoint Before, TextLayout? Label)> points = [];
    readonly SKPaint paint = new() { IsAntialias = true, Color = new SKColor(0xB3, 0x36, 0x23) };

    protected override void OnCreated()
    {
        var data = GetInParents<GraphicCharacterDataContainer>()!;
        data.ControlPointsEnabled.CombineLatest(data.CharacterStrokes, static (show, character) => (character, show))
            .Subscribe(x => OnDataChanged(x.character, x.show)).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        Clear();
        paint.Dispose();
    }

    public void OnDataChanged(CharacterStrokes? character, bool show)
    {
        Clear();
        if (character is null || !show) return;
        for (var stroke = 0; stroke < character.cp.Length; stroke++)
        {
            var line = character.cp[stroke].p;
            points.Add((line[0], SKPoint.Normalize(line[0] - (SKPoint)line[1]), _parameters.ShowControlPointText ? Label($"{stroke + 1}") : null));
        }
    }

    internal void Paint(SKCanvas canvas)
    {
        foreach (var (place, offset, label) in points)
        {
            canvas.DrawCircle(place, _parameters.ControlPointRadius, paint);
            label?.Draw(canvas, place.X + offset.X * 62 - 15, place.Y + offset.Y * 62 - 34);
        }
    }

    void Clear()
    {
        foreach (var (_, _, label) in points) label?.Dispose();
        points.Clear();
    }

    TextLayout Label(string text) => new(text, new TextStyle { Font = Fonts.Instance.Game, Size = labelSize, Weight = 700, Color = paint.Color, Wrap = false });
}
