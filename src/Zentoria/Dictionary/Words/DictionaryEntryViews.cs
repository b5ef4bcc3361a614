using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Words;

public sealed class DictionaryEntryWordTextView : BasicText
{
    [Authored] bool _withSpeaker = false;
    [Authored] bool _withFurigana = false;

    protected override void OnStart() => this.FollowWord(RefreshView);

    void RefreshView(DictionaryEntry? entry)
    {
        var text = entry?.Word.ToDisplayString(_withFurigana, isSecondaryFurigana: false) ?? "";
        SetText(_withSpeaker && text != "" ? text.WithSpeaker() : text);
    }
}

public sealed class DictionaryEntryMeaningTextView : BasicText
{
    [Authored] bool _withNotes = true;
    /// <summary>Not needed without notes.</summary>
    [Authored] WordsSavedDataHolder? _words = null;

    protected override void OnStart() =>
        this.FollowWord(x =>
            SetText(x is null ? null
                : x.Meaning + (_withNotes && DictionaryEntryNotesView.NotesOf(x, _words!) is not "" and var notes ? $"<br><size=75%>{notes}</size>" : "")));
}

public sealed class DictionaryEntryImageView : BasicImage
{
    [Authored] bool _disableObjectIfEmpty = false;
    [Authored] Image? _frame = null;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        SetSprite(entry?.Image);
        SetEnable(entry?.Image is not null);
        _frame?.Enabled = entry?.Image is not null;
        if (_disableObjectIfEmpty) Object.Active = entry?.Image is not null;
    });
}

public sealed class DictionaryEntryWordAudioButton : BasicButton, IAudioPlayer
{
    DictionaryEntryDataContainer? data;

    public bool IsPlayingAudio => (data ??= GetInParents<DictionaryEntryDataContainer>()!).Value.IsHeard();

    protected override void ClickAction() => GetInParents<DictionaryEntryDataContainer>()!.Value?.PlayAudio(GetInParents<AudioSource>()!);
}
