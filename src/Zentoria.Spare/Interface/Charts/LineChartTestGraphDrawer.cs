using SkiaSharp;
using Zentoria.Engine.Platform;

namespace Zentoria.Interface.Charts;

/// <summary>Random values of the coming days, for trying out how a chart looks.</summary>
[Requires(typeof(AxisDataContainer))]
public sealed class LineChartTestGraphDrawer : Component
{
    const int most = 100;
    const float thickness = 10, middleThickness = 5;

    [Authored] int _n = 10;
    [Authored] SKColor _color = default;
    [Authored] SKColor _hLineColor = default;

    protected override void OnStart()
    {
        var services = App.Current.Services;
        var (today, random) = (services.Get<TimeProvider>().GetLocalNow().Date, services.Get<RandomSources>().NewGenerator());
        var axis = Get<AxisDataContainer>()!.Axis;
        axis.Clear();
        axis.LineChart([.. Enumerable.Range(0, _n).Select(x => today.AddDays(x))], [.. Enumerable.Range(0, _n).Select(_ => (double)random.Next(most + 1))],
            _color, thickness, -1, "");
        axis.HLine(most / 2, _hLineColor, middleThickness, -1, "");
    }
}
