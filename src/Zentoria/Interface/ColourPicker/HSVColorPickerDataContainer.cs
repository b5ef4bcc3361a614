using SkiaSharp;

namespace Zentoria.Interface.ColourPicker;

/// <summary>A colour being chosen by hue, saturation and value, each from 0 to 1. Whatever stands below it shows it and changes it.</summary>
public sealed class HSVColorPickerDataContainer : Component
{
    readonly ObservableValue<float> _h = new();
    readonly ObservableValue<float> _s = new();
    readonly ObservableValue<float> _v = new();
    readonly ObservableValue<SKColorF> _currentColor = new();

    public ReadOnlyValue<float> H => _h;
    public ReadOnlyValue<float> S => _s;
    public ReadOnlyValue<float> V => _v;

    /// <summary>Never lets anything through.</summary>
    public ReadOnlyValue<SKColorF> CurrentColor => _currentColor;

    public void SetHue(float hue) => _h.SetValue(hue);

    public void SetSaturation(float saturation) => _s.SetValue(saturation);

    public void SetValue(float value) => _v.SetValue(value);

    public void SetColor(SKColorF color)
    {
        color.ToHsv(out var hue, out var saturation, out var value);
        SetHue(hue / 360);
        SetSaturation(saturation / 100);
        SetValue(value / 100);
    }

    public static SKColorF ToColor(float h, float s, float v) => SKColorF.FromHsv(h * 360, s * 100, v * 100);

    protected override void OnCreated() => _h.CombineLatest(_s, _v, ToColor).Subscribe(color => _currentColor.SetValue(color)).AddTo(this);
}
