using System.Collections;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;

namespace Zentoria.Exams.Battles.Records;

/// <summary>Every battle in the order of the way, two a row.</summary>
[Requires(typeof(RecyclingList))]
public sealed class BattleListView : Component
{
    const int battlesPerColumn = 2;

    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleDataList _gameBattleDataList = null!;

    BattleData[] orderedBattleList = [];

    public int TotalBattles => _gameBattleDataList.Value.Length;
    public RecyclingList RecyclingList => Get<RecyclingList>()!;

    protected override void OnCreated()
    {
        orderedBattleList = [.. _gameBattleDataList.Value.OrderBy(static x => x.Prefecture).ThenBy(static x => x.Groups is [] ? int.MaxValue : x.GroupMax)];
        RecyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        RefreshList();
        BattleEvents.Instance.OnBattleFinished.Subscribe(_ => RefreshList()).AddToEnabled(this);
    }

    /// <summary>(-1, -1) for a battle that is not listed.</summary>
    public (int Row, int Column) GetBattleDataRow(BattleData battle) =>
        Array.IndexOf(orderedBattleList, battle) is >= 0 and var place ? (place / battlesPerColumn, place % battlesPerColumn) : (-1, -1);

    public void RefreshList()
    {
        RecyclingList.Clear();
        RecyclingList.RowCount = (TotalBattles + battlesPerColumn - 1) / battlesPerColumn;
    }

    void PopulateItems(RecyclingListItem item, int rowIndex)
    {
        var row = item.Get<BattleRecordMultipleElementsDataContainer>()!;
        for (var i = 0; i < battlesPerColumn; i++) SetBattleData(orderedBattleList.ElementAtOrDefault(rowIndex * battlesPerColumn + i), row, i);
    }

    void SetBattleData(BattleData? battle, BattleRecordMultipleElementsDataContainer row, int index) =>
        row.SetData(battle, battle is null ? null : _battleSavedData.GetBattleData(battle.Key), index);
}

public sealed class BattleRecordMultipleElementsDataContainer : Component
{
    [Authored] BattleRecordDataContainer[] _dataList = [];

    public void SetData(BattleData? battleData, BattleSavedData? battleSavedData, int index)
    {
        _dataList[index].SetBattleSavedData(battleSavedData);
        _dataList[index].SetBattleData(battleData);
    }

    public void Select(int index) => _dataList[index].SelectForNavigation();
}

/// <summary>One battle of the list, and what the player has reached in it.</summary>
public sealed class BattleRecordDataContainer : Component
{
    [Authored] ButtonUINavigationTarget _navigationTarget = null!;

    readonly ObservableValue<BattleData?> battleData = new();
    readonly ObservableValue<BattleSavedData?> battleSavedData = new();

    public ReadOnlyValue<BattleData?> BattleData => battleData;
    public ReadOnlyValue<BattleSavedData?> BattleSavedData => battleSavedData;

    public void SetBattleData(BattleData? battle) => battleData.SetValue(battle, forceNotify: true);

    public void SetBattleSavedData(BattleSavedData? saved) => battleSavedData.SetValue(saved);

    public void SelectForNavigation() => UINavigator.Instance?.Select(_navigationTarget, fromNavigation: false, force: true);

    /// <summary>Names and numbers are written otherwise in another language.</summary>
    protected override void OnCreated() => LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ =>
    {
        SetBattleData(BattleData.Value);
        battleSavedData.SetValue(BattleSavedData.Value, forceNotify: true);
    }).AddTo(this);
}

/// <summary>Back from a battle, its entry is chosen.</summary>
[Requires(typeof(BattleListView))]
public sealed class BattleElementSelectorAfterBattleFinished : Component
{
    const int framesUntilListed = 2;

    protected override void OnEnabled() => BattleEvents.Instance.OnBattleFinished.DelayFrame(framesUntilListed).Subscribe(x =>
    {
        StopRoutines();
        StartRoutine(SelectElement(x.Battle));
    }).AddToEnabled(this);

    IEnumerator SelectElement(BattleData battle)
    {
        yield return null;
        var list = Get<BattleListView>()!;
        var (row, column) = list.GetBattleDataRow(battle);
        if (row < 0) yield break;
        list.RecyclingList.ScrollToRow(row);
        for (var i = 0; i < framesUntilListed; i++) yield return null;
        list.RecyclingList.GetItem(row)?.Get<BattleRecordMultipleElementsDataContainer>()!.Select(column);
    }
}
