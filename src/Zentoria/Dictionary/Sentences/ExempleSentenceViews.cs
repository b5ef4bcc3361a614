using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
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

/// <summary>Shows the sentence’s one or two pictures side by side.</summary>
public sealed class ExempleSentencePicturesView : Component
{
    [Authored] SentencePicturesData _pictures = null!;
    [Authored] Image[] _images = [];

    protected override void OnStart() => GetInParents<ExempleSentenceDataContainer>()!.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(ExempleSentence? sentence)
    {
        var pictures = _pictures.Of(sentence);
        foreach (var (i, image) in _images.Index())
        {
            image.Sprite = pictures.ElementAtOrDefault(i);
            image.Object.Active = image.Sprite is not null;
        }
        Object.Active = pictures.Length > 0;
    }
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
