using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Widgets;

/// <summary>Shows one of several pictures, another one each time.</summary>
public sealed class RandomImageSetterOnEnable : BasicImage
{
    [Authored] Sprite[] _sprites = [];

    protected override void OnEnabled() => SetSprite(_sprites.PickOneRandomElement());
}
