using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Lessons.Views;

/// <summary>A lesson that is only read ends when the player says so, once there is something to read.</summary>
public sealed class LessonReadButtonDisplayer : WidgetWithContent
{
    protected override void OnStart()
    {
        var data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.Subscribe(state => Show(data.HasNoExercice && state.IsLessonPage())).AddTo(this);
    }
}

/// <summary>Shows what was learnt once all exercises are done.</summary>
[Requires(typeof(LessonDataContainer))]
public sealed class LessonEndOpener : Component
{
    [Authored] UIScreen _screen = null!;
    [Authored] GameSound _sound = null!;

    protected override void OnCreated()
    {
        var data = Get<LessonDataContainer>()!;
        LessonsEvents.Instance.OnLessonFinished.Where(x => x.Success && x.Lesson == data.LessonData && !data.HasNoExercice && !data.IsWholeLessonSkipped)
            .Subscribe(_ => Open()).AddTo(this);
    }

    void Open()
    {
        _screen.Open();
        LastingSoundPlayer.Instance?.PlaySound(_sound);
    }
}

/// <summary>The words of the lesson above, or a word in each form that it teaches.</summary>
public sealed class LessonGainsView : Component
{
    [Authored] Template _card = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    readonly List<LessonWordCard> cards = [];

    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddToEnabled(this);

    void RefreshView(LessonData? lesson)
    {
        var gains = GetGains(lesson).ToList();
        while (cards.Count < gains.Count) cards.Add(SceneObject.Instantiate(_card, Object).Get<LessonWordCard>()!);
        for (var i = 0; i < cards.Count; i++) cards[i].Show(gains.ElementAtOrDefault(i));
    }

    IEnumerable<IJapaneseWordWithMeaning> GetGains(LessonData? lesson) => lesson switch
    {
        WordLessonData words => _dictionary.GetWordsFromLesson(words).OrderBy(static x => x.IndexInGroup),
        ConjugationLessonData forms => forms.Forms.Select(x => GetExample(forms, x)).OfType<IJapaneseWordWithMeaning>().DistinctBy(static x => x.Word),
        _ => [],
    };

    IJapaneseWordWithMeaning? GetExample(ConjugationLessonData lesson, Dictionary.Conjugations.UnlockableConjugationForm form) =>
        lesson.EntryKeysToForceInExercices.Select(x => _dictionary.Get(x)?.ConjugableEntry)
            .FirstOrDefault(x => x?.Type == form.ConjugableType)?.GetConjugatedWord(form.Form);
}
