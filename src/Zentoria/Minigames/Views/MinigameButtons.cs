using Zentoria.Interface.Buttons;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Minigames.Saves;

namespace Zentoria.Minigames.Views;

public abstract class MinigameButton : BasicButton
{
    [Authored] protected MinigameEvents _events = null!;
}

public sealed class StartGameButton : MinigameButton
{
    protected override void ClickAction() => _events.StartGame();
}

public sealed class PauseButton : MinigameButton
{
    protected override void ClickAction() => _events.PauseGame();
}

public sealed class ResumeButton : MinigameButton
{
    protected override void ClickAction() => _events.ResumeGame();
}

public sealed class StopGameButton : MinigameButton
{
    protected override void ClickAction() => _events.StopGame();
}

public sealed class ExitGameButton : MinigameButton
{
    protected override void ClickAction() => _events.LeaveGame();
}

/// <summary>Opens the minigame of the panel it is on.</summary>
public sealed class StartMinigameButton : BasicButton
{
    [Authored] MinigameSavedDataHolder _saveData = null!;
    [Authored] UIScreenStack _stack = null!;

    protected override void OnStart()
    {
        base.OnStart();
        GetInParents<MinigameDataContainer>()!.Property.Subscribe(x => Enable(x is not null)).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (GetInParents<MinigameDataContainer>()!.Value is not { } minigame) return;
        _saveData.MarkGameAsPlayed(minigame.Key);
        _stack.CloseAll();
        AdditionalSceneLoader.Instance.LoadAdditionalScene(minigame.ScenePath, transitionIn: true, transitionOut: true);
    }
}
