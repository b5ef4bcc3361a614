using Zentoria.Engine.Audio;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Music for the fight, a jingle for its end, then what played before.</summary>
[Requires(typeof(AudioSource))]
[Requires(typeof(BattleDataContainer))]
public sealed class BattleMusicPlayer : Component
{
    /// <summary>For one, two and three stars.</summary>
    [Authored] GameSound[] _victoryClips = [];
    [Authored] GameSound _defeatClip = null!;

    BattleDataContainer battleData = null!;

    protected override void OnStart()
    {
        battleData = Get<BattleDataContainer>()!;
        battleData.BattleStateProp.Subscribe(OnStateChanged).AddTo(this);
        BattleEvents.Instance.OnBattleFinished.Subscribe(_ => HandleEndBattleMusic()).AddTo(this);
    }

    /// <summary>A victory without a fight has no music.</summary>
    public void HandleEndBattleMusic()
    {
        if (!battleData.IsRunning || GameMusicPlayer.Instance is not { } player) return;
        if (IsCurrentMusicBattleMusic()) player.StopCurrentMusic();
        player.UnMute();
    }

    public bool IsCurrentMusicBattleMusic() => GameMusicPlayer.Instance?.IsMusicRunning(battleData.BattleData?.MusicRef) ?? false;

    void OnStateChanged(BattleState state)
    {
        if (state is BattleState.Started or BattleState.Introduction) PlayBattle();
        if (state == BattleState.EndDialogue) PlayEnd();
    }

    void PlayBattle()
    {
        // Whoever tries again at once still hears how it ended.
        Get<AudioSource>()!.Stop();
        GameMusicPlayer.Instance?.PlayMusic(battleData.BattleData!.MusicRef, forceAddToStack: false);
    }

    void PlayEnd()
    {
        if (IsCurrentMusicBattleMusic()) GameMusicPlayer.Instance!.StopCurrentMusic();
        GameMusicPlayer.Instance?.MuteCurrentMusic();
        var clip = battleData.HasWon ? _victoryClips[battleData.CurrentTest!.GetStars() - 1] : _defeatClip;
        clip.PlayAudio(Get<AudioSource>()!);
    }
}
