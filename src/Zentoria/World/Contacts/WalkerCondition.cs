using Zentoria.World.Directions;

namespace Zentoria.World.Contacts;

/// <summary>How somebody must come in to be noticed.</summary>
readonly record struct WalkerCondition(Optional<Direction2D> Direction, bool OnlyIfMoving, bool AllButOpposite = false)
{
    public bool Holds(Direction2D facing, bool isMoving)
    {
        if (OnlyIfMoving && !isMoving) return false;
        if (!Direction.TryGet(out var wanted)) return true;
        return AllButOpposite ? facing != wanted.GetOpposite() : facing == wanted;
    }

    public bool Holds(DirectionDataContainer walker) => Holds(walker.CurrentDirection, walker.IsMoving.Value);

    /// <summary>Calls back once, when the walker turns or starts so that the condition holds.</summary>
    public IDisposable Await(DirectionDataContainer walker, Action action)
    {
        var condition = this;
        return walker.DirectionProperty.CombineLatest(walker.IsMoving, static (facing, isMoving) => (facing, isMoving))
            .Where(x => condition.Holds(x.facing, x.isMoving)).Take(1).Subscribe(action, static (_, act) => act());
    }
}
