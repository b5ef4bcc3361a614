using Zentoria.Game.Options;
using Zentoria.Interface.Widgets;

namespace Zentoria.Exams.Battles.Views;

public sealed class BattleStateBasedWidgetWithContent : WidgetWithContent
{
    [Authored] BattleState[] _statesVisible = [];

    protected override void OnCreated() =>
        GetInParents<BattleDataContainer>()!.BattleStateProp.Subscribe(x => Show(_statesVisible.Contains(x))).AddTo(this);
}

public sealed class BattleTimeLeftDisplayer : WidgetWithContent
{
    protected override void OnCreated() => GetInParents<BattleDataContainer>()!.BattleStateProp
        .Subscribe(x => Show(x == BattleState.Test && !GameOptions.Instance.RemoveTimerFromBattles.Value)).AddTo(this);
}
