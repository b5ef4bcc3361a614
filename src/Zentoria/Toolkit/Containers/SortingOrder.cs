namespace Zentoria.Toolkit.Containers;

public enum SortingOrder
{
    Asc = 0,
    Desc = 1,
}
