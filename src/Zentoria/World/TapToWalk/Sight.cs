namespace Zentoria.World.TapToWalk;

/// <summary>How well one sees somebody who stands at a place.</summary>
public enum Sight { Hidden, Good, Best }
