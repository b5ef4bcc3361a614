/*
 * Shows one object until the skin element is unlocked and the other from then on.
 */
namespace Zentoria.World.Skins;

public sealed class ObjectSwitcherRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _beforeUnlock = null!;
    [Authored] SceneObject _afterUnlock = null!;

    protected override void Switch(bool isCompleted) => (_beforeUnlock.Active, _afterUnlock.Active) = (!isCompleted, isCompleted);
}
