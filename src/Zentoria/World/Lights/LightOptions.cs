using Zentoria.Engine.World.Components;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.World.Lights;

public sealed class LightOptions : AppWide<LightOptions>
{
    public readonly BoolOption LightsEnabled = new("lightEnabled", true);
}

/// <summary>Leaves the world in its plain colours for players who want no effects of light.</summary>
public sealed class LightsSwitcher : Component
{
    protected override void OnStart() => LightOptions.Instance.LightsEnabled.Property.Subscribe(ToggleLights).AddTo(this);

    static void ToggleLights(bool isOn)
    {
        var scenes = App.Current.Scenes;
        foreach (var light in scenes.FindComponents<Light2D>(includeInactive: true)) light.Enabled = isOn;
        foreach (var map in scenes.FindComponents<TileMap>()) map.IsLit = isOn;
    }
}

public sealed class ObjectRelativeToLightOption : Component
{
    protected override void OnStart() => LightOptions.Instance.LightsEnabled.Property.Subscribe(isOn => Object.Active = isOn).AddTo(this);
}

public sealed class LightEffectEnableToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => LightOptions.Instance.LightsEnabled.Property;

    protected override void SetEnabled(bool isEnabled) => LightOptions.Instance.LightsEnabled.Value = isEnabled;
}
