using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Models;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Lessons.Views;

/// <summary>A word with its picture, its meaning and, when pressed, its voice.</summary>
public sealed class LessonWordCard : BasicButton, IAudioPlayer
{
    [Authored] Image _picture = null!;
    [Authored] Text _word = null!;
    [Authored] Text _meaning = null!;
    /// <summary>Has room for a word or two of the meaning only.</summary>
    [Authored] bool _isSmall = false;

    IJapaneseWordWithMeaning? shown;

    public bool IsPlayingAudio => shown.IsHeard();

    public void Show(IJapaneseWordWithMeaning? word)
    {
        Object.Active = word is not null;
        shown = word;
        if (word is null) return;
        _picture.Sprite = (word as IImage)?.Image;
        _picture.Object.Active = _picture.Sprite is not null;
        _word.Value = word.GetText();
        _meaning.Value = _isSmall ? GetShortMeaning(word) : word.Meaning;
    }

    static string GetShortMeaning(IJapaneseWordWithMeaning word) => word switch
    {
        ConjugatedEntry form => form.Form.FullTextOf(form.Type),
        DictionaryEntry { ShortDefinition: { } definition } => definition,
        _ => word.Meaning,
    };

    protected override void ClickAction() => shown?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource());
}
