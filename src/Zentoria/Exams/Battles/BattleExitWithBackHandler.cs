using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles;

/// <summary>Back leaves a battle; in the middle of its test the player is asked first.</summary>
[Requires(typeof(BattleDataContainer))]
public sealed class BattleExitWithBackHandler : Component
{
    [Authored] PopupBlueprint _confirmationPopup = null!;
    [Authored] GameText _confirmationText = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();
    [Authored] InputActionReference _backAction = null!;
    [Authored] UIScreenStack _stack = null!;
    [Authored] UIScreen _battleScreen = null!;

    BattleDataContainer battleData = null!;
    bool wasOnTop;

    protected override void OnCreated() => battleData = Get<BattleDataContainer>()!;

    protected override void OnStart() => _backAction.Action?.Enable();

    protected override void OnFrame()
    {
        if (!battleData.IsRunning || !wasOnTop || _backAction.Action is not { } back || !InputUtils.IsBackActionPressed(back)) return;
        Later.Frames(1, LeaveBattle).AddTo(this);
    }

    /// <summary>The press that closes a popup over the battle, or takes back a letter, is not meant for the battle.</summary>
    protected override void OnLateFrame() => wasOnTop = _stack.GetLast() == _battleScreen && CancelableActionStack.Instance.IsEmpty;

    void LeaveBattle()
    {
        if (battleData.BattleStateProp.Value == BattleState.Test) AskToLoseBattle();
        else battleData.FinishBattle();
    }

    public void AskToLoseBattle()
    {
        if (battleData.CurrentTest!.IsDecided)
        {
            // Nothing is left to lose. The result comes by itself, unless the last mistake is still being read.
            if (Get<TestDataContainer>()!.LastAnswer.Value is { DisplayResult: true }) battleData.FleeBattle();
            return;
        }
        var question = PopupManager.Instance!.Create(_confirmationPopup)
            .SetDescription(_confirmationText)
            .SetCancelButtonText(_no)
            .SetConfirmationButtonText(_yes)
            .SetConfirmAction(battleData.FleeBattle)
            .Show().Get<UIScreenDisplayer>()!.Screen;
        Get<BattleTimer>()!.PauseWhile(question.IsInStack);
    }
}
