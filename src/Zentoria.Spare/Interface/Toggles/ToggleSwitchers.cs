/*
 * Three components let a look follow the toggle above: a colour, a sprite or a material. The first
 * two look up what they need at start and act on changes; the material one keeps image and toggle
 * in fields from creation on, so that it can also read the state on each enabling.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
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

[Requires(typeof(Image))]
public sealed class ToggleImageSwitcher : Component
{
    /// <summary>
    /// Either sprite may be left null; the null is then assigned to the image.
    /// </summary>
    [Authored] Sprite? _enableSprite = null;
    [Authored] Sprite? _disableSprite = null;

    protected override void OnStart()
    {
        var image = Get<Image>()!;
        GetInParents<Toggle>()!.Changed.Subscribe(isOn => image.Sprite = isOn ? _enableSprite : _disableSprite).AddTo(this);
    }
}

/// <summary>Also right from the start, and whenever it comes into sight again.</summary>
[Requires(typeof(Image))]
public sealed class ToggleMaterialSwitcher : Component
{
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

    /// <summary>
    /// Reads the state itself, so the material fits even if no change has been reported.
    /// </summary>
    protected override void OnEnabled() => Apply(toggle.IsOn);

    void Apply(bool isOn) => image.Material = isOn ? _enableMaterial : _disableMaterial;
}
