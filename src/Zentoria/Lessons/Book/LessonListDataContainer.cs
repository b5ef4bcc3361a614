using Zentoria.Dictionary.Words;

namespace Zentoria.Lessons.Book;

/// <summary>The filter that the controls of the book share.</summary>
public sealed class LessonFilterDataContainer : ReactivePropertyDataContainer<LessonFilter?>, IActiveFilter
{
    readonly ObservableValue<bool> _isActive = new();

    public ReadOnlyValue<bool> HasAnyFilterActive => _isActive;

    public void Search(string content)
    {
        if (Value is not { } filter || content == filter.Search) return;
        filter.SetSearch(content);
        ApplyCurrentFilter();
    }

    public void ApplyCurrentFilter()
    {
        SetValue(Value, forceNotify: true);
        _isActive.SetValue(Value?.IsActive ?? false);
    }
}

/// <summary>The lessons that the book lists, and the chosen one.</summary>
public sealed class LessonListDataContainer : Component
{
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] LessonFavoriteSavedDataHolder _favoriteData = null!;

    readonly ObservableValue<LessonData[]?> _lessonList = new();
    readonly ObservableValue<LessonData?> _selectedLesson = new();
    readonly Subject<LessonData?[]> _onInitDone = new();
    readonly ObservableValue<LessonData?[]?> _fullLessonList = new();
    LessonFilter? _filter;

    /// <summary>What the filter leaves.</summary>
    public ReadOnlyValue<LessonData[]?> LessonList => _lessonList;
    public ReadOnlyValue<LessonData?> SelectedLesson => _selectedLesson;
    public Observable<LessonData?[]> OnInitDone => _onInitDone;
    public ReadOnlyValue<LessonData?[]?> FullLessonList => _fullLessonList;

    protected override void OnCreated()
    {
        InitFilterIfNeeded();
        _lessonList.Subscribe(_ => SelectFirstLesson()).AddTo(this);
    }

    public void SetLessonList(LessonData?[] lessons)
    {
        InitFilterIfNeeded();
        _fullLessonList.SetValue(lessons);
        RefreshLessonList();
        _onInitDone.OnNext(lessons);
    }

    public void RefreshLessonList() => _lessonList.SetValue(_filter?.Apply(_fullLessonList.Value));

    public void SelectFirstLesson() => SelectLesson(_lessonList.Value?.FirstOrDefault());

    public void SelectLesson(LessonData? lesson) => _selectedLesson.SetValue(lesson, forceNotify: true);

    void InitFilterIfNeeded()
    {
        if (_filter is not null) return;
        _filter = new LessonFilter(_wordDictionary, _favoriteData);
        if (Get<LessonFilterDataContainer>() is not { } shared) return;
        shared.SetValue(_filter);
        shared.Property.Subscribe(OnFilterValueChanged).AddTo(this);
    }

    void OnFilterValueChanged(LessonFilter? filter)
    {
        _filter = filter;
        RefreshLessonList();
    }
}
