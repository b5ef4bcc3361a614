using SkiaSharp;

namespace Zentoria.Interface.Charts;

/// <summary>Something that a chart draws.</summary>
public interface ISerie
{
    SKColor Color { get; }
}

public interface IXValues
{
    double[] XValues { get; }
}

public interface IYValues
{
    double[] YValues { get; }
}

public interface IDrawnSerie
{
    ISerie Serie { get; }
}

/// <summary>Values over time, drawn as a line.</summary>
public sealed record TimeSerie(DateTime[] Dates, double[] YValues, SKColor Color, string Label) : ISerie, IXValues, IYValues
{
    public double[] XValues => Array.ConvertAll(Dates, static x => x.ToOADate());
}

/// <summary>One value, drawn across the whole chart.</summary>
public sealed record UniqueYValueSerie(double Value, SKColor Color, string Label) : ISerie, IYValues
{
    public double[] YValues => [Value];
}

public sealed record LineChartSerie(ISerie Serie, float Thickness) : IDrawnSerie;

/// <summary>The lines of a chart.</summary>
public sealed class Axis
{
    public ObservableList<IDrawnSerie?> DrawnSeries { get; } = new();

    public void Clear() => DrawnSeries.Clear();

    public void LineChart(DateTime[] dates, double[] yValues, SKColor color, float thickness, int index, string label) =>
        AddSerie(new LineChartSerie(new TimeSerie(dates, yValues, color, label), thickness), index);

    public void HLine(double value, SKColor color, float thickness, int index, string label) =>
        AddSerie(new LineChartSerie(new UniqueYValueSerie(value, color, label), thickness), index);

    /// <param name="index">Where it goes, replacing what is there; -1 for the end.</param>
    public void AddSerie(IDrawnSerie serie, int index)
    {
        if (index < 0) index = DrawnSeries.Count;
        while (DrawnSeries.Count <= index) DrawnSeries.Add(null);
        DrawnSeries[index] = serie;
    }
}

public sealed class AxisDataContainer : Component
{
    public Axis Axis { get; } = new();
    public ObservableList<IDrawnSerie?> DrawSeries => Axis.DrawnSeries;
}
