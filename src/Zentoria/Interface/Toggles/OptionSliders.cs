using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

public sealed class UIOptions : AppWide<UIOptions>
{
    public readonly FloatOption ScrollSensitivity = new("scrollSensitivity2", 3, onlyForThisDevice: true);
}

/// <summary>Sets a number among the player's options.</summary>
public abstract class OptionSlider : ReactiveSlider
{
    protected abstract FloatOption Option { get; }

    protected override ReadOnlyValue<float> ReactiveProperty => Option.Property;

    protected override void SetValue(float value) => Option.SetValue(value);
}

public sealed class BrightnessOptionSlider : OptionSlider
{
    protected override FloatOption Option => DisplayOptions.Instance.Brightness;
}

public sealed class ScrollSensitivityOptionSlider : OptionSlider
{
    protected override FloatOption Option => UIOptions.Instance.ScrollSensitivity;
}
