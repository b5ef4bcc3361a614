using Zentoria.Engine.Canvas;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Lessons.Views;

/// <summary>The way through the lesson with a stone for each exercise. The more there are, the smaller they get.</summary>
public sealed class LessonTrailView : Component
{
    const float roomTaken = .5f;
    const float largestStone = 48, smallestStone = 12;

    [Authored] Template _step = null!;

    readonly List<LessonStepView> steps = [];
    LessonDataContainer data = null!;

    protected override void OnStart()
    {
        data = GetInParents<LessonDataContainer>()!;
        data.ExerciceSequenceProperty.Subscribe(_ => RefreshView()).AddTo(this);
        data.CurrentExercice.Changes.Subscribe(_ => RefreshView()).AddTo(this);
        LessonsEvents.Instance.OnCurrentExerciceJustFinished.Subscribe(_ => RefreshView()).AddTo(this);
    }

    void RefreshView()
    {
        var exercices = data.ExerciceSequence?.Exercices ?? [];
        while (steps.Count < exercices.Length) steps.Add(SceneObject.Instantiate(_step, Object).Get<LessonStepView>()!);
        var size = Math.Clamp(Object.Rect().Width / Math.Max(1, exercices.Length) * roomTaken, smallestStone, largestStone);
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Object.Active = i < exercices.Length;
            if (i < exercices.Length) Place(steps[i], i, size, exercices);
        }
    }

    /// <summary>The present one is the largest and lies over its neighbours.</summary>
    void Place(LessonStepView step, int index, float size, Exercice[] exercices)
    {
        var rect = step.Object.Rect();
        var roomBeforeGoal = Math.Max(1f / exercices.Length, LessonStepView.LeastCurrent / Object.Rect().Width);
        rect.AnchorMin = rect.AnchorMax = new Vector2(index * (1 - roomBeforeGoal) / Math.Max(1, exercices.Length - 1), .5f);
        var isCurrent = exercices[index] == data.CurrentExercice.Value;
        step.Show(index + 1, size, exercices[index].IsFinished(), isCurrent);
        if (isCurrent) step.Object.SiblingIndex = Object.Children.Count - 1;
    }
}

/// <summary>One exercise on the way: done, before the player now, or still to come.</summary>
public sealed class LessonStepView : Component
{
    public const float LeastCurrent = 52;
    const float smallestWithSign = 30, currentIsLargerBy = 20;

    [Authored] SceneObject _done = null!;
    [Authored] SceneObject _doneSign = null!;
    [Authored] SceneObject _current = null!;
    [Authored] Text _currentNumber = null!;
    [Authored] SceneObject _ahead = null!;
    [Authored] Text _aheadNumber = null!;

    public void Show(int number, float size, bool isDone, bool isCurrent)
    {
        var isBeforePlayer = isCurrent && !isDone;
        var side = isBeforePlayer ? Math.Max(LeastCurrent, size + currentIsLargerBy) : size;
        Object.Rect().SizeDelta = new Vector2(side, side);
        _done.Active = isDone;
        _doneSign.Active = size >= smallestWithSign;
        _current.Active = isBeforePlayer;
        _ahead.Active = !isDone && !isCurrent;
        _currentNumber.Value = number.ToCultureString();
        _aheadNumber.Value = size >= smallestWithSign ? number.ToCultureString() : "";
    }
}
