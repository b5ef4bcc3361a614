namespace Zentoria.Minigames;

public sealed class GameStateAutoSetter : Component
{
    [Authored] GameState _state = default;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.SetState(_state);
}
