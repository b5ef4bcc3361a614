using System.Globalization;
using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Charts;

public sealed record PieChartSerieModel(double Value, Material Material, int Index);

/// <summary>The slices that the views beneath it draw.</summary>
public sealed class PieChartDataContainer : Component
{
    readonly ObservableValue<PieChartSerieModel[]> data = new([]);

    [Authored] bool _labelsInPercent = true;

    /// <summary>Else the labels tell the values themselves.</summary>
    public bool IsLabelsInPercent => _labelsInPercent;

    public ReadOnlyValue<PieChartSerieModel[]> Data => data;

    public void SetData(double[] values, Material[] materials) => data.SetValue(GenerateModels(values, materials));

    public static PieChartSerieModel[] GenerateModels(double[] values, Material[] materials) =>
        [.. values.Select((x, i) => new PieChartSerieModel(x, materials[i], i))];
}

/// <summary>One slice: the first child draws the first one, and so on, clockwise from the top.</summary>
public sealed class PieChartElementView : Graphic, IIndex
{
    const float fullCircle = 360, top = 90;

    public int Index => Object.SiblingIndex;

    public float StartAngle { get; private set; }

    public float ArcAngle { get; private set; }

    protected override int Picture => HashCode.Combine(StartAngle, ArcAngle, Color);

    /// <summary>Slices share their rectangle; a press counts for the one it points at.</summary>
    public override bool IsHit(Vector2 localPoint) => base.IsHit(localPoint) && IsInsideArc(localPoint - Rect.Rect.Center);

    protected override void OnStart() => GetInParents<PieChartDataContainer>()!.Data.Subscribe(RefreshView).AddTo(this);

    protected override void Paint(Painter painter)
    {
        if (ArcAngle <= 0) return;
        var circle = SKRect.Create(painter.Width, painter.Height);
        using var path = new SKPath();
        if (ArcAngle >= fullCircle) path.AddOval(circle);
        else
        {
            path.MoveTo(circle.MidX, circle.MidY);
            path.ArcTo(circle, StartAngle - top, ArcAngle, forceMoveTo: false);
            path.Close();
        }
        painter.Canvas.DrawPath(path, painter.Paint(Color));
    }

    void RefreshView(PieChartSerieModel[] data)
    {
        if (Index >= data.Length) return;
        var total = data.Sum(static x => x.Value);
        StartAngle = ToAngle(data.Take(Index).Sum(static x => x.Value));
        ArcAngle = ToAngle(data[Index].Value);
        Color = data[Index].Material.Color;

        float ToAngle(double value) => total > 0 ? (float)(value / total * fullCircle) : 0;
    }

    bool IsInsideArc(Vector2 fromCenter)
    {
        var angle = (top - float.RadiansToDegrees(MathF.Atan2(fromCenter.Y, fromCenter.X)) + fullCircle) % fullCircle;
        return ArcAngle > 0 && angle >= StartAngle && angle <= StartAngle + ArcAngle;
    }
}

/// <summary>One entry of the legend, shown while its slice has a value.</summary>
public sealed class PieChartLegendView : Component, IIndex
{
    [Authored] Graphic _legendImage = null!;
    [Authored] int _index = 0;

    public int Index => _index;

    protected override void OnStart() => GetInParents<PieChartDataContainer>()!.Data.Subscribe(models =>
    {
        var model = models.ElementAtOrDefault(_index);
        Object.Active = model is { Value: > 0 };
        if (model is not null) _legendImage.Color = model.Material.Color;
    }).AddTo(this);
}

/// <summary>The value of the slice that the legend entry around it stands for.</summary>
public sealed class PieChartValueText : BasicText
{
    protected override void OnStart()
    {
        var index = GetInParents<IIndex>()!.Index;
        GetInParents<PieChartDataContainer>()!.Data.Subscribe(x => SetText($"{x.ElementAtOrDefault(index)?.Value:N0}")).AddTo(this);
    }
}

/// <summary>The share of a slice or its value, written on it unless the slice is too narrow.</summary>
public sealed class PieChartElementLabelView : BasicText
{
    const float small = .1f;

    [Authored] float _prcMinToDisplay = .02f;
    [Authored] int _index = 0;

    PieChartDataContainer pie = null!;

    protected override void OnStart()
    {
        pie = GetInParents<PieChartDataContainer>()!;
        pie.Data.Subscribe(OnDataChanged).AddTo(this);
    }

    void OnDataChanged(PieChartSerieModel[] data)
    {
        var total = data.Sum(static x => x.Value);
        var share = total > 0 && _index < data.Length ? (float)(data[_index].Value / total) : 0;
        var isSeen = share > 0 && share >= _prcMinToDisplay;
        SetText(!isSeen ? "" : pie.IsLabelsInPercent ? share.ToString("P1", CultureInfo.CurrentCulture) : $"{data[_index].Value:N0}");
        Object.Rect().AnchoredPosition = GetTextPosition(share, (float)(data.Take(_index).Sum(static x => x.Value) / total));
    }

    /// <summary>Puts the label in the middle of its slice, further out where the slice is narrow.</summary>
    Vector2 GetTextPosition(float share, float before)
    {
        if (share is 0 or 1) return Vector2.Zero;
        var (sin, cos) = MathF.SinCos((before + share / 2) * MathF.Tau);
        return new Vector2(sin, cos) * Object.Parent!.Rect().Width * (share < small ? .4f : .25f);
    }
}
