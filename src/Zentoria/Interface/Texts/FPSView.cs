using System.Globalization;

namespace Zentoria.Interface.Texts;

/// <summary>How many frames a second the game makes, measured four times a second.</summary>
public sealed class FPSView : BasicText
{
    const float updateRateSeconds = 4;

    int frameCount;
    float seconds;
    int shown = -1;

    protected override void OnFrame()
    {
        frameCount++;
        seconds += App.Current.Time.UnscaledDeltaTime;
        if (seconds > 1 / updateRateSeconds)
        {
            Show((int)MathF.Round(frameCount / seconds));
            (frameCount, seconds) = (0, 0);
        }
        else if (shown < 0) Show(0);
    }

    void Show(int fps)
    {
        if (fps == shown) return;
        shown = fps;
        SetText(fps.ToString(CultureInfo.CurrentCulture));
    }
}
