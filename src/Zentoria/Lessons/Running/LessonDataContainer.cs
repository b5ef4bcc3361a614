using Zentoria.Dictionary.Curriculum;
using Zentoria.Input;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Running;

/// <summary>The running lesson: leads through its pages and exercises until they are done or the screen is closed.</summary>
public sealed class LessonDataContainer : Component, IExceptionInKanaPronunciation
{
    public const float DelayInSecBeforePassingToNextMinigame = 0.5f;

    static readonly TimeSpan longestWord = TimeSpan.FromSeconds(1.5);

    readonly ObservableValue<LessonState> lessonState = new(LessonState.NotStarted);
    readonly ObservableValue<Exercice?> currentExercice = new();
    readonly ObservableValue<ExerciceSequence?> exerciceSequence = new();
    readonly ObservableValue<ILessonTopic?> currentTopic = new();
    readonly SerialDisposable exerciceDisposable = new();
    readonly Subject<ILessonTopic> onTopicSkipped = new();
    List<ILessonTopic> lessonTopics = [];
    ILessonTopic? mostAdvancedTopic;
    UIScreen? lessonScreen;
    double cameByItselfAt = double.NegativeInfinity;

    public LessonData? LessonData { get; private set; }
    public ReadOnlyValue<LessonState> CurrentLessonState => lessonState;
    public ReadOnlyValue<Exercice?> CurrentExercice => currentExercice;
    public ReadOnlyValue<ExerciceSequence?> ExerciceSequenceProperty => exerciceSequence;

    /// <summary>What the page or exercise on the screen is about.</summary>
    public ReadOnlyValue<ILessonTopic?> CurrentTopic => currentTopic;
    public ExerciceSequence? ExerciceSequence => exerciceSequence.Value;
    public bool HasNoExercice => ExerciceSequence is null or { Count: 0 };

    /// <summary>The player says that they know it.</summary>
    public Observable<ILessonTopic> OnTopicSkipped => onTopicSkipped;

    /// <summary>While the end of a lesson is told that never came to the screen, as the player skips them all.</summary>
    public bool IsWholeLessonSkipped { get; private set; }

    /// <summary>After an answer the next page comes by itself: a key pressed just then, out of habit, was not meant for it.</summary>
    public bool IsPageRead => PressGuard.IsHabitOver(cameByItselfAt);

    protected override void OnCreated() => exerciceDisposable.AddTo(this);

    /// <summary>Begins a lesson. False while another one is opening: nothing changes then.</summary>
    public bool InitLesson(LessonData lesson, UIScreen screen)
    {
        if (lessonState.Value == LessonState.Started) return false;
        StopListeningToEndOfExercice();
        lessonScreen = screen;
        screen.Open();
        LessonData = lesson;
        ChangeState(LessonState.Started);
        return true;
    }

    /// <summary>Tells listeners also when the state stays the same.</summary>
    public void ChangeState(LessonState state) => lessonState.SetValue(state, forceNotify: true);

    public void SetExerciceSequence(ExerciceSequence sequence)
    {
        currentExercice.SetValue(null);
        currentTopic.SetValue(null);
        lessonTopics = [.. sequence.Exercices.Select(static x => x.Topic).Distinct(ReferenceEqualityComparer.Instance).Cast<ILessonTopic>()];
        exerciceSequence.SetValue(sequence);
    }

    /// <summary>Shows the first page once the screen has opened, unless it was closed again meanwhile.</summary>
    public void StartLesson()
    {
        if (lessonState.Value != LessonState.Started) return;
        if (!HasNoExercice)
        {
            GoToNextExercice(isIntro: true);
            return;
        }
        ChangeState(LessonState.LessonExplanationPage);
        currentExercice.SetValue(null);
        LessonsEvents.Instance.IntroScreenDisplayed(LessonData!, null);
    }

    /// <summary>Goes on, and answers the exercise that is current now, or nothing when the lesson is over.</summary>
    public Exercice? GoToNextExercice(bool isIntro)
    {
        if (ExerciceSequence is not { Count: > 0 } sequence) return null;
        if (sequence.PickFirstNotFinished() is not { } next)
        {
            FinishLesson();
            return null;
        }

        var previous = currentExercice.Value;
        next.Prepare();
        currentExercice.SetValue(next);
        RefreshTopic(next);
        if (ShouldSkipLessonPageBetweenExercices(previous, next)) ChangeState(LessonState.Exercice);
        else ShowPageBefore(next, isIntro);
        ListenToEndOfCurrentExercice();
        return next;
    }

    /// <summary>Turns a page forward; behind the last one waits the exercise.</summary>
    public void ContinueLesson()
    {
        if (!lessonState.Value.IsLessonPage() || HasNoExercice) return;
        if (lessonState.Value == LessonState.LessonExplanationPage && HasLessonExplanationAndWords()) ChangeState(LessonState.WordLessonPage);
        else if (IsMostAdvancedTopic(currentTopic.Value) && currentExercice.Value!.IsFinished()) GoToNextExercice(isIntro: false);
        else if (IsMostAdvancedTopic(currentTopic.Value))
        {
            ChangeState(LessonState.Exercice);
            LessonsEvents.Instance.StartExercice();
        }
        else if (GetTopic(GetCurrentTopicIndex() + 1) is { } next) currentTopic.SetValue(next);
    }

    /// <summary>From an exercise to its page, from there to the one before. An explanation is the same for all topics, and the first page.</summary>
    public void BackAction()
    {
        if (lessonState.Value == LessonState.Exercice)
            ChangeState(LessonData is WordLessonData ? LessonState.WordLessonPage : LessonState.LessonExplanationPage);
        else if (lessonState.Value == LessonState.WordLessonPage) TurnPageBack();
    }

