namespace Zentoria.World.TapToWalk;

/// <summary>How well one sees somebody who stands at a place.</summary>
public enum Sight
{
    /// <summary>As from behind a board: whoever gets there is not there yet.</summary>
    None,
    Hidden,
    /// <summary>As from behind a counter, where no customer belongs.</summary>
    Fair,
    Good,
    Best,
}
