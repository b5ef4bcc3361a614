/*
 * Sets the image's material on two paths: on each change of the toggle, and on each enabling,
 * which reads the current state.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Toggles;

/// <summary>One material while the toggle is on, another one while it is off.</summary>
[Requires(typeof(Image))]
public sealed class ToggleMaterialSwitcher : Component
{
    /// <summary>
    /// Either material may be left null; the null is passed on to the image.
    /// </summary>
    [Authored] Material? _enableMaterial = null;
    [Authored] Material? _disableMaterial = null;

    Image image = null!;
    Toggle toggle = null!;

    protected override void OnCreated()
    {
        // Must be set before the subscription, since Apply writes to it.
        image = Get<Image>()!;
        toggle = GetInParents<Toggle>()!;
        toggle.Changed.Subscribe(Apply).AddTo(this);
    }

    protected override void OnEnabled() => Apply(toggle.IsOn);

    void Apply(bool isOn) => image.Material = isOn ? _enableMaterial : _disableMaterial;
}
