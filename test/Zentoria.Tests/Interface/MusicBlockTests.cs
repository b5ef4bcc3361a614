using Xunit;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Interface;

public sealed class MusicBlockTests
{
    [Fact]
    public void AScenePlaysWithTheMusicOfItsPlace()
    {
        using var game = new TestGame();
        var player = GameMusicPlayer.Instance!;
        AssetReferenceAudio town = new("music/airport"), feast = new("music/arcade");
        player.ChangeTo(town);
        After(new MusicMuter(), isHeard: false, town);
        After(new MusicUnmuter(), isHeard: true, town);
        player.PlayMusic(feast, forceAddToStack: false);
        After(new MusicStopper().With("music", town), isHeard: true, feast);
        After(new MusicStopper().With("music", feast), isHeard: true, town);
        player.PlayMusic(feast, forceAddToStack: false);
        After(new AllGameMusicStopper(), isHeard: false, null);

        void After(TriggerableAction action, bool isHeard, AssetReferenceAudio? current)
        {
            action.Trigger(null);
            game.Seconds(3);
            Assert.Equal((isHeard, current), (player.AudioSource.IsPlaying, player.GetCurrentMusic()));
        }
    }
}
