namespace Zentoria.Minigames.Views;

public sealed class GameOverTriggerButton : MinigameButton
{
    protected override void ClickAction() => _events.GameOver();
}
