/*
 * Two of these views subscribe to a container above and push each value into their image, as a
 * sprite or as a choice of material. The checkable element is instead told its state through Check
 * and shows it by switching an object.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Widgets;

/// <summary>Shows the picture of the container above, while there is one.</summary>
public sealed class ReactiveSpriteImageView : BasicImage
{
    protected override void OnStart() => GetInParents<ReactiveSpriteDataContainer>()!.Property.Subscribe(sprite =>
    {
        // Null switches the image off, and the next sprite switches it on again.
        SetEnable(sprite is not null);
        SetSprite(sprite);
    }).AddTo(this);
}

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

public sealed class CheckableElement : Component
{
    [Authored] SceneObject _check = null!;

    public bool IsChecked { get; private set; }

    public void Check(bool isChecked)
    {
        // Stored first, because UpdateView reads it.
        IsChecked = isChecked;
        UpdateView();
    }

    public void UpdateView() => _check.Active = IsChecked;
}
