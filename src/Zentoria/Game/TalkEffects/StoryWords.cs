using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>A few words are taught by no lesson; whoever reads them on a sign knows them.</summary>
public sealed class StoryWords : Component
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("word", Learn);
        SaveManager.Instance?.OnDataLoaded.Subscribe(_ => _words.AddToLessons(
            _dictionary.GetValues().Where(x => x.IsNotInLesson && _heard.HasHeard(Record(x.Key))).Select(static x => x.Key))).AddTo(this);
    }

    void Learn(string key)
    {
        _heard.Add(Record(key));
        _words.UnlockWord(key, save: true);
    }

    static string Record(string key) => "word/" + key;
}
