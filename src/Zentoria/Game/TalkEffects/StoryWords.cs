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

    /// <summary>The save of words follows from the lessons, that of talks remembers what was read.</summary>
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
