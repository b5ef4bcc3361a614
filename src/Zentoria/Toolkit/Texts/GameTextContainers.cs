using Zentoria.Engine.Audio;

namespace Zentoria.Toolkit.Texts;

/// <summary>Holds the present text for the components beneath it.</summary>
public sealed class GameTextDataContainer : ReactivePropertyDataContainer<GameText?>;

/// <summary>Speaks each text that arrives in the container above.</summary>
[Requires(typeof(AudioSource))]
public sealed class GameTextAudioAutoPlayer : Component
{
    [Authored] bool _listenOnEnable = true;

    AudioSource source = null!;
    bool isMute;

    protected override void OnCreated() => source = Get<AudioSource>()!;

    protected override void OnEnabled()
    {
        if (_listenOnEnable) Later.Frames(1, () => Listen().AddToEnabled(this)).AddToEnabled(this);
    }

    protected override void OnStart()
    {
        if (!_listenOnEnable) Listen().AddTo(this);
    }

    public void Enable(bool enable) => isMute = !enable;

    IDisposable Listen() => GetInParents<GameTextDataContainer>()!.Property.Subscribe(text =>
    {
        if (text is not null && (!isMute || text.OnlyAudioText)) text.PlayAudio(source);
    });
}

[Requires(typeof(AudioSource))]
[Requires(typeof(GameTextDataContainer))]
public sealed class AudioStopperAccordingToGameText : Component
{
    protected override void OnCreated()
    {
        var source = Get<AudioSource>()!;
        Get<GameTextDataContainer>()!.Property.Where(static x => x?.HasAudio() == true).Subscribe(_ => source.Stop()).AddTo(this);
    }
}

/// <summary>Shows its object while there is a text to read.</summary>
public sealed class ObjectEnablerAccordingToGameTextData : Component
{
    protected override void OnStart() =>
        GetInParents<GameTextDataContainer>()!.Property.Subscribe(x => Object.Active = !string.IsNullOrEmpty(x?.ToString())).AddTo(this);
}
