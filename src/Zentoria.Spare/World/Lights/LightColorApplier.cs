/*
 * Copies an authored colour to the light at creation; call RefreshColor to copy it again later.
 */
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Colours;

namespace Zentoria.World.Lights;

[Requires(typeof(Light2D))]
public sealed class LightColorApplier : Component
{
    [Authored] GameColor _color = null!;

    public void RefreshColor() => Get<Light2D>()!.Color = _color.Color;

    protected override void OnCreated() => RefreshColor();
}
