using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

public sealed class ObjectSwitcherAccordingToBattleCompletion : CompletionSwitcher
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] bool _dontListenToBattleEvents = false;

    protected override bool IsCompleted => _battleSavedData.HasWonBattle(_battle);

    protected override Observable<Unit> Completion => _dontListenToBattleEvents ? Observable.Empty<Unit>() : _battle.FirstVictory();
}
