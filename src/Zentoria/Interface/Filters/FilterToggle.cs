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

/// <summary>One way to order the list. To switch it off, another one is chosen.</summary>
public abstract class SortFilterToggle<TFilter, TSorting> : FilterToggle<TFilter> where TFilter : class, ISortingFilter<TSorting> where TSorting : struct, Enum
{
    [Authored] TSorting _sorting = default;
    [Authored] SortingOrder _sortingOrder = default;

    protected override bool IsChosen(TFilter filter) => filter.SortingType.Equals(_sorting) && filter.SortingOrder == _sortingOrder;

    protected override void Choose(TFilter filter, bool isChosen)
    {
        if (!isChosen) return;
        filter.SetSorting(_sorting);
        filter.SetSortingOrder(_sortingOrder);
    }
}

/// <summary>One value to narrow the list down to, offered only while something in the list has it.</summary>
/// <typeparam name="TExisting">Where the values of the list stand.</typeparam>
public abstract class ExistingValueFilterToggle<TFilter, TExisting, T> : FilterToggle<TFilter> where TFilter : class, IListFilter where TExisting : class
{
    protected abstract T? Value { get; }

    /// <summary>Whether the filter drops the value once nothing in the list has it.</summary>
    protected virtual bool IsForgottenWhenHidden => false;

    protected abstract ReadOnlyValue<T[]> Existing(TExisting values);

    protected abstract ICollection<T> Chosen(TFilter filter);

    protected abstract void Add(TFilter filter, T value);

    protected abstract void Remove(TFilter filter, T value);

    protected virtual bool IsOffered(T[] existing) => Value is { } value && existing.Contains(value);

    protected override bool IsChosen(TFilter filter) => Value is { } value && Chosen(filter).Contains(value);

    protected override void Choose(TFilter filter, bool isChosen)
    {
        if (Value is not { } value) return;
        if (isChosen) Add(filter, value);
        else Remove(filter, value);
    }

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

/// <summary>Keeps a toggle for each value that something in the list has.</summary>
/// <typeparam name="TContainer">What tells a toggle its value.</typeparam>
public abstract class FilterToggleInstantiator<TExisting, TContainer, T> : Component where TExisting : class
    where TContainer : ReactivePropertyDataContainer<T?>
{
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    readonly List<TContainer> instances = [];

    protected abstract ReadOnlyValue<T[]> Existing(TExisting values);

    protected override void OnCreated() => Existing(GetInParents<TExisting>()!).Subscribe(Refresh).AddTo(this);

    /// <summary>Shows a toggle for each value and hides those left over.</summary>
    void Refresh(T[] values)
    {
        while (instances.Count < values.Length) instances.Add(SceneObject.Instantiate(_template, _container).Get<TContainer>()!);
        for (var i = 0; i < instances.Count; i++)
        {
            instances[i].SetValue(values.ElementAtOrDefault(i));
            instances[i].Object.Active = i < values.Length;
        }
    }
}
