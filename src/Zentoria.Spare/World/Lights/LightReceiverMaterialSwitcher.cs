using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Lights;

/// <summary>Gives a drawing another material while lights are switched off, for what the light of the map does not reach.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class LightReceiverMaterialSwitcher : Component
{
    [Authored] Material _unlitMaterial = null!;
    [Authored] Material _litMaterial = null!;

    public void Toogle(bool on) => Get<SpriteRenderer>()!.Material = on ? _litMaterial : _unlitMaterial;

    protected override void OnStart() => LightOptions.Instance.LightsEnabled.Property.Subscribe(Toogle).AddTo(this);
}
