using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>A few words are taught by no lesson; whoever reads them on a sign knows them.</summary>
public sealed class StoryWords : Component
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("word", Learn);

    /// <summary>Unlocks the words that were read on signs again: the save of words is made from the lessons and does not keep them.</summary>
    protected override void OnStart()
    {
        foreach (var word in _dictionary.GetValues().Where(x => x.IsNotInLesson && _heard.HasHeard(Record(x.Key)))) _words.UnlockWord(word.Key, save: false);
    }

    void Learn(string key)
    {
        _heard.Add(Record(key));
        _words.UnlockWord(key, save: true);
    }

    static string Record(string key) => "word/" + key;
}
