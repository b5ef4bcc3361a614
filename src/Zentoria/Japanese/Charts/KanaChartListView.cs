using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Japanese.Charts;

/// <summary>Lists the chart of the script that the container above it names.</summary>
public sealed class KanaChartListView : Component
{
    [Authored] IUnlockedKana? _wordSaveData;

    RecyclingList _recyclingList = null!;
    string[,]? _data;
    IReadOnlySet<string>? _knownKana;

    protected override void OnCreated()
    {
        _recyclingList = Get<RecyclingList>()!;
        _recyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        _knownKana = _wordSaveData?.GetKanaUnlocked();
        RefreshList();
    }

    protected override void OnStart() => GetInParents<ReactiveBoolDataContainer>()!.Property.Subscribe(OnDataTypeChanged).AddTo(this);

    public void OnDataTypeChanged(bool isHiragana)
    {
        _data = isHiragana ? KanaChartConstants.HiraganaChart : KanaChartConstants.KataKanaChart;
        RefreshList();
    }

    void RefreshList()
    {
        _recyclingList.Clear();
        _recyclingList.RowCount = _data?.GetLength(0) ?? 0;
    }

    void PopulateItems(RecyclingListItem item, int rowIndex)
    {
        if (_data is not null) item.Get<KanaChartRowDataSetter>()!.SetData(_data.GetRow(rowIndex), _knownKana);
    }
}
