using Zentoria.Dictionary.Words;

namespace Zentoria.Lessons.Book;

/// <summary>Shows the categories that occur.</summary>
public sealed class LessonCategoryFiltersDisplayer : Component
{
    [Authored] LessonCategoryFilterToggle[] _toggles = [];

    protected override void OnEnabled() => GetInParents<LessonExistingFiltersDataContainer>()!.ExistingCategories.Subscribe(x =>
    {
        if (x is null) return;
        foreach (var toggle in _toggles) toggle.Object.Active = x.Contains(toggle.Category);
    }).AddToEnabled(this);
}

/// <summary>Keeps a toggle for each thing that can be chosen; those left over hide themselves.</summary>
public abstract class LessonFiltersInstantiator<TContainer, T> : Component where TContainer : ReactivePropertyDataContainer<T?> where T : class
{
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    readonly List<TContainer> instances = [];

    protected void Refresh(T[]? values)
    {
        while (instances.Count < (values?.Length ?? 0)) instances.Add(SceneObject.Instantiate(_template, _container).Get<TContainer>()!);
        for (var i = 0; i < instances.Count; i++) instances[i].SetValue(values?.ElementAtOrDefault(i));
    }
}

public sealed class LessonTagFiltersInstantiator : LessonFiltersInstantiator<WordTagDataContainer, WordTagData>
{
    protected override void OnCreated() => GetInParents<LessonExistingFiltersDataContainer>()!.ExistingTags.Subscribe(Refresh).AddTo(this);
}
