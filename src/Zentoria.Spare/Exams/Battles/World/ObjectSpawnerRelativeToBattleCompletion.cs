using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

/// <summary>Shows an object only before, or only after a battle is won.</summary>
public sealed class ObjectSpawnerRelativeToBattleCompletion : CompletionFollower
{
    [Authored] SceneObject _content = null!;
    [Authored] bool _isActiveAfterCompletion = false;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] bool _dontListenToBattleEvents = false;

    protected override bool IsCompleted => _battleSavedData.HasWonBattle(_battle);

    protected override Observable<Unit> Completion => _dontListenToBattleEvents ? Observable.Empty<Unit>() : _battle.FirstVictory();

    protected override void Switch(bool isCompleted) => _content.Active = isCompleted == _isActiveAfterCompletion;
}
