/*
 * Shows one object until the item has been given and the other from then on.
 */
namespace Zentoria.World.Gifts;

public sealed class ObjectSwitcherAccordingToItemOwnedByNPC : GivenItemFollower
{
    [Authored] SceneObject _notOwnedObject = null!;
    [Authored] SceneObject _ownedObject = null!;

    protected override void Switch(bool isCompleted) => (_notOwnedObject.Active, _ownedObject.Active) = (!isCompleted, isCompleted);
}
