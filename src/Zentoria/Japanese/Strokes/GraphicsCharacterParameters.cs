namespace Zentoria.Japanese.Strokes;

/// <summary>How strokes are drawn, in units of the square of a character.</summary>
public sealed class GraphicsCharacterParameters : DataAsset
{
    [Authored] int _controlPointRadius = 15;
    [Authored] bool _showControlPointText = true;
    [Authored] int _maskWidth = 170;
    [Authored] int _extremityPadding = 50;
    [Authored] float _strokeDrawDuration = .3f;

    public int ControlPointRadius => _controlPointRadius;
    public bool ShowControlPointText => _showControlPointText;

    /// <summary>Across a stroke.</summary>
    public int MaskWidth => _maskWidth;

    /// <summary>How far masks reach beyond the ends of a stroke.</summary>
    public int ExtremityPadding => _extremityPadding;

    /// <summary>Seconds a stroke at speed 1.</summary>
    public float StrokeDrawDuration => _strokeDrawDuration;
}
