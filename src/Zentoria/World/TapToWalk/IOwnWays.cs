namespace Zentoria.World.TapToWalk;

/// <summary>Knows the ways of something that does not walk, such as a boat, for the <see cref="ClickToMoveController"/> beside it.</summary>
public interface IOwnWays
{
    /// <summary>To the place, or to where one gets nearest to it.</summary>
    Queue<Vector2> FindWay(Vector2 from, Vector2 to);
}
