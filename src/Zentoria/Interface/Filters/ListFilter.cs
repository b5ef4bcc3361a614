using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Filters;

/// <summary>Decides what a list shows.</summary>
public interface IListFilter
{
    string Search { get; }

    /// <summary>Whether anything but the search narrows the list down.</summary>
    bool IsActive { get; }

    void SetSearch(string search);
}

public interface IListFilter<T> : IListFilter
{
    T[] Apply(T[] originalList);
}

public interface ISortingFilter<TSorting> : IListFilter where TSorting : struct, Enum
{
    TSorting SortingType { get; }
    SortingOrder SortingOrder { get; }

    void SetSorting(TSorting sorting);

    void SetSortingOrder(SortingOrder order);
}

/// <summary>A filter that remembers its order as an option.</summary>
/// <typeparam name="TSorting">What the list can be ordered by.</typeparam>
public abstract class ListFilter<T, TSorting> : IListFilter<T>, ISortingFilter<TSorting> where TSorting : struct, Enum
{
    readonly IntOption sortingTypeOption;
    readonly IntOption sortingOrderOption;

    protected ListFilter(string list, TSorting sorting, SortingOrder order)
    {
        sortingTypeOption = new IntOption(list + "_sorting_type", (int)(object)sorting);
        sortingOrderOption = new IntOption(list + "_sorting_order", (int)order);
        (SortingType, SortingOrder) = ((TSorting)(object)sortingTypeOption.Value, (SortingOrder)sortingOrderOption.Value);
    }

    /// <summary>What the player searches for, as <see cref="SearchText"/> compares it.</summary>
    public string Search { get; private set; } = "";
    public TSorting SortingType { get; private set; }
    public SortingOrder SortingOrder { get; private set; }

    public abstract bool IsActive { get; }

    public abstract T[] Apply(T[] originalList);

    public void SetSearch(string search) => Search = search.TypedForSearch();

    public void SetSorting(TSorting sorting) => sortingTypeOption.SetValue((int)(object)(SortingType = sorting));

    public void SetSortingOrder(SortingOrder order) => sortingOrderOption.SetValue((int)(SortingOrder = order));
}
