using Zentoria.Toolkit.Containers;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Hands one row of a list to its cells, from left to right; those beyond the end of the list show nothing.</summary>
public abstract class ListRowDataSetter<TCell, T> : Component where TCell : ReactivePropertyDataContainer<T?> where T : class
{
    [Authored] TCell[] _dataList = [];

    public void SetData(int rowNumber, T[] list)
    {
        for (var i = 0; i < _dataList.Length; i++) _dataList[i].SetValue(list.ElementAtOrDefault(rowNumber * _dataList.Length + i));
    }
}
