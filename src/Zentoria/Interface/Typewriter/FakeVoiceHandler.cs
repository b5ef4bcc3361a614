using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>Murmurs while a text without a recorded voice is typed.</summary>
[Requires(typeof(TextTyper))]
[Requires(typeof(AudioSource))]
public sealed class FakeVoiceHandler : Component
{
    [Authored] float _repeatRateSec = .15f;
    [Authored] float _delaySec = .15f;
    [Authored] GameSound _sound = null!;

    readonly SerialDisposable repetition = new();
    TextTyper textTyper = null!;
    AudioSource audioSource = null!;
    GameTextDataContainer? gameTextData;

    /// <summary>Instead of the one of the text.</summary>
    public GameSound? SpeakersSound { get; set; }

    protected override void OnCreated()
    {
        textTyper = Get<TextTyper>()!;
        audioSource = Get<AudioSource>()!;
        gameTextData = GetInParents<GameTextDataContainer>();
        repetition.AddTo(this);
    }

    protected override void OnEnabled()
    {
        Mute(false);
        textTyper.OnPageTyped.Subscribe(_ => OnPageTyped()).AddToEnabled(this);
        textTyper.OnStartTyping.Subscribe(_ => OnStartTyping()).AddToEnabled(this);
        textTyper.IsTypingPaused.Subscribe(Mute).AddToEnabled(this);
    }

    public void OnStartTyping()
    {
        if (IsWanted()) StartFakeVoice();
    }

    public void OnPageTyped() => StopFakeVoice();

    public void StartFakeVoice() => repetition.Disposable = Later.Repeat(_delaySec, _repeatRateSec, PlaySound);

    public void StopFakeVoice() => repetition.Disposable = null;

    public void Mute(bool mute) => audioSource.Mute = mute;

    public void PlaySound()
    {
        if (Object.ActiveInHierarchy) (SpeakersSound ?? _sound).PlayAudio(audioSource, stopCurrent: true);
        else StopFakeVoice();
    }

    bool IsWanted() => gameTextData == null || gameTextData.Value is { } text && !text.HasAudio();
}
