using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Screens;

/// <summary>Sounds when the screen it stands on opens and closes. Of several in one frame, as when a popup leads away, the first is heard.</summary>
[Requires(typeof(AudioSource))]
public sealed class UIScreenSoundHandler : Component
{
    [Authored] GameSound? _openSound = null;
    [Authored] GameSound? _closeSound = null;

    AudioSource source = null!;

    protected override void OnCreated()
    {
        source = Get<AudioSource>()!;
        GetInParents<UIScreenDisplayer>()?.Screen.IsInStack.Changes.Subscribe(isOpen => Sound(isOpen ? _openSound : _closeSound)).AddTo(this);
    }

    void Sound(GameSound? sound)
    {
        if (sound is null || UIButtonSoundPlayer.Instance is { HasGivenWay: true }) return;
        UIButtonSoundPlayer.Instance?.GiveWay();
        sound.PlayAudio(source);
    }
}
