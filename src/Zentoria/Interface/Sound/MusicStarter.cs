using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class MusicStarter : TriggerableAction
{
    [Authored] AssetReferenceAudio? _music = null;
    [Authored] bool _clearStackOnPlay = false;

    public override void Trigger(SceneObject? source) => StartMusic();

    public void StartMusic()
    {
        if (_clearStackOnPlay) GameMusicPlayer.Instance?.ClearStack();
        GameMusicPlayer.Instance?.PlayMusic(_music, forceAddToStack: false);
    }
}
