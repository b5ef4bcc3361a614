using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

// What the lesson screen shows, and when.

/// <summary>Shows pages and exercises once the opening of the lesson is over.</summary>
public sealed class LessonCanvasDisplayer : WidgetWithContent
{
    protected override void OnStart() => GetInParents<LessonDataContainer>()!.CurrentLessonState
        .Subscribe(x => Show(x is not (LessonState.Started or LessonState.NotStarted))).AddTo(this);
}

/// <summary>Shows the way through the lesson, unless it is only read.</summary>
public sealed class LessonNavigationBarDisplayer : WidgetWithContent
{
    protected override void OnStart() => GetInParents<LessonDataContainer>()!.ExerciceSequenceProperty
        .Subscribe(x => Show(x is { Count: > 0 })).AddTo(this);
}

/// <summary>The part of the screen that belongs to some of the lesson's states.</summary>
public sealed class LessonStateWidgetDisplayer : WidgetWithContent
{
    [Authored] LessonState _lessonState = LessonState.Started;
    [Authored] LessonState[] _otherStates = [];
    [Authored] BasicReversedAnimator[] _animators = [];

    public bool ShouldShow(LessonState state) => state == _lessonState || _otherStates.Contains(state);

    public bool HasAnimation() => _animators.Length > 0;

    protected override void OnStart()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.Subscribe(OnLessonStateChanged).AddTo(this);
        if (HasAnimation()) data.CurrentTopic.Changes.Subscribe(_ => OnLessonStateChanged(data.CurrentLessonState.Value)).AddTo(this);
    }

    void OnLessonStateChanged(LessonState state)
    {
        Show(ShouldShow(state));
        if (!IsShown()) return;
        foreach (var animator in _animators) animator.Animate();
    }
}

/// <summary>Shows sentences beside a word, or all words of the lesson where there are no sentences or no other word has a page.</summary>
public sealed class LessonWordsOverviewDisplayer : Component
{
    [Authored] SceneObject _overview = null!;
    [Authored] SceneObject _examples = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;

    protected override void OnStart()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.CurrentTopic.Subscribe(topic =>
        {
            if (topic is not DictionaryEntry word) return;
            _overview.Active = data.LessonData is WordLessonData { SkipWordPages: true }
                || _exempleSentences.GetExempleSentences(word.Key, onlyUnlocked: true) is null or [];
            _examples.Active = !_overview.Active;
        }).AddTo(this);
    }
}

public sealed class LessonBackButtonDisplayer : WidgetWithContent
{
    protected override void OnStart()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.CombineLatest(data.CurrentTopic, static (state, topic) => (state, topic))
            .Subscribe(x => Show(ShouldShow(x.state, x.topic, data))).AddTo(this);
    }

    public static bool ShouldShow(LessonState state, ILessonTopic? topic, LessonDataContainer data) => state switch
    {
        LessonState.Exercice => true,
        LessonState.WordLessonPage => data.HasLessonExplanationAndWords() || topic is not null && !data.IsFirstTopic(topic),
        _ => false,
    };
}

/// <summary>Whoever knows the newest topic may leave its exercises out.</summary>
public sealed class LessonSkipTopicButtonDisplayer : WidgetWithContent
{
    protected override void OnCreated()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.CombineLatest(data.CurrentTopic, static (state, topic) => (state, topic))
            .Subscribe(x => Show(ShouldShow(x.state, x.topic, data))).AddTo(this);
    }

    static bool ShouldShow(LessonState state, ILessonTopic? topic, LessonDataContainer data) =>
        state.IsLessonPage() && data.IsMostAdvancedTopic(topic) && !data.HasNoExercice && data.CurrentExercice.Value is { IsSkipable: true };
}
