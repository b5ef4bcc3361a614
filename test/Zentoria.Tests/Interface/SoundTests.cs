using System.Runtime.CompilerServices;
using R3;
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Tests.Interface;

public sealed class SoundTests : IDisposable
{
    static readonly AssetReferenceAudio town = new("music/harbour"), battle = new("music/battle_1");

    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static GameMusicPlayer Music => GameMusicPlayer.Instance!;

    /// <summary>The music heard now, and the second at which it is.</summary>
    static string Heard => string.Join(" ", AudioOutput.Current.Playing.Select(static x => $"{x.Clip.Address} {x.Position / 48000}"));

    [Fact]
    public void AStoppedMusicGivesWayToTheOneUnderneath()
    {
        Music.PlayMusic(town, forceAddToStack: false);
        game.Seconds(3.01);
        Music.PlayMusic(new("music/harbour"), forceAddToStack: false);
        Assert.Equal("music/harbour 3", Heard);

        Music.PlayMusic(battle, forceAddToStack: false);
        game.Seconds(2.01);
        Music.Stop(town);
        Assert.Equal("music/battle_1 2", Heard);
        Music.Stop(battle);
        game.Seconds(1);
        Assert.Equal("music/harbour 4", Heard);
        Music.Stop(town);
        game.Seconds(1);
        Assert.Equal("", Heard);
        Assert.Null(Music.GetCurrentMusic());
    }

