using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Models;

/// <summary>Plays the audio of the model.</summary>
public sealed class AudioButtonView : BasicButton, IAudioPlayer
{
    AudioSource source = null!;

    public bool IsPlayingAudio => source.IsPlaying;

    protected override void OnCreated() => source = GetInParents<AudioSource>()!;

    protected override void ClickAction() => this.GetModel<IPlayableAudio>()?.PlayAudio(source);
}

/// <summary>Runs the click action of the model.</summary>
public sealed class ClickActionButton : BasicButton
{
    protected override void ClickAction() => this.GetModel<IClickAction>()?.ClickAction?.Invoke();
}
