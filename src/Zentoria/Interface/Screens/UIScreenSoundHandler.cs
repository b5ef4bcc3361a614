using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Screens;

/// <summary>Sounds when the screen it stands on opens and closes.</summary>
[Requires(typeof(AudioSource))]
public sealed class UIScreenSoundHandler : Component
{
    [Authored] GameSound? _openSound = null;
    [Authored] GameSound? _closeSound = null;

    AudioSource source = null!;

    protected override void OnCreated()
    {
        source = Get<AudioSource>()!;
        GetInParents<UIScreenDisplayer>()?.Screen.IsInStack.Changes.Subscribe(isOpen => (isOpen ? _openSound : _closeSound)?.PlayAudio(source)).AddTo(this);
    }
}
