using SkiaSharp;

namespace Zentoria.Interface.ColourPicker;

/// <summary>A colour being chosen by hue, saturation and value, each from 0 to 1. Whatever stands below it shows it and changes it.</summary>
public sealed class HSVColorPickerDataContainer : Component
{
    readonly ObservableValue<float> h = new();
    readonly ObservableValue<float> s = new();
    readonly ObservableValue<float> v = new();
    readonly ObservableValue<SKColorF> currentColor = new();

    public ReadOnlyValue<float> H => h;
    public ReadOnlyValue<float> S => s;
    public ReadOnlyValue<float> V => v;

    /// <summary>The chosen colour, always opaque.</summary>
    public ReadOnlyValue<SKColorF> CurrentColor => currentColor;

    public void SetHue(float hue) => h.SetValue(hue);

    public void SetSaturation(float saturation) => s.SetValue(saturation);

    public void SetValue(float value) => v.SetValue(value);

    public void SetColor(SKColorF color)
    {
        color.ToHsv(out var hue, out var saturation, out var value);
        SetHue(hue / 360);
        SetSaturation(saturation / 100);
        SetValue(value / 100);
    }

    public static SKColorF ToColor(float h, float s, float v) => SKColorF.FromHsv(h * 360, s * 100, v * 100);

    protected override void OnCreated() => h.CombineLatest(s, v, ToColor).Subscribe(color => currentColor.SetValue(color)).AddTo(this);
}
