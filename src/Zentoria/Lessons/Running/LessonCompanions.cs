using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Model;

namespace Zentoria.Lessons.Running;

// What accompanies the lesson of the container above it.

/// <summary>Plays the music of the lesson while it runs.</summary>
public sealed class LessonMusicPlayer : Component
{
    LessonDataContainer? data;

    protected override void OnCreated()
    {
        data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.Where(static x => x == LessonState.Started)
            .Subscribe(_ => GameMusicPlayer.Instance?.PlayMusic(data.LessonData?.MusicRef, forceAddToStack: false)).AddTo(this);
        LessonsEvents.Instance.OnLessonFinished.Subscribe(_ => StopMusic()).AddTo(this);
    }

    /// <summary>A place may have the same music of its own, which then goes on.</summary>
    void StopMusic()
    {
        if (data!.LessonData?.MusicRef is { } music && GameMusicPlayer.Instance is { } player && ReferenceEquals(player.GetCurrentMusic(), music))
            player.Stop(music);
    }
}

/// <summary>Takes up an unfinished lesson where it was left.</summary>
public sealed class LessonExerciceAutoSkipper : Component
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    LessonDataContainer? wordLessonData;

    protected override void OnStart()
    {
        wordLessonData = GetInParents<LessonDataContainer>()!;
        wordLessonData.ExerciceSequenceProperty.Subscribe(sequence =>
        {
            if (wordLessonData.LessonData is { } lesson && _lessonSavedData.GetNotCompletedLesson(lesson.Key) is { } saved)
                sequence?.FinishNFirst(saved.NStepFinished);
        }).AddTo(this);
    }
}

/// <summary>The kana that the word on the screen brings.</summary>
public sealed class LessonNewKanaDataContainer : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    readonly ObservableValue<List<Kana>?> newKanaProperty = new();

    /// <summary>Nothing when the topic is no word.</summary>
    public ReadOnlyValue<List<Kana>?> NewKanaProperty => newKanaProperty;

    protected override void OnStart() =>
        GetInParents<LessonDataContainer>()!.CurrentTopic.Subscribe(x => newKanaProperty.SetValue(GetNewKanaFromCurrentEntry(x))).AddTo(this);

    List<Kana>? GetNewKanaFromCurrentEntry(ILessonTopic? topic)
    {
        if (topic is not DictionaryEntry entry) return null;
        var lesson = GetInParents<LessonDataContainer>()!;
        var words = lesson.ExerciceSequence?.Exercices.Select(static x => x.Topic).OfType<DictionaryEntry>() ?? [];
        // Words are saved when the lesson is over; what its earlier ones brought is no news.
        var known = _wordSavedData.GetSignsRead();
        known.UnionWith(GetSigns(words.TakeWhile(x => x != entry)));
        // One page may stand for all words of a lesson.
        var shown = lesson.LessonData is WordLessonData { SkipWordPages: true } ? words : [entry];
        return [.. GetSigns(shown).Distinct().Where(x => !known.Contains(x)).Select(Kana.FromString)];
    }

    static IEnumerable<string> GetSigns(IEnumerable<DictionaryEntry> words) => words.SelectMany(static x => x.Reading.GetKanaAsSpoken());
}

/// <summary>Shows the word that the lesson is about in the container beside it.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class LessonTopicDictionaryEntrySetter : Component
{
    protected override void OnStart()
    {
        var shown = Get<DictionaryEntryDataContainer>()!;
        GetInParents<LessonDataContainer>()!.CurrentTopic.Subscribe(x => shown.SetValue(x as DictionaryEntry)).AddTo(this);
    }
}
