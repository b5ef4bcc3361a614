using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Sentences;

/// <summary>The sentence that the views beneath it show.</summary>
public sealed class ExempleSentenceDataContainer : ReactivePropertyDataContainer<ExempleSentence?>;

public sealed class ExempleSentenceTextView : BasicText
{
    /// <summary>The word of the container above stands out.</summary>
    [Authored] bool _isRelatedToWord = false;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override void OnEnabled()
    {
        var sentences = GetInParents<ExempleSentenceDataContainer>()!.Property;
        if (!_isRelatedToWord) sentences.Subscribe(x => RefreshView(x, null)).AddToEnabled(this);
        else sentences.CombineLatest(GetInParents<DictionaryEntryDataContainer>()!.Property, static (sentence, entry) => (sentence, entry))
            .Subscribe(x => RefreshView(x.sentence, x.entry)).AddToEnabled(this);
    }

    public void RefreshView(ExempleSentence? sentence, DictionaryEntry? entry) =>
        SetText(sentence?.Sentence.ToDisplayString(_dictionaries, _furiganaSaveData, withFuriganaOverride: null, entry, withLinks: true, withColor: true));
}

public sealed class ExempleSentenceMeaningTextView : BasicText
{
    protected override void OnStart() => GetInParents<ExempleSentenceDataContainer>()!.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(ExempleSentence? sentence) => SetText(sentence?.Meaning);
}

/// <summary>
/// Shows the first thing in the sentence that has a picture: “This is the sea” the sea, not somebody who points; “It’s not a dog. It’s
/// a cat” the cat. Where that would be wide awake beside “The cat has fallen asleep”, the sentence has a picture of its own.
/// </summary>
public sealed class ExempleSentenceImageView : BasicImage
{
    const string no = "K00004", isNot = "K00002", position = "position", colour = "colour", pointing = "pointing";

    static readonly string[] negatives = ["cv", "ca", "nai", "naidesu"];

    [Authored] JapaneseWordDictionary _dictionary = null!;

    protected override void OnStart() => GetInParents<ExempleSentenceDataContainer>()!.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(ExempleSentence? sentence)
    {
        var image = sentence is null ? null : PictureOf(sentence) ?? FindWord(sentence, _dictionary)?.Image;
        SetSprite(image);
        Object.Active = image is not null;
    }

    static Sprite? PictureOf(ExempleSentence sentence) => $"sentences/{sentence.Key}" is var own && ArtLibrary.Instance.Exists(own) ? new Sprite(own) : null;

    public static DictionaryEntry? FindWord(ExempleSentence sentence, JapaneseWordDictionary dictionary)
    {
        string[] keys = [.. sentence.AllDictionaryEntryKeys];
        var answer = Array.IndexOf(keys, no);
        return keys.Select((x, i) => (Word: dictionary.Get(x), IsMisleading: i < answer || keys.ElementAtOrDefault(i + 1) == isNot || IsNegative(x) || IsColoured(i)))
            .Where(static x => x.Word?.Image is not null).OrderBy(static x => x.IsMisleading).ThenBy(static x => !x.Word!.IsNoun || Has(x.Word, position))
            .ThenBy(static x => Has(x.Word!, pointing)).FirstOrDefault().Word;

        bool IsNegative(string key) => Array.Exists(negatives, x => sentence.AnnotatedSentence.Contains($":{key}{x}~", StringComparison.Ordinal));

        // The bird of the picture is brown.
        bool IsColoured(int index) => index > 0 && dictionary.Get(keys[index]) is { IsNoun: true } && dictionary.Get(keys[index - 1]) is { } before && Has(before, colour);
    }

    static bool Has(DictionaryEntry word, string tag) => Array.Exists(word.Tags, x => x.Key == tag);
}

public sealed class ExempleSentenceRelatedDisplayer : WidgetWithContent
{
    protected override void OnStart() => GetInParents<ExempleSentenceDataContainer>()!.Property.Subscribe(x => Show(x is not null)).AddTo(this);
}

public sealed class ExempleSentenceAudioButton : BasicButton, IAudioPlayer
{
    AudioSource audioSource = null!;
    ExempleSentenceDataContainer data = null!;

    public bool IsPlayingAudio => data.Value.IsHeard();

    protected override void OnCreated() => (audioSource, data) = (GetInParents<AudioSource>()!, GetInParents<ExempleSentenceDataContainer>()!);

    protected override void ClickAction() => data.Value?.PlayAudio(audioSource);
}

public sealed class RerollExempleSentencesButton : BasicButton, IQuickClickHandler
{
    protected override void ClickAction() => GetInParents<ExempleSentencesFromEntryDataSetter>()!.Randomize();
}
