namespace Zentoria.Engine.Canvas.Looks;

/// <summary>How a skin grows to the size of a control.</summary>
public enum SkinFit
{
    /// <summary>The drawing is scaled as a whole.</summary>
    Whole,
    /// <summary>Borders keep their size, the middle stretches.</summary>
    Both,
    /// <summary>Scaled to the height, then stretched sideways.</summary>
    Sideways,
    /// <summary>Scaled to the width, then stretched upwards.</summary>
    Upwards,
    /// <summary>Laid side by side like tiles.</summary>
    Repeat,
}

/// <param name="Slice">Width of the border that never stretches.</param>
/// <param name="Air">Room around the control's box for shadow and marks.</param>
readonly record struct SkinRule(float Slice, SkinFit Fit, float Air);
