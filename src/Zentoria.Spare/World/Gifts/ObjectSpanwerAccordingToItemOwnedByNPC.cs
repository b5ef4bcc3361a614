namespace Zentoria.World.Gifts;

/// <summary>An object that is there once somebody has been given something, or only until then.</summary>
public sealed class ObjectSpanwerAccordingToItemOwnedByNPC : GivenItemFollower
{
    [Authored] SceneObject _container = null!;
    [Authored] bool _showIfOwned = false;

    protected override void Switch(bool isCompleted) => _container.Active = isCompleted == _showIfOwned;
}
