using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Charts;

/// <summary>Draws the lines of the axis above it; their values fill its rectangle.</summary>
public sealed class LineChartDrawer : Graphic
{
    const float halfOfNothing = .5f;

    ObservableList<IDrawnSerie?>? series;
    (double Min, double Max) x, y;

    protected override void OnStart()
    {
        series = GetInParents<AxisDataContainer>()?.DrawSeries;
        series?.CountValue.AsUnitObservable().Merge(series.Replaced.AsUnitObservable()).EndOfFrame().Subscribe(_ => OnLookChanged()).AddTo(this);
    }

    protected override void Paint(Painter painter)
    {
        if (series is null) return;
        RefreshAxisLimits(series);
        foreach (var line in series.OfType<LineChartSerie>())
        {
            var points = PointsOf(line.Serie).OrderBy(static x => x.X).Select(x => ConvertPointToLocalSpace(x.X, x.Y, painter)).ToArray();
            if (points.Length < 2) continue;
            using var path = new SKPath();
            path.AddPoly(points, close: false);
            var paint = painter.Paint(line.Serie.Color);
            (paint.Style, paint.StrokeWidth, paint.StrokeJoin, paint.StrokeCap) = (SKPaintStyle.Stroke, line.Thickness * painter.Scale, SKStrokeJoin.Round,
                SKStrokeCap.Round);
            painter.Canvas.DrawPath(path, paint);
            paint.Style = SKPaintStyle.Fill;
        }
    }

    static (double, double) Limits(IEnumerable<double> values)
    {
        var (min, max) = (double.PositiveInfinity, double.NegativeInfinity);
        foreach (var value in values) (min, max) = (Math.Min(min, value), Math.Max(max, value));
        if (min > max) return (0, 1);
        return min == max ? (min - halfOfNothing, max + halfOfNothing) : (min, max);
    }

    void RefreshAxisLimits(IEnumerable<IDrawnSerie?> drawn)
    {
        x = Limits(drawn.SelectMany(static x => (x?.Serie as IXValues)?.XValues ?? []));
        y = Limits(drawn.SelectMany(static x => (x?.Serie as IYValues)?.YValues ?? []));
    }

    /// <summary>A single value is a line across the whole chart; values that don't match are left out.</summary>
    IEnumerable<(double X, double Y)> PointsOf(ISerie serie) => ((serie as IXValues)?.XValues ?? [], (serie as IYValues)?.YValues ?? []) switch
    {
        ([], [var y]) => [(x.Min, y), (x.Max, y)],
        ([var x], []) => [(x, y.Min), (x, y.Max)],
        var (x, y) when x.Length == y.Length => x.Zip(y),
        _ => [],
    };

    SKPoint ConvertPointToLocalSpace(double x, double y, Painter painter) => new(
        (float)((x - this.x.Min) / (this.x.Max - this.x.Min) * painter.Width),
        (float)((1 - (y - this.y.Min) / (this.y.Max - this.y.Min)) * painter.Height));
}
