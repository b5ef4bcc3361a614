namespace Zentoria.World.Interaction;

/// <summary>Marks a place to walk to. A tap on it means the ground, whatever stands behind.</summary>
public sealed class GroundMark : Component;
