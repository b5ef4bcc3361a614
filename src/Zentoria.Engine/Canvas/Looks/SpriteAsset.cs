using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>Drawings that texts show under names of their own, such as <c>&lt;sprite name=xbox_dpad_up&gt;</c>.</summary>
public sealed class SpriteAsset : DataAsset
{
    [Authored] NamedSprite[] _sprites = [];

    public bool Has(string name) => Array.Exists(_sprites, x => x.Name == name);

    protected override void OnLoaded()
    {
        foreach (var one in _sprites) IconSprites.Instance.Name(one.Name, one.Sprite);
    }
}

public sealed record NamedSprite(string Name, Sprite Sprite);
