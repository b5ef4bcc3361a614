using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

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

/// <summary>The way out, which has another name once the test runs.</summary>
public sealed class FleeBattleButtonView : WidgetWithContent
{
    [Authored] Text _label = null!;
    [Authored] GameText _beforeTest = new();
    [Authored] GameText _duringTest = new();

    protected override void OnStart() => GetInParents<BattleDataContainer>()!.BattleStateProp.Subscribe(x =>
    {
        Show(x is BattleState.Introduction or BattleState.Test);
        _label.Value = (x == BattleState.Test ? _duringTest : _beforeTest).ToString();
    }).AddTo(this);
}
