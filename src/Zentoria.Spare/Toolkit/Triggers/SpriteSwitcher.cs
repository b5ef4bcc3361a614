using Zentoria.Engine.World.Components;

namespace Zentoria.Toolkit.Triggers;

[Requires(typeof(SpriteRenderer))]
public sealed class SpriteSwitcher : TriggerableAction
{
    [Authored] Sprite _newSprite = null!;

    public override void Trigger(SceneObject? source) => Get<SpriteRenderer>()!.Sprite = _newSprite;
}
