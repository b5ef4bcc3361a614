using System.Collections;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Ordering;

public static class SentenceSpeech
{
    const float timeToBegin = .1f, pauseBeforeSentence = .3f, longestLoad = 1;

    /// <summary>The last block says its word first; then the whole sentence is heard to its end.</summary>
    public static IEnumerator SayAfterBlocks(this IPlayableAudio? sentence, AudioSource source)
    {
        yield return Wait.Seconds(timeToBegin);
        while (source.IsPlaying) yield return null;
        yield return Wait.Seconds(pauseBeforeSentence);
        if (sentence?.HasAudio() != true) yield break;
        sentence.PlayAudio(source);
        for (var end = App.Current.Time.Time + longestLoad; !source.IsPlaying && App.Current.Time.Time < end;) yield return null;
        while (source.IsPlaying) yield return null;
    }
}
