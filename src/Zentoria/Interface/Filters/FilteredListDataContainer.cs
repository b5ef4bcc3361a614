namespace Zentoria.Interface.Filters;

/// <summary>A list, what its filter leaves of it, and the chosen element. A filter container beside it shares the filter with the screen.</summary>
public abstract class FilteredListDataContainer<T, TFilter> : Component where T : class where TFilter : class, IListFilter<T>
{
    [Authored] bool _autoSelection = true;

    readonly ObservableValue<T[]> _fullList = new([]);
    readonly ObservableValue<T[]> _list = new([]);
    readonly ObservableValue<T?> _selectedElement = new();
    TFilter? _filter;

    /// <summary>Whatever the filter says.</summary>
    public ReadOnlyValue<T[]> FullList => _fullList;

    /// <summary>Filtered and in order.</summary>
    public ReadOnlyValue<T[]> List => _list;
    public ReadOnlyValue<T?> SelectedElement => _selectedElement;

    public void SetList(T[] entries)
    {
        _fullList.SetValue(entries, forceNotify: true);
        Refresh();
    }

    public void Select(T? element) => Select(element, forceNotify: true);

    public void Select(T? element, bool forceNotify) => _selectedElement.SetValue(element, forceNotify);

    protected abstract TFilter? CreateFilter();

    /// <summary>What is chosen by itself.</summary>
    protected virtual T? GetFirst(T[] list) => list.FirstOrDefault();

    protected override void OnCreated()
    {
        _filter ??= CreateFilter();
        if (_filter is not null && Get<FilterDataContainer<TFilter>>() is { } shared)
        {
            shared.SetValue(_filter);
            shared.Property.Subscribe(x =>
            {
                _filter = x;
                Refresh();
            }).AddTo(this);
        }
        if (_autoSelection) _list.Subscribe(x => Select(GetFirst(x))).AddTo(this);
    }

    /// <summary>The list may be filled before this was ever active.</summary>
    void Refresh() => _list.SetValue((_filter ??= CreateFilter())?.Apply(_fullList.Value) ?? _fullList.Value);
}
