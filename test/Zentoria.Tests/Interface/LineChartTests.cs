using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Charts;

namespace Zentoria.Tests.Interface;

public sealed class LineChartTests : IDisposable
{
    static readonly DateTime firstDay = new(2026, 4, 1);

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// How high a line of days and values runs at the first tenth, the middle and the last tenth of a chart 200 high, beside one for a single value.
    /// </summary>
    [Theory]
    [InlineData("0:3 1:3 2:3", null, 100, 100, 100)]
    [InlineData("2:20 0:0 1:10", null, 20, 100, 180)]
    [InlineData("0:0 2:20", 40, 10, 50, 90)]
    [InlineData("1:5", 40, null, null, null)]
    public void LinesFillTheirChart(string points, int? other, int? left, int? middle, int? right)
    {
        var chart = stage.Add("Chart", "center 400 200", new AxisDataContainer());
        chart.AddRect("Lines", "fill").AddComponent(new LineChartDrawer());
        var line = points.Split(' ').Select(static x => x.Split(':')).ToArray();
        var axis = chart.Get<AxisDataContainer>()!.Axis;
        axis.LineChart(Array.ConvertAll(line, static x => firstDay.AddDays(int.Parse(x[0]))), Array.ConvertAll(line, static x => double.Parse(x[1])),
            SKColors.Red, 6, 2, "");
        if (other is { } value) axis.HLine(value, SKColors.Blue, 6, 0, "");
        stage.Frames(2);
        using var picture = SKBitmap.FromImage(stage.Look());
        Assert.Equal([left, middle, right], new[] { 800, 960, 1120 }.Select(x => HeightAt(picture, x)));
    }

    static int? HeightAt(SKBitmap picture, int x)
    {
        var red = Enumerable.Range(430, 220).Where(y => picture.GetPixel(x, y) is { Red: > 200, Blue: < 60 }).ToArray();
        return red.Length == 0 ? null : (int)Math.Round(639.5 - red.Average());
    }
}
