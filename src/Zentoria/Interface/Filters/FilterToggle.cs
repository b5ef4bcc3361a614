using Zentoria.Interface.Toggles;

namespace Zentoria.Interface.Filters;

/// <summary>A choice of the filter above it.</summary>
public abstract class FilterToggle<TFilter> : BasicToggle where TFilter : class, IListFilter
{
    protected FilterDataContainer<TFilter> FilterData { get; private set; } = null!;

    protected abstract bool IsChosen(TFilter filter);

    protected abstract void Choose(TFilter filter, bool isChosen);

    protected override void OnCreated()
    {
        base.OnCreated();
        FilterData = GetInParents<FilterDataContainer<TFilter>>()!;
    }

    protected override void OnEnabled() => ShowChoice();

    protected void ShowChoice()
    {
        if (FilterData.Value is { } filter) Toggle.SetWithoutNotify(IsChosen(filter));
    }

    protected sealed override void OnValueChanged(bool isEnabled)
    {
        if (FilterData.Value is not { } filter || IsChosen(filter) == isEnabled) return;
        Choose(filter, isEnabled);
        // Toggles of a group change one after the other; the list follows once.
        Later.Frames(1, FilterData.ApplyCurrentFilter).AddTo(FilterData);
    }
}

/// <summary>A choice that is offered only while something in the list answers it.</summary>
/// <typeparam name="TExisting">Where the values of the list stand.</typeparam>
public abstract class ExistingValueFilterToggle<TFilter, TExisting, T> : FilterToggle<TFilter> where TFilter : class, IListFilter where TExisting : class
{
    /// <summary>Whether the filter lets go of it once nothing answers it.</summary>
    protected virtual bool IsForgottenWhenHidden => false;

    protected abstract ReadOnlyValue<T[]> Existing(TExisting values);

    protected abstract bool IsOffered(T[] existing);

    protected override void OnStart()
    {
        if (GetInParents<TExisting>() is { } values) Existing(values).Subscribe(Offer).AddTo(this);
    }

    void Offer(T[] existing)
    {
        Object.Active = IsOffered(existing);
        if (IsForgottenWhenHidden && !Object.Active && FilterData.Value is { } filter && IsChosen(filter))
        {
            Choose(filter, isChosen: false);
            FilterData.ApplyCurrentFilter();
        }
        ShowChoice();
    }
}