    /// <summary>Skips the exercises of a topic that the player knows, up to the first that cannot be skipped.</summary>
    public void SkipAllConsecutiveExerciceFromSameTopic(Exercice? exercice, ILessonTopic topic)
    {
        onTopicSkipped.OnNext(topic);
        while (exercice is { IsSkipable: true } && ReferenceEquals(exercice.Topic, topic))
        {
            StopListeningToEndOfExercice();
            exercice.AutoFinish();
            NotifyExerciceFinished(justFinished: true);
            NotifyExerciceFinished(justFinished: false);
            exercice = GoToNextExercice(isIntro: false);
        }
    }

    /// <summary>Ends the lesson, also within the moment after a right answer, when the next exercise is due.</summary>
    public void FinishLesson()
    {
        if (lessonState.Value == LessonState.NotStarted) return;
        StopListeningToEndOfExercice();
        var success = ExerciceSequence?.IsFinished() ?? false;
        // First of all, since closing the screen leads here again.
        ChangeState(LessonState.NotStarted);
        if (lessonScreen is { IsInStack.Value: true } screen) screen.Close();
        LessonsEvents.Instance.LessonFinished(success, LessonData!);
    }

    /// <summary>Tells the game that a lesson, skipped as a whole, counts as done.</summary>
    public void AutoCompleteLesson(LessonData lesson)
    {
        IsWholeLessonSkipped = true;
        LessonsEvents.Instance.LessonFinished(success: true, lesson);
        IsWholeLessonSkipped = false;
    }

    public bool HasLessonExplanationAndWords() => LessonData is WordLessonData { HasExplanation: true, SkipWordPages: false };

    public bool IsFirstTopic(ILessonTopic? topic) => topic is not null && ReferenceEquals(GetTopic(0), topic);

    public bool IsMostAdvancedTopic(ILessonTopic? topic) => ReferenceEquals(mostAdvancedTopic, topic);

    public bool IsHaException() => GetCurrentRelatedException()?.IsHaException() ?? false;

    public bool IsHeException() => GetCurrentRelatedException()?.IsHeException() ?? false;

    bool ShouldSkipLessonPageBetweenExercices(Exercice? previous, Exercice next)
    {
        if (previous == next) return false;
        if (LessonData is SingleTopicLessonData or WordLessonData { SkipWordPages: true }) return previous is not null;
        // Also when the lesson is taken up again: whoever has answered a word has read its page.
        return Array.Exists(ExerciceSequence!.Exercices, x => x.IsFinished() && ReferenceEquals(x.Topic, next.Topic));
    }

    void ShowPageBefore(Exercice next, bool isIntro)
    {
        var beginsWithExplanation = isIntro && HasLessonExplanationAndWords();
        ChangeState(LessonData is WordLessonData && !beginsWithExplanation ? LessonState.WordLessonPage : LessonState.LessonExplanationPage);
        LessonsEvents.Instance.IntroScreenDisplayed(LessonData!, next);
    }

    void TurnPageBack()
    {
        var index = GetCurrentTopicIndex();
        if (index > 0) currentTopic.SetValue(lessonTopics[index - 1]);
        else if (index == 0 && HasLessonExplanationAndWords()) ChangeState(LessonState.LessonExplanationPage);
    }

    void RefreshTopic(Exercice exercice)
    {
        mostAdvancedTopic = exercice.Topic;
        currentTopic.SetValue(exercice.Topic);
    }

    void ListenToEndOfCurrentExercice()
    {
        StopListeningToEndOfExercice();
        if (currentExercice.Value is not { } exercice) return;
        exerciceDisposable.Disposable = Disposable.Combine(
            exercice.IsFinishedObservable.Subscribe(_ => NotifyExerciceFinished(justFinished: true)),
            exercice.IsFinishedObservable.Select(_ => lessonState.Value).DelayInSec(DelayInSecBeforePassingToNextMinigame)
                .SelectMany(state => LastWordOf(exercice).Select(_ => state)).Subscribe(LeaveExerciceFinishedIn));
    }

    void LeaveExerciceFinishedIn(LessonState state)
    {
        NotifyExerciceFinished(justFinished: false);
        // Whoever has turned back to a page meanwhile reads it in peace, and goes on from there.
        if (lessonState.Value != state) return;
        cameByItselfAt = PressGuard.Now;
        GoToNextExercice(isIntro: false);
    }

    /// <summary>Whoever has just matched a word hears it, and hears it to its end.</summary>
    static Observable<Unit> LastWordOf(Exercice exercice) => exercice is FlashCardAssociationExercice
        ? AudioEvents.Instance.Silence.Merge(Observable.Timer(longestWord)).Take(1) : Observable.ReturnUnit();

    void StopListeningToEndOfExercice() => exerciceDisposable.Disposable = null;

    static void NotifyExerciceFinished(bool justFinished)
    {
        if (justFinished) LessonsEvents.Instance.ExerciceJustFinished();
        else LessonsEvents.Instance.ExerciceFinished();
    }

    int GetCurrentTopicIndex() => lessonTopics.FindIndex(x => ReferenceEquals(x, currentTopic.Value));

    ILessonTopic? GetTopic(int index) => lessonTopics.ElementAtOrDefault(index);

    IExceptionInKanaPronunciation? GetCurrentRelatedException() => currentExercice.Value switch
    {
        WriteEntryReadingExercice reading => reading.Entry,
        WriteConjugationFormExercice conjugation => conjugation.ConjugatedEntryAnswer,
        _ => null,
    };
}
