using Zentoria.Exams.Battles.Saves;

namespace Zentoria.Exams.Battles.World;

/// <summary>Shows an object only before, or only after a battle is won.</summary>
public sealed class ObjectSpawnerRelativeToBattleCompletion : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] bool _isActiveAfterCompletion = false;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] bool _dontListenToBattleEvents = false;

    protected override void OnCreated()
    {
        RefreshView();
        if (!_dontListenToBattleEvents && !_battleSavedData.HasWonBattle(_battle)) _battle.FirstVictory().Subscribe(_ => RefreshView()).AddTo(this);
    }

    public void RefreshView() => _content.Active = ShouldBeActive();

    public bool ShouldBeActive() => _battleSavedData.HasWonBattle(_battle) == _isActiveAfterCompletion;
}

/// <summary>Shows one object before a battle is won and another one afterwards.</summary>
public sealed class ObjectSwitcherAccordingToBattleCompletion : Component
{
    [Authored] SceneObject? _notCompletedObject = null;
    [Authored] SceneObject? _completedObject = null;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] bool _dontListenToBattleEvents = false;

    protected override void OnCreated()
    {
        var hasWon = _battleSavedData.HasWonBattle(_battle);
        Switch(hasWon);
        if (!hasWon && !_dontListenToBattleEvents) _battle.FirstVictory().Subscribe(_ => Switch(true)).AddTo(this);
    }

    public void Switch(bool hasWon)
    {
        if (_completedObject is not null) _completedObject.Active = hasWon;
        if (_notCompletedObject is not null) _notCompletedObject.Active = !hasWon;
    }
}

static class BattleEndings
{
    public static Observable<Unit> FirstVictory(this BattleData battle) => battle.FirstEnding(won: true);

    public static Observable<Unit> FirstEnding(this BattleData battle, bool won) =>
        BattleEvents.Instance.OnBattleFinished.Where(x => x.Won == won && x.Battle == battle).Take(1).Select(static _ => Unit.Default);
}
