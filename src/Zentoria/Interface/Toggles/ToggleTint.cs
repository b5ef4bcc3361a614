using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Colours;

namespace Zentoria.Interface.Toggles;

/// <summary>Colours a label or icon by the state of the toggle above, from the start on.</summary>
[Requires(typeof(Graphic))]
public sealed class ToggleTint : Component
{
    [Authored] GameColor _on = null!;
    [Authored] GameColor _off = null!;

    protected override void OnEnabled()
    {
        var graphic = Get<Graphic>()!;
        var toggle = GetInParents<Toggle>()!;
        toggle.Changed.Prepend(toggle.IsOn).Subscribe(isOn => graphic.Color = (isOn ? _on : _off).Color).AddToEnabled(this);
    }
}