    [Fact]
    public void NothingComesBackAfterAMusicThatWasChangedTo()
    {
        Music.PlayMusic(town, forceAddToStack: false);
        Music.ChangeTo(battle);
        Music.ChangeTo(town);
        Music.Stop(town);
        game.Seconds(1);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void APlaceGoesOnWithItsMusicAndABattleBeginsAnew()
    {
        Music.PlayMusic(town, forceAddToStack: false);
        game.Seconds(3.01);
        Music.Stop(town);
        game.Seconds(2);
        Music.PlayMusic(town, forceAddToStack: false);
        Music.PlayMusic(battle, forceAddToStack: false);
        game.Seconds(4);
        Music.Stop(battle);
        Music.PlayMusic(battle, forceAddToStack: false);
        game.Seconds(1.01);
        Assert.Equal("music/battle_1 1", Heard);
        Music.Stop(battle);
        game.Seconds(1);
        Assert.Equal("music/harbour 4", Heard);
    }

    [Fact]
    public void AWordForgetsWhereItWasHeard()
    {
        var word = new LoadableAudioService(battle.Address);
        var place = Hear(word);
        game.Frames(2);
        GC.Collect();
        Assert.False(place.IsAlive);
        Assert.False(word.IsPlaying());
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference Hear(LoadableAudioService word)
    {
        var place = new SceneObject("place");
        game.App.Scenes.Active.Add(place);
        word.PlayAudio(place.AddComponent<AudioSource>());
        Assert.True(word.IsPlaying());
        place.DestroyNow();
        return new WeakReference(place);
    }

    [Fact]
    public void AForcedMusicMustBeStoppedAsOftenAsItWasStarted()
    {
        Faults.Expect("'music/nowhere' stays silent");
        Music.PlayMusic(town, forceAddToStack: true);
        Music.PlayMusic(town, forceAddToStack: true);
        Music.PlayMusic(new("music/nowhere"), forceAddToStack: true);
        Music.Stop(town);
        Assert.True(Music.IsMusicRunning(town));
        Music.MuteCurrentMusic();
        game.Seconds(1);
        Assert.Equal("", Heard);
        Music.UnMute();
        Assert.Equal("music/harbour 0", Heard);
        Music.ClearStack();
        game.Seconds(1);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void ANewFadeReplacesTheOneBefore()
    {
        Assert.Equal(0.7f, Music.AudioSource.Volume);
        Music.StartBackgroundMode();
        game.Seconds(0.1);
        Assert.InRange(Music.AudioSource.Volume, 0.11f, 0.69f);
        Music.RestoreDefaultVolume();
        game.Seconds(0.6);
        Assert.Equal(0.7f, Music.AudioSource.Volume, 3);
        Music.Fade(0.38f);
        game.Seconds(0.3);
        Assert.Equal(0.38f, Music.AudioSource.Volume, 3);
    }

    [Theory]
    [InlineData(0, -80)]
    [InlineData(0.22f, -13.15f)]
    [InlineData(0.65f, -3.74f)]
    [InlineData(1.5f, 0)]
    public void AVolumeHasItsLevel(float volume, float decibels) => Assert.Equal(decibels, AudioGroupMixerVolumeHandler.ToDB(volume), 2);

    [Fact]
    public void MutedNothingIsHeardUntilThePlayerEndsIt()
    {
        AudioOptions.Instance.Mute.Value = true;
        SceneObject.Instantiate(Asset<Template>("managers/sound"));
        var output = AudioOutput.Current;
        AudioOptions.Instance.SoundVolume.Value = 0.5f;
        Assert.All(Enum.GetValues<AudioGroup>(), x => Assert.Equal(AudioOutput.Silence, output.GetLevel(x)));

        AudioOptions.Instance.Mute.Value = false;
        Assert.Equal([-6.02f, 0, -13.15f, -6.02f], Enum.GetValues<AudioGroup>().Select(x => MathF.Round(output.GetLevel(x), 2)));
        AudioOptions.Instance.MusicVolume.Value = 0;
        Assert.Equal(AudioOutput.Silence, output.GetLevel(AudioGroup.Music));
    }

    [Fact]
    public void VoicesAreCountedFromTheirStartToTheEndOfTheLast()
    {
        var told = new List<string>();
        AudioEvents.Instance.OnVoiceStarted.Subscribe(_ => told.Add("started"));
        AudioEvents.Instance.OnAllVoiceStopped.Subscribe(_ => told.Add("silence"));
        var first = Speaker();
        var second = Speaker();
        first.GetAudioSource().PlayOnce(AudioClip.Parse("music/harbour"));
        second.GetAudioSource().PlayOnce(AudioClip.Parse("effects/click"));
        game.Seconds(2);
        Assert.Equal(1, AudioEvents.Instance.CurrentVoicesRunningCount);
        first.Object.Active = false;
        Assert.Equal(["started", "started", "silence"], told);
    }

    [Fact]
    public void TheMusicStepsBackForAJingleAndNotForATick()
    {
        SceneObject.Instantiate(Asset<Template>("managers/sound"));
        SceneObject.Instantiate(Asset<Template>("managers/interface"));
        Music.PlayMusic(town, forceAddToStack: false);
        game.Seconds(1);
        LastingSoundPlayer.Instance!.PlaySound(Asset<GameSound>("sounds/toast"));
        game.Seconds(0.5);
        Assert.Equal(0.7f, Music.AudioSource.Volume, 3);

        LastingSoundPlayer.Instance.PlaySound(Asset<GameSound>("sounds/item"));
        game.Seconds(0.5);
        Assert.Equal(0.1f, Music.AudioSource.Volume, 3);
        Assert.Contains("jingles/item", Heard);
        game.Seconds(8);
        Assert.Equal(0.7f, Music.AudioSource.Volume, 3);
    }

    [Fact]
    public void TheNewVolumeIsHeardOnceTheSliderRests()
    {
        var feedback = new SceneObject("Slider");
        feedback.AddComponent<AudioSource>();
        feedback.AddComponent(new AudioVoiceVolumeFeedback().With("clip", AudioClip.Parse("effects/voice_bright")));
        game.App.Scenes.Active.Add(feedback);
        for (var volume = 0.9f; volume > 0.4f; volume -= 0.1f)
        {
            AudioOptions.Instance.VoiceVolume.Value = volume;
            game.Seconds(0.3);
            Assert.Equal("", Heard);
        }
        game.Seconds(0.25);
        Assert.Equal("effects/voice_bright 0", Heard);
    }

    VoiceAudioSourceHandler Speaker()
    {
        var speaker = new SceneObject("Speaker");
        speaker.AddComponent<AudioSource>();
        var handler = speaker.AddComponent<VoiceAudioSourceHandler>();
        game.App.Scenes.Active.Add(speaker);
        return handler;
    }
}
