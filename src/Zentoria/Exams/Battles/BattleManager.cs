using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Battles;

/// <summary>Opens the battle screen over whatever is there.</summary>
[Requires(typeof(BattleDataContainer))]
public sealed class BattleManager : Singleton<BattleManager>
{
    [Authored] UIScreen _battleScreen = null!;

    readonly SerialDisposable screenStateDisposable = new();
    BattleDataContainer data = null!;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        data = Get<BattleDataContainer>()!;
        screenStateDisposable.AddTo(this);
        return true;
    }

    /// <summary>Not while another battle runs.</summary>
    public void StartBattle(BattleData battleData)
    {
        if (data.IsRunning) return;
        _battleScreen.Open();
        data.StartBattle(battleData, _battleScreen);
        screenStateDisposable.Disposable = _battleScreen.IsInStack.Where(static x => !x).Take(1).Subscribe(_ => data.FinishBattle());
    }
}
