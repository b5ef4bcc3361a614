using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Colours;

[Requires(typeof(Graphic))]
public sealed class ColorFromMaterialApplier : Component
{
    [Authored] Material _material = null!;

    protected override void OnCreated() => Get<Graphic>()!.Color = _material.Color;
}
