namespace Zentoria.Interface.Filters;

/// <summary>A list, what its filter leaves of it, and the chosen element. A filter container beside it shares the filter with the screen.</summary>
public abstract class FilteredListDataContainer<T, TFilter> : Component where T : class where TFilter : class, IListFilter<T>
{
    [Authored] bool _autoSelection = true;

    readonly ObservableValue<T[]> fullList = new([]);
    readonly ObservableValue<T[]> list = new([]);
    readonly ObservableValue<T?> selectedElement = new();
    TFilter? filter;

    /// <summary>All elements, whatever the filter says.</summary>
    public ReadOnlyValue<T[]> FullList => fullList;

    /// <summary>The elements that the filter leaves, in its order.</summary>
    public ReadOnlyValue<T[]> List => list;
    public ReadOnlyValue<T?> SelectedElement => selectedElement;

    public void SetList(T[] entries)
    {
        fullList.SetValue(entries, forceNotify: true);
        Refresh();
    }

    public void Select(T? element) => Select(element, forceNotify: true);

    public void Select(T? element, bool forceNotify) => selectedElement.SetValue(element, forceNotify);

    protected abstract TFilter? CreateFilter();

    /// <summary>The element that is chosen when the player has chosen none.</summary>
    protected virtual T? GetFirst(T[] list) => list.FirstOrDefault();

    protected override void OnCreated()
    {
        filter ??= CreateFilter();
        if (filter is not null && Get<FilterDataContainer<TFilter>>() is { } shared)
        {
            shared.SetValue(filter);
            shared.Property.Subscribe(x =>
            {
                filter = x;
                Refresh();
            }).AddTo(this);
        }
        if (_autoSelection) list.Subscribe(x => Select(GetFirst(x))).AddTo(this);
    }

    /// <summary>Applies the filter, which is made here because the list may be filled before its object was ever active.</summary>
    void Refresh() => list.SetValue((filter ??= CreateFilter())?.Apply(fullList.Value) ?? fullList.Value);
}
