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
    LessonDataContainer? _data;

    protected override void OnCreated()
    {
        _data = GetInParents<LessonDataContainer>()!;
        _data.CurrentLessonState.Where(static x => x == LessonState.Started)
            .Subscribe(_ => GameMusicPlayer.Instance?.PlayMusic(_data.LessonData?.MusicRef, forceAddToStack: false)).AddTo(this);
        LessonsEvents.Instance.OnLessonFinished.Subscribe(_ => StopMusic()).AddTo(this);
    }

    /// <summary>A place may have the same music of its own, which then goes on.</summary>
    void StopMusic()
    {
        if (_data!.LessonData?.MusicRef is { } music && GameMusicPlayer.Instance is { } player && ReferenceEquals(player.GetCurrentMusic(), music)) player.Stop(music);
    }
}

/// <summary>Takes up an unfinished lesson where it was left.</summary>
public sealed class LessonExerciceAutoSkipper : Component
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    LessonDataContainer? _wordLessonData;

    protected override void OnStart()
    {
        _wordLessonData = GetInParents<LessonDataContainer>()!;
        _wordLessonData.ExerciceSequenceProperty.Subscribe(sequence =>
        {
            if (_wordLessonData.LessonData is { } lesson && _lessonSavedData.GetNotCompletedLesson(lesson.Key) is { } saved) sequence?.FinishNFirst(saved.NStepFinished);
        }).AddTo(this);
    }
}

/// <summary>The kana that the word on the screen brings.</summary>
public sealed class LessonNewKanaDataContainer : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    readonly ObservableValue<List<Kana>?> _newKanaProperty = new();

    /// <summary>Nothing when the topic is no word.</summary>
    public ReadOnlyValue<List<Kana>?> NewKanaProperty => _newKanaProperty;

    protected override void OnStart() =>
        GetInParents<LessonDataContainer>()!.CurrentTopic.Subscribe(x => _newKanaProperty.SetValue(GetNewKanaFromCurrentEntry(x))).AddTo(this);

    List<Kana>? GetNewKanaFromCurrentEntry(ILessonTopic? topic)
    {
        if (topic is not DictionaryEntry entry) return null;
        var known = _wordSavedData.GetKanaUnlocked();
        return [.. entry.GetUniqueKanaList().Where(x => !known.Contains(x)).Select(Kana.FromString)];
    }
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
