/*
 * Hands the colour applier one of two colours each time the toggle above changes.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Colours;

namespace Zentoria.Interface.Toggles;

[Requires(typeof(GameColorApplier))]
public sealed class ToggleColorSwitcher : Component
{
    [Authored] GameColor _enableColor = null!;
    [Authored] GameColor _disableColor = null!;

    protected override void OnStart()
    {
        // Looked up once and captured, so that a change needs no new search.
        var colorApplier = Get<GameColorApplier>()!;
        GetInParents<Toggle>()!.Changed.Subscribe(isOn => colorApplier.OverrideColor(isOn ? _enableColor : _disableColor)).AddTo(this);
    }
}
