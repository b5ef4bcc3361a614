using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Speaks what a speaker in the text beside it stands for: links such as <c>audio:w:K00005</c>.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public sealed class AudioInTextPlayer : Component
{
    public const string AudioTag = "audio";

    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;
    [Authored] GameTextDictionaryVariable _japaneseTexts = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _adjectives = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _verbs = null!;

    /// <summary>The nearest one above unless set.</summary>
    [Authored] AudioSource? _source = null;

    AudioSource source = null!;

    /// <summary>Where the lines are spoken by themselves it is by the same voice, so that one never talks over the other.</summary>
    protected override void OnCreated() => source = GetInParents<GameTextDataContainer>()?.Get<AudioSource>() ?? _source ?? GetInParents<AudioSource>()
        ?? throw new InvalidOperationException($"{Object.HierarchyName}: an AudioInTextPlayer needs an AudioSource on its object or above.");

    protected override void OnStart() => Get<TextMeshLinkSelector>()!.OnLinkClicked.Subscribe(OnLinkClicked).AddTo(this);

    public void OnLinkClicked(TextMeshLinkClickInfo selectionInfo)
    {
        // Unlike a word that is explained already, it is clicked again to be heard again.
        if (Play(selectionInfo.LinkInfo)) Get<Text>()!.OpenedLink = null;
    }

    /// <summary>As if the first speaker were clicked.</summary>
    public void PlayFirst()
    {
        foreach (var link in Get<Text>()!.Layout.Links)
            if (Play(link)) return;
    }

    bool Play(TextLink link)
    {
        if (link.Id?.Split(':') is not [AudioTag, var category, var key, ..]) return false;
        PlayAudio(category, key);
        return true;
    }

    public void PlayAudio(string category, string key)
    {
        if (category == "kana") KanaAudioUtils.PlayRomanjiSound(key, source);
        else PlayGameTextAudio(Find(category, key));
    }

    public void PlayGameTextAudio(IGameText? gameText) => gameText?.PlayAudio(source);

    IGameText? Find(string category, string key) => category switch
    {
        "w" => _dictionary.Get(key),
        "japaneseText" => _japaneseTexts.GetText(key),
        "sentence" => _exempleSentences.Get(key),
        "adjective" => _adjectives.Get(key),
        "verb" => _verbs.Get(key),
        _ => null,
    };
}
