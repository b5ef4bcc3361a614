using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Scrolling;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Strokes;

namespace Zentoria.Dictionary.Words;

/// <summary>Takes over a shared word whenever it is enabled. The player may know more of the same word by then.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class DictionaryEntryDataSetterFromVariable : Component
{
    [Authored] DictionaryEntryVariable _variable = null!;

    protected override void OnEnabled() => Get<DictionaryEntryDataContainer>()!.SetValue(_variable.Value, forceNotify: true);
}

/// <summary>Says each word once the player has stayed with it for a moment.</summary>
public sealed class DictionaryEntryWordAutoAudioPlayer : Component
{
    [Authored] int _throttleFrame = 0;
    [Authored] bool _onlyIfReadingIsSameAsWord = false;

    AudioSource? audioSource;

    public bool IsPlayingAudio => audioSource?.IsPlaying ?? false;

    protected override void OnCreated() => audioSource = GetInParents<VoiceAudioSourceHandler>()?.Get<AudioSource>();

    protected override void OnEnabled() =>
        GetInParents<DictionaryEntryDataContainer>()!.Property.Quiet(_throttleFrame).EndOfFrame().Subscribe(Say).AddToEnabled(this);

    void Say(DictionaryEntry? entry)
    {
        if (audioSource is null) return;
        if (entry is null || (_onlyIfReadingIsSameAsWord && entry.Reading != entry.Word.Word))
        {
            audioSource.Stop();
            return;
        }
        AudioEvents.Instance.Hush();
        entry.PlayAudio(audioSource);
    }
}

public sealed class OpenWordCalligraphyPopupButton : BasicButton
{
    [Authored] UIScreen _wordCalligraphyPopup = null!;
    [Authored] CalligraphyCharactersReactiveVariable _characterVariable = null!;

    protected override void ClickAction()
    {
        if (GetInParents<DictionaryEntryDataContainer>()!.Value is not { } entry) return;
        _characterVariable.SetValue(CalligraphyCharactersWithIndex.FromWord(entry.Word.Word));
        _wordCalligraphyPopup.Open();
    }
}

public sealed class OpenWordMoreInfoPopupButton : BasicButton
{
    [Authored] UIScreen _wordPopupScreen = null!;
    [Authored] DictionaryEntryVariable _currentWord = null!;

    protected override void ClickAction()
    {
        _currentWord.SetValue(GetInParents<DictionaryEntryDataContainer>()!.Value);
        _wordPopupScreen.Open();
    }
}

/// <summary>Every word is read from its beginning.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollViewReseterOnDictionaryEntrySet : Component
{
    [Authored] bool _isInitPositionAtOne = false;

    public float InitPositon => _isInitPositionAtOne ? 1 : 0;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property
        .Subscribe(_ => Get<ScrollView>()!.SetPosition(isVertical: true, InitPositon)).AddToEnabled(this);
}
