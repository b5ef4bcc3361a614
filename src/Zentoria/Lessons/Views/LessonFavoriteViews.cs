using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Widgets;

namespace Zentoria.Lessons.Views;

/// <summary>Shown while the lesson above is a favourite.</summary>
public sealed class LessonFavoriteIconDisplayer : WidgetWithContent
{
    [Authored] LessonFavoriteSavedDataHolder _saveData = null!;

    LessonReactiveDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<LessonReactiveDataContainer>()!;

    protected override void OnEnabled()
    {
        data.Property.Subscribe(OnLessonChanged).AddToEnabled(this);
        _saveData.FavoriteList.CountValue.Changes.Subscribe(_ => OnLessonChanged(data.Value)).AddToEnabled(this);
    }

    public void OnLessonChanged(LessonData? lesson) => Show(lesson is not null && _saveData.IsFavorite(lesson));
}

/// <summary>Marks the lesson above as a favourite, or no longer.</summary>
[Requires(typeof(Toggle))]
public sealed class LessonFavoriteToggle : Component, IPointerClickHandler, ISubmitHandler
{
    [Authored] LessonFavoriteSavedDataHolder _savedData = null!;

    Toggle toggle = null!;
    LessonReactiveDataContainer data = null!;

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        data = GetInParents<LessonReactiveDataContainer>()!;
    }

    protected override void OnEnabled() => data.Property.Subscribe(OnLessonChanged).AddToEnabled(this);

    public void OnLessonChanged(LessonData? lesson) => toggle.IsOn = lesson is not null && _savedData.IsFavorite(lesson);

    public void OnPointerClick(PointerEvent eventData) => Mark();

    public void OnSubmit() => Mark();

    /// <summary>Tells listeners of the opposite without any change.</summary>
    public void TriggerAction() => toggle.RaiseChanged(!toggle.IsOn);

    void Mark()
    {
        if (data.Value is not { } lesson) return;
        _savedData.ToggleFavorite(lesson);
        toggle.IsOn = _savedData.IsFavorite(lesson);
    }
}
