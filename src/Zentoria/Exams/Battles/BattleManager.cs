using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Battles;

/// <summary>Opens the battle screen over whatever is there.</summary>
[Requires(typeof(BattleDataContainer))]
public sealed class BattleManager : Singleton<BattleManager>
{
    [Authored] UIScreen _battleScreen = null!;

    readonly SerialDisposable _screenStateDisposable = new();
    BattleDataContainer _data = null!;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        _data = Get<BattleDataContainer>()!;
        _screenStateDisposable.AddTo(this);
        return true;
    }

    /// <summary>Not while another battle runs.</summary>
    public void StartBattle(BattleData battleData)
    {
        if (_data.IsRunning) return;
        _battleScreen.Open();
        _data.StartBattle(battleData, _battleScreen);
        _screenStateDisposable.Disposable = _battleScreen.IsInStack.Where(static x => !x).Take(1).Subscribe(_ => _data.FinishBattle());
    }
}
