using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>
/// Words that no completed lesson tells of. A few are taught by none, and whoever reads them on a sign knows them; others moved
/// to a later lesson after the player had learnt them.
/// </summary>
public sealed class StoryWords : Component
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] LearningWordsSaveDataHolder _reviews = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("word", Learn);
        SaveManager.Instance?.OnDataLoaded.Subscribe(_ => _words.AddToLessons(
            [.. _dictionary.GetValues().Where(x => !_words.IsDiscovered(x.Key) && IsKnown(x)).Select(static x => x.Key)])).AddTo(this);
    }

    bool IsKnown(DictionaryEntry word) => word.IsNotInLesson ? _heard.HasHeard(Record(word.Key)) : _reviews.IsUnlocked(word);

    void Learn(string key)
    {
        _heard.Add(Record(key));
        _words.UnlockWord(key, save: true);
    }

    /// <summary>How many words the player of any slot has from signs.</summary>
    public static int ReadCount(HeardTalksSavedDataHolder heard, string slot) =>
        heard.ReadData(slot)?.T?.Distinct().Count(static x => x.StartsWith(Record(""), StringComparison.Ordinal)) ?? 0;

    static string Record(string key) => "word/" + key;
}
