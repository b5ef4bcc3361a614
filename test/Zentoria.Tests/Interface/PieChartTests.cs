using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Charts;

namespace Zentoria.Tests.Interface;

public sealed class PieChartTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>In a pie 200 wide, clockwise from the top.</summary>
    [Theory]
    [InlineData(new double[] { 1, 1, 2 }, 2, "50.0%", -50, 0)]
    [InlineData(new double[] { 1, 1, 2 }, 0, "25.0%", 35, 35)]
    [InlineData(new double[] { 9, 91 }, 0, "9.0%", 22, 76)]
    [InlineData(new double[] { 1, 99 }, 0, "", null, null)]
    [InlineData(new double[] { 0, 7 }, 1, "100.0%", 0, 0)]
    [InlineData(new double[] { 0, 0 }, 1, "", 0, 0)]
    public void AShareStandsOnItsSlice(double[] values, int slice, string text, int? x, int? y)
    {
        var pie = stage.Add("Pie", "center 200 200", new PieChartDataContainer());
        var label = RectObjects.Create("Share", "center 90 32");
        label.AddComponent(new Text());
        label.AddComponent(new PieChartElementLabelView().With("index", slice));
        label.SetParent(pie);
        stage.Frames();
        pie.Get<PieChartDataContainer>()!.SetData(values, Array.ConvertAll(values, static _ => new Material()));
        Assert.Equal(text, label.Get<Text>()!.Value);
        var place = label.Rect().AnchoredPosition;
        if (x is not null) Assert.Equal(new Vector2(x.Value, y!.Value), new Vector2(MathF.Truncate(place.X), MathF.Truncate(place.Y)));
    }

    /// <summary>Hours on the face of a clock; slices stand one after the other from twelve.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(4, 1)]
    [InlineData(7, 2)]
    [InlineData(11, 2)]
    public void APressMeetsTheSliceItPointsAt(int hour, int expected)
    {
        var pie = stage.Add("Pie", "center 200 200", new PieChartDataContainer().With("labelsInPercent", false));
        for (var i = 0; i < 5; i++) pie.AddRect("Slice", "fill").AddComponent<PieChartElementView>();
        double[] values = [1, 1, 2, 0];
        stage.Frames();
        pie.Get<PieChartDataContainer>()!.SetData(values, Array.ConvertAll(values, static _ => new Material()));
        var (sin, cos) = MathF.SinCos(hour / 12f * MathF.Tau);
        Assert.Equal([expected], Enumerable.Range(0, 5).Where(x => pie.Children[x].Get<PieChartElementView>()!.IsHit(80 * new Vector2(sin, cos))));
    }

    [Fact]
    public void AFixedPieCanTellItsValues()
    {
        var pie = stage.Add("Pie", "center 200 200", new PieChartDataContainer().With("labelsInPercent", false),
            new PieChartDataSetter().With("data", new double[] { 1500, 500 }).With("materials", new[] { new Material(), new Material() }));
        var label = pie.AddRect("Value", "center 90 32");
        label.AddComponent(new Text());
        label.AddComponent(new PieChartElementLabelView());
        stage.Frames(2);
        Assert.Equal("1,500", label.Get<Text>()!.Value);
    }
}
