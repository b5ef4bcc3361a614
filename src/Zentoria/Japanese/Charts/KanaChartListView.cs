/*
 * Shows a kana chart in a RecyclingList, one item per chart row. The bool container above selects
 * the chart, RefreshList sets the row count, and PopulateItems hands each requested row to its
 * KanaChartRowDataSetter with the set of unlocked kana.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Japanese.Charts;

/// <summary>Lists the chart of the script that the container above it names.</summary>
public sealed class KanaChartListView : Component
{
    [Authored] IUnlockedKana? _wordSaveData;

    RecyclingList recyclingList = null!;
    string[,]? data;
    IReadOnlySet<string>? knownKana;

    protected override void OnCreated()
    {
        recyclingList = Get<RecyclingList>()!;
        recyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        // Read again at each enabling, to pick up newly met kana. Null, when no source is set,
        // makes every kana count as known.
        knownKana = _wordSaveData?.GetKanaUnlocked();
        RefreshList();
    }

    protected override void OnStart() => GetInParents<ReactiveBoolDataContainer>()!.Property.Subscribe(OnDataTypeChanged).AddTo(this);

    public void OnDataTypeChanged(bool isHiragana)
    {
        data = isHiragana ? KanaChartConstants.HiraganaChart : KanaChartConstants.KataKanaChart;
        RefreshList();
    }

    void RefreshList()
    {
        recyclingList.Clear();
        // No rows until OnDataTypeChanged has chosen a chart.
        recyclingList.RowCount = data?.GetLength(0) ?? 0;
    }

    void PopulateItems(RecyclingListItem item, int rowIndex)
    {
        if (data is not null) item.Get<KanaChartRowDataSetter>()!.SetData(data.GetRow(rowIndex), knownKana);
    }
}
