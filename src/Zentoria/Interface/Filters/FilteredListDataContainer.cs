namespace Zentoria.Interface.Filters;

public interface IListFilter<T> : IListFilter
{
    T[] Apply(T[] originalList);
}

/// <summary>A list, what its filter leaves of it, and the chosen element. A filter container beside it shares the filter with the screen.</summary>
public abstract class FilteredListDataContainer<T, TFilter> : Component where T : class where TFilter : class, IListFilter<T>
{
    [Authored] bool _autoSelection = true;

    readonly ObservableValue<T[]> _list = new([]);
    readonly ObservableValue<T?> _selectedElement = new();
    readonly Subject<T[]> _onInitDone = new();
    T[] _fullList = [];
    TFilter? _filter;

    /// <summary>Filtered and in order.</summary>
    public ReadOnlyValue<T[]> List => _list;
    public ReadOnlyValue<T?> SelectedElement => _selectedElement;

    /// <summary>Tells the whole list whenever it is a new one.</summary>
    public Observable<T[]> OnInitDone => _onInitDone;

    public void SetList(T[] entries)
    {
        _fullList = entries;
        Refresh();
        _onInitDone.OnNext(entries);
    }

    public void Select(T? element) => _selectedElement.SetValue(element, forceNotify: true);

    protected abstract TFilter? CreateFilter();

    /// <summary>What is chosen by itself.</summary>
    protected virtual T? GetFirst(T[] list) => list.FirstOrDefault();

    protected override void OnCreated()
    {
        _filter = CreateFilter();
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

    void Refresh() => _list.SetValue(_filter?.Apply(_fullList) ?? _fullList);
}
