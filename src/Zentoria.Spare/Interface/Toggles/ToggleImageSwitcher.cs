/*
 * Swaps the sprite of its image each time the toggle above changes.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Toggles;

[Requires(typeof(Image))]
public sealed class ToggleImageSwitcher : Component
{
    /// <summary>
    /// Either sprite may be left null; the null is then assigned to the image like any other.
    /// </summary>
    [Authored] Sprite? _enableSprite = null;
    [Authored] Sprite? _disableSprite = null;

    protected override void OnStart()
    {
        var image = Get<Image>()!;
        GetInParents<Toggle>()!.Changed.Subscribe(isOn => image.Sprite = isOn ? _enableSprite : _disableSprite).AddTo(this);
    }
}
