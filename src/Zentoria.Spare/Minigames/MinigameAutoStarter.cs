namespace Zentoria.Minigames;

/// <summary>Begins the game with its scene, for minigames without a start screen.</summary>
public sealed class MinigameAutoStarter : Component
{
    [Authored] MinigameEvents _events = null!;

    /// <summary>By then everything in the scene follows the game.</summary>
    protected override void OnStart() => Later.Frames(1, _events.StartGame).AddTo(this);
}
