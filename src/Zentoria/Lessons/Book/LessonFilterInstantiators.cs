using Zentoria.Dictionary.Words;
using Zentoria.Game.Places;

namespace Zentoria.Lessons.Book;

/// <summary>Keeps a toggle for each thing that can be chosen.</summary>
public abstract class LessonFiltersInstantiator<TContainer, T> : Component where TContainer : ReactivePropertyDataContainer<T?> where T : class
{
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    readonly List<TContainer> instances = [];

    protected abstract ReadOnlyValue<T[]> Existing(LessonExistingFiltersDataContainer values);

    protected override void OnCreated() => Existing(GetInParents<LessonExistingFiltersDataContainer>()!).Subscribe(Refresh).AddTo(this);

    /// <summary>Those left over are hidden.</summary>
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

public sealed class LessonTagFiltersInstantiator : LessonFiltersInstantiator<WordTagDataContainer, WordTagData>
{
    protected override ReadOnlyValue<WordTagData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingTags;
}

public sealed class LessonPrefectureFiltersInstantiator : LessonFiltersInstantiator<PrefectureDataContainer, PrefectureData>
{
    protected override ReadOnlyValue<PrefectureData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingPrefectures;
}
