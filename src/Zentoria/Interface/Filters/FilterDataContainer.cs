namespace Zentoria.Interface.Filters;

public interface ISearchable
{
    void Search(string content);
}

/// <summary>The filter that the controls of a screen share with its list.</summary>
public abstract class FilterDataContainer<TFilter> : ReactivePropertyDataContainer<TFilter?>, IActiveFilter, ISearchable where TFilter : class, IListFilter
{
    readonly ObservableValue<bool> isActive = new();

    public ReadOnlyValue<bool> HasAnyFilterActive => isActive;

    public void Search(string content)
    {
        if (Value is not { } filter || filter.Search == content) return;
        filter.SetSearch(content);
        ApplyCurrentFilter();
    }

    /// <summary>To be called after every change of the filter.</summary>
    public void ApplyCurrentFilter()
    {
        SetValue(Value, forceNotify: true);
        isActive.SetValue(Value?.IsActive ?? false);
    }
}
