/*
 * Subscribes at creation to the flag above and sets the image's material for each value received.
 */
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Widgets;

/// <summary>One material while the container above holds a value, another one otherwise.</summary>
[Requires(typeof(Image))]
public sealed class MaterialSwitcherAccordingToBoolData : Component
{
    /// <summary>
    /// The value that picks _enableMaterial: left false, a false value shows it and a true one
    /// shows _disableMaterial.
    /// </summary>
    [Authored] bool _enableAtTrue = false;
    [Authored] Material? _enableMaterial = null;
    [Authored] Material? _disableMaterial = null;

    protected override void OnCreated()
    {
        var image = Get<Image>()!;
        GetInParents<ReactiveBoolDataContainer>()!.Property
            .Subscribe(x => image.Material = x == _enableAtTrue ? _enableMaterial : _disableMaterial).AddTo(this);
    }
}
