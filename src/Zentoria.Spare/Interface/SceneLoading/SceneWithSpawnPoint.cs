namespace Zentoria.Interface.SceneLoading;

/// <summary>Marks a scene in which the player can arrive.</summary>
public sealed class SceneWithSpawnPoint : Component;
