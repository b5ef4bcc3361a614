using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Toggles;

/// <summary>Shows an observable number in the slider beside it, and writes the player's choice back.</summary>
[Requires(typeof(Slider))]
public abstract class ReactiveSlider : Component
{
    readonly SerialDisposable bound = new();

    Slider slider = null!;

    protected abstract ReadOnlyValue<float> ReactiveProperty { get; }

    protected abstract void SetValue(float value);

    protected override void OnCreated()
    {
        slider = Get<Slider>()!;
        slider.Value = ReactiveProperty.Value;
        slider.Changed.Subscribe(SetValue).AddTo(this);
        bound.AddTo(this);
        ReplaceToggleProperty();
    }

    /// <summary>Follows the property anew, after another one took its place.</summary>
    public void ReplaceToggleProperty() => bound.Disposable = ReactiveProperty.Subscribe(OnValueChanged);

    void OnValueChanged(float value) => slider.Value = value;
}
