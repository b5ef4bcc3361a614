using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.World.People;
using Zentoria.Exams.Ordering;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views.Association;
using Zentoria.Lessons.Views.Typing;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.Lessons.Views;

/// <summary>Whoever teaches the lesson is shown by the views beneath.</summary>
[Requires(typeof(LessonReactiveDataContainer))]
[Requires(typeof(NPCReactiveDataContainer))]
public sealed class NPCDataSetterFromLesson : Component
{
    protected override void OnCreated()
    {
        var teacher = Get<NPCReactiveDataContainer>()!;
        Get<LessonReactiveDataContainer>()!.Property.Subscribe(x => teacher.SetValue(x?.NPC)).AddTo(this);
    }
}

/// <summary>The teacher is glad of a right answer and wonders about a wrong one.</summary>
[Requires(typeof(PortraitImage))]
public sealed class LessonTeacherMoodView : Component
{
    const double secondsOfWonder = 1.6;

    /// <summary>What holds the panels of all kinds of exercises.</summary>
    [Authored] SceneObject _exercices = null!;

    readonly SerialDisposable calmingDown = new();

    protected override void OnCreated()
    {
        calmingDown.AddTo(this);
        foreach (var cards in _exercices.GetAllInChildren<AssociationExerciceAssociationHandler>(includeInactive: true))
            cards.OnAssociationDone.Subscribe(x => React(x.IsCorrect)).AddTo(this);
        foreach (var sentence in _exercices.GetAllInChildren<AnswerByBlocksDataContainer>(includeInactive: true))
            sentence.OnAnswerConfirmed.Subscribe(x => React(x.IsCorrect)).AddTo(this);
        foreach (var writing in _exercices.GetAllInChildren<LessonTextExerciceAnswerValidator>(includeInactive: true))
            writing.OnAnswerGiven.Subscribe(x => React(x.IsCorrect)).AddTo(this);
        GetInParents<LessonDataContainer>()!.CurrentExercice.Changes.Subscribe(_ => Show(PersonExpression.Calm)).AddTo(this);
    }

    void React(bool isCorrect)
    {
        Show(isCorrect ? PersonExpression.Happy : PersonExpression.Surprised);
        calmingDown.Disposable = Later.Seconds(secondsOfWonder, () => Show(PersonExpression.Calm));
    }

    void Show(PersonExpression expression)
    {
        calmingDown.Disposable = null;
        Get<PortraitImage>()!.Expression = expression;
    }
}

public static class LessonTeachers
{
    extension(LessonData lesson)
    {
        /// <summary>Who teaches the lesson here.</summary>
        public NPCData? NPC => MapPeople.AsSeen(Path.GetFileName(IsSubstituteHere(lesson) ? lesson.SubstitutePath : lesson.TeacherPath));
    }

    static bool IsSubstituteHere(LessonData lesson) =>
        App.Current.Scenes.FindComponent<MapPeople>()?.IsHere(Path.GetFileName(lesson.SubstitutePath)) == true;
}
