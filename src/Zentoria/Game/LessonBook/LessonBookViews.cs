using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Text;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;

namespace Zentoria.Game.LessonBook;

/// <summary>Fills the book each time it is opened.</summary>
[Requires(typeof(LessonListDataContainer))]
[Requires(typeof(UIScreenDisplayer))]
public sealed class LessonListDataSetter : Component
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    LessonListDataContainer data = null!;

    protected override void OnCreated()
    {
        data = Get<LessonListDataContainer>()!;
        this.ClosestScreen().IsInStack.Where(static x => x).Subscribe(_ => SetData()).AddTo(this);
    }

    void SetData() => data.SetLessonList(_lessonSavedData.GetLessonsFinished());
}

/// <summary>A row for each lesson of the list above it.</summary>
[Requires(typeof(RecyclingList))]
public sealed class LessonListView : Component
{
    protected override void OnCreated() => Get<RecyclingList>()!.Follow(GetInParents<LessonListDataContainer>()!.LessonList,
        static (row, lesson) => row.Get<LessonReactiveDataContainer>()!.SetValue(lesson, forceNotify: true)).AddTo(this);
}

/// <summary>Marks the row of the chosen lesson.</summary>
public sealed class LessonItemSelectionView : Component
{
    [Authored] Text _text = null!;
    [Authored] SceneObject _selectedEffect = null!;

    protected override void OnStart() =>
        GetInParents<LessonReactiveDataContainer>()!.Property.CombineLatest(GetInParents<LessonListDataContainer>()!.SelectedLesson,
            static (row, selected) => row is not null && row == selected)
            .Subscribe(Select).AddTo(this);

    void Select(bool selected)
    {
        _selectedEffect.Active = selected;
        _text.FontStyle = selected ? FontStyles.Bold : FontStyles.Normal;
    }
}

public sealed class LessonListEmptyView : WidgetWithContent
{
    protected override void OnCreated() =>
        GetInParents<LessonListDataContainer>()!.LessonList.Subscribe(x => Show(x.Length == 0)).AddTo(this);
}

/// <summary>Shows what is said about the chosen lesson, once there is one.</summary>
public sealed class ChosenLessonDisplayer : WidgetWithContent
{
    protected override void OnCreated() =>
        GetInParents<LessonListDataContainer>()!.SelectedLesson.Subscribe(x => Show(x is not null)).AddTo(this);
}

public sealed class LessonListInputField : ListSearchField;

public sealed class LessonSelectionButton : BasicButton
{
    protected override void ClickAction() => GetInParents<LessonListDataContainer>()!.SelectLesson(GetInParents<LessonReactiveDataContainer>()!.Value);
}

/// <summary>Starts the chosen lesson, also for players who skip lessons otherwise.</summary>
public sealed class StartSelectedLessonButton : BasicButton
{
    [Authored] UIScreenStack _stack = null!;

    LessonListDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<LessonListDataContainer>()!;

    protected override void ClickAction()
    {
        if (data.SelectedLesson.Value is not { } lesson) return;
        // The lesson is played out in the world.
        if (lesson is SceneRelatedLessonData) _stack.CloseAll();
        LessonManager.Instance?.StartLesson(lesson, allowSkip: false);
    }
}

/// <summary>Lets the views beneath it show the chosen lesson.</summary>
[Requires(typeof(LessonReactiveDataContainer))]
public sealed class LessonDataSetterFromSelection : Component
{
    LessonReactiveDataContainer lessonData = null!;

    protected override void OnStart()
    {
        lessonData = Get<LessonReactiveDataContainer>()!;
        GetInParents<LessonListDataContainer>()!.SelectedLesson.Subscribe(x => lessonData.SetValue(x)).AddTo(this);
    }
}
