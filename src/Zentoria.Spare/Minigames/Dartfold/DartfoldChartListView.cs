using Zentoria.Engine.Canvas.Controls;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Dartfold;

/// <summary>The chart of one script, row by row.</summary>
[Requires(typeof(RecyclingList))]
public sealed class DartfoldChartListView : Component
{
    [Authored] bool _isHiragana = true;

    string[,] Chart => _isHiragana ? KanaChartConstants.HiraganaChart : KanaChartConstants.KataKanaChart;

    protected override void OnEnabled()
    {
        var list = Get<RecyclingList>()!;
        list.ItemCallback = (row, index) => row.Get<DartfoldChartRowDataSetter>()!.SetData(Chart.GetRow(index));
        list.RowCount = Chart.GetLength(0);
    }
}
