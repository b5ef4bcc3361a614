namespace Zentoria.Engine.Platform.Windowing;

/// <summary>A picture size a display offers. The refresh rate is a fraction, since many displays run at 60000/1001.</summary>
public readonly record struct ScreenMode(int Width, int Height, int RefreshNumerator, int RefreshDenominator)
{
    public double RefreshRate => RefreshDenominator == 0 ? 0 : (double)RefreshNumerator / RefreshDenominator;
}
