using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.ColourPicker;

/// <summary>A slider for one part of the colour.</summary>
[Requires(typeof(Slider))]
public abstract class ColorPartSliderView : Component
{
    protected HSVColorPickerDataContainer _data = null!;

    protected abstract ReadOnlyValue<float> Part { get; }

    protected abstract void OnSliderValueChanged(float value);

    protected override void OnCreated()
    {
        _data = GetInParents<HSVColorPickerDataContainer>()!;
        var slider = Get<Slider>()!;
        slider.Changed.Subscribe(OnSliderValueChanged).AddTo(this);
        Part.Subscribe(slider.SetWithoutNotify).AddTo(this);
    }
}

public sealed class HueSliderView : ColorPartSliderView
{
    protected override ReadOnlyValue<float> Part => _data.H;

    protected override void OnSliderValueChanged(float value) => _data.SetHue(value);
}

public sealed class SaturationSliderView : ColorPartSliderView
{
    protected override ReadOnlyValue<float> Part => _data.S;

    protected override void OnSliderValueChanged(float value) => _data.SetSaturation(value);
}

public sealed class ValueSliderView : ColorPartSliderView
{
    protected override ReadOnlyValue<float> Part => _data.V;

    protected override void OnSliderValueChanged(float value) => _data.SetValue(value);
}

/// <summary>A square on which the player points at saturation, to the right, and value, upwards.</summary>
[Requires(typeof(GraphicCoordinateSelector))]
public sealed class SaturationAndValueSelectorView : Component
{
    protected override void OnCreated()
    {
        var data = GetInParents<HSVColorPickerDataContainer>()!;
        var selector = Get<GraphicCoordinateSelector>()!;
        data.S.CombineLatest(data.V, static (s, v) => new Vector2(s, v)).Subscribe(selector.SetRelativePosition).AddTo(this);
        selector.RelativePosition.Changes.Subscribe(place =>
        {
            data.SetSaturation(place.X);
            data.SetValue(place.Y);
        }).AddTo(this);
    }
}
