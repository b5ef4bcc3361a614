using Zentoria.Engine.Audio;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Music for the fight, which gets hotter towards its end, a jingle for how it ended, then what played before.</summary>
[Requires(typeof(AudioSource))]
[Requires(typeof(BattleDataContainer)), Requires(typeof(TestDataContainer))]
public sealed class BattleMusicPlayer : Component
{
    /// <summary>For one, two and three stars.</summary>
    [Authored] GameSound[] _victoryClips = [];
    [Authored] GameSound _defeatClip = null!;
    /// <summary>Versions of one music, from cool to hot.</summary>
    [Authored] AssetReferenceAudio[] _temperatures = [];

    BattleDataContainer battleData = null!;
    AssetReferenceAudio? music;

    protected override void OnStart()
    {
        battleData = Get<BattleDataContainer>()!;
        battleData.BattleStateProp.Subscribe(OnStateChanged).AddTo(this);
        Get<TestDataContainer>()!.CurrentQuestion.Subscribe(_ => Heat()).AddTo(this);
        BattleEvents.Instance.OnBattleFinished.Subscribe(_ => HandleEndBattleMusic()).AddTo(this);
    }

    /// <summary>A victory without a fight has no music.</summary>
    public void HandleEndBattleMusic()
    {
        if (!battleData.IsRunning || GameMusicPlayer.Instance is not { } player) return;
        Get<AudioSource>()!.Stop();
        if (IsCurrentMusicBattleMusic()) player.StopCurrentMusic();
        player.UnMute();
    }

    public bool IsCurrentMusicBattleMusic() => GameMusicPlayer.Instance?.IsMusicRunning(music) ?? false;

    void OnStateChanged(BattleState state)
    {
        if (state is BattleState.Started or BattleState.Introduction) PlayBattle();
        if (state == BattleState.EndDialogue) PlayEnd();
    }

    void PlayBattle()
    {
        // Whoever tries again at once would still hear how it ended.
        Get<AudioSource>()!.Stop();
        music = battleData.BattleData!.MusicRef;
        GameMusicPlayer.Instance?.PlayMusic(music, forceAddToStack: false);
    }

    /// <summary>One step after half of the questions, another before the last ones or with the last life.</summary>
    void Heat()
    {
        if (battleData is not { BattleStateProp.Value: BattleState.Test, CurrentTest: { } test } || !IsCurrentMusicBattleMusic()) return;
        var coolest = Array.IndexOf(_temperatures, battleData.BattleData!.MusicRef);
        if (coolest < 0) return;
        var steps = test.GetShareFinished() >= .8f || test.GetRemainingAttemptNumber() == 1 ? 2 : test.GetShareFinished() >= .5f ? 1 : 0;
        music = _temperatures[Math.Min(coolest + steps, _temperatures.Length - 1)];
        GameMusicPlayer.Instance!.GoOnAs(music);
    }

    void PlayEnd()
    {
        if (IsCurrentMusicBattleMusic()) GameMusicPlayer.Instance!.StopCurrentMusic();
        GameMusicPlayer.Instance?.MuteCurrentMusic();
        var clip = battleData.HasWon ? _victoryClips[battleData.CurrentTest!.GetStars() - 1] : _defeatClip;
        clip.PlayAudio(Get<AudioSource>()!);
    }
}
