namespace Zentoria.Toolkit.Containers;

public enum SortingOrder
{
    Asc = 0,
    Desc = 1,
}

public static class SortingOrderExtensions
{
    /// <summary>Sorts the elements by a key; equal ones stay in their order.</summary>
    public static IEnumerable<T> Sort<T, TKey>(this IEnumerable<T> elements, Func<T, TKey> key, SortingOrder order) =>
        order == SortingOrder.Asc ? elements.OrderBy(key) : elements.OrderByDescending(key);
}
