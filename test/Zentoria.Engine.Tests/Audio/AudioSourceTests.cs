/*
 * Checks an audio source component by running the app's frames by hand and comparing what the
 * output then reports. The constructor puts one source holding the long clip into the active
 * scene, so each test starts from the same silent state. Tests set properties, start the sound,
 * let time pass through Wait and read either IsPlaying or Heard, which lists address and loudness
 * of what the current output is playing. No real time is involved: a clip ends when enough frames
 * of 10 ms have been run.
 */
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Audio;

/// <summary>On the silent device, with clips of the game: <c>jingles/stamp</c> lasts 2.47 seconds, <c>effects/click</c> 0.13.</summary>
public sealed class AudioSourceTests : IDisposable
{
    readonly App app = new();
    readonly AudioSource source;
    readonly AudioClip stamp = AudioClip.Parse("jingles/stamp");
    readonly AudioClip click = AudioClip.Parse("effects/click");

    public AudioSourceTests()
    {
        var radio = new SceneObject("radio");
        source = radio.AddComponent(new AudioSource());
        app.Scenes.Active.Add(radio);
        source.Clip = stamp;
    }

    public void Dispose() => app.Dispose();

    void Wait(double seconds)
    {
        // A part of a frame counts as a whole one, so the wait is never shorter than asked: 0.2
        // seconds make 20 frames.
        for (var i = 0; i < seconds * 100; i++) app.RunFrame(0.01);
    }

    IEnumerable<(string Clip, float Loudness)> Heard => AudioOutput.Current.Playing.Select(static x => (x.Clip.Address, x.Loudness));

    [Theory]
    [InlineData(1, false, 2.3, true)]
    [InlineData(1, false, 2.6, false)]
    [InlineData(2, false, 1.1, true)]
    [InlineData(2, false, 1.4, false)]
    [InlineData(1, true, 9, true)]
    public void AClipPlaysForItsLengthAtItsPitch(float pitch, bool loop, double seconds, bool playsStill)
    {
        source.Pitch = pitch;
        source.Loop = loop;
        source.Play();
        // The cases lie on both sides of the clip's end: 2.47 seconds at pitch 1, and 2.47 / 2 =
        // 1.235 at pitch 2. Nine seconds of the loop are more than three rounds.
        Wait(seconds);
        Assert.Equal(playsStill, source.IsPlaying);
    }

    [Fact]
    public void AClipPlayedOnceSoundsOverTheOwnOneAndIsStoppedWithIt()
    {
        source.Volume = 0.5f;
        source.Play();
        source.PlayOnce(click, 0.5f);
        // The volume given to PlayOnce is multiplied by the source's own: 0.5 * 0.5 = 0.25.
        Assert.Equal([("jingles/stamp", 0.5f), ("effects/click", 0.25f)], Heard);
        Assert.Equal(stamp, source.Clip);

        source.Stop();
        Assert.False(source.IsPlaying);
        Assert.Empty(Heard);

        source.PlayOnce(click);
        Assert.True(source.IsPlaying);
        // Longer than the 0.13 seconds of the click, so IsPlaying falls back by itself once the
        // extra sound is over.
        Wait(0.2);
        Assert.False(source.IsPlaying);
        source.PlayOnce(null);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void VolumeMuteAndGroupLevelHoldForWhatSoundsAlready()
    {
        source.Group = AudioGroup.Music;
        source.Play();
        // Silencing a group the source does not belong to must leave it audible.
        AudioOutput.Current.SetLevel(AudioGroup.Effects, AudioOutput.Silence);
        AudioOutput.Current.SetLevel(AudioGroup.Music, -20);
        source.Volume = 0.5f;
        Wait(0.02);
        // A level of -20 decibels is a factor of 0.1, times the volume of 0.5. Both were set after
        // Play, so they have to reach a sound that has begun.
        Assert.Equal([("jingles/stamp", 0.05f)], Heard);

        source.Mute = true;
        Wait(0.02);
        Assert.Equal([("jingles/stamp", 0)], Heard);
    }

    [Fact]
    public void APauseOfEverythingHoldsEachSoundWhereItIs()
    {
        source.Play();
        Wait(1);
        AudioOutput.Current.Paused = true;
        Wait(5);
        Assert.True(source.IsPlaying);
        AudioOutput.Current.Paused = false;
        // The five paused seconds do not count: 1 + 1.3 = 2.3 is still within the 2.47 seconds,
        // and 0.3 more goes past them.
        Wait(1.3);
        Assert.True(source.IsPlaying);
        Wait(0.3);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void CrossFadingGoesOnAtTheSamePlace()
    {
        source.Loop = true;
        source.Clip = AudioClip.Parse("music/battle_1");
        source.Play();
        Wait(10);
        source.CrossFade(AudioClip.Parse("music/battle_2"), 0.3);
        // Half of the fade, so both clips are near half loudness, and their positions may differ
        // by one sample at most. The next 0.2 seconds go past its end and leave only the new clip.
        Wait(0.15);
        var both = AudioOutput.Current.Playing;
        Assert.Equal(2, both.Count);
        Assert.InRange(both[0].Position - both[1].Position, -1, 1);
        Assert.All(both, static x => Assert.InRange(x.Loudness, 0.4f, 0.6f));
        Wait(0.2);
        Assert.Equal([("music/battle_2", 1f)], Heard);
    }

    [Fact]
    public void ASourceIsWrittenInAContentFile()
    {
        var folder = Directory.CreateTempSubdirectory("content").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        // The first object starts by itself through playWhenEnabled. The second names a clip that
        // must turn up as the library's single problem without keeping the first from sounding.
        File.WriteAllText(Path.Combine(folder, "scenes", "quay.xml"), """
            <Scene><Object name="Sea"><AudioSource clip="effects/sea" group="Ambience" volume="0.25" loop="true" playWhenEnabled="true" /></Object>
            <Object name="Mute"><AudioSource clip="effects/see" /></Object></Scene>
            """);
        var library = new ContentLibrary(folder);
        foreach (var thing in library.Build("scenes/quay")) app.Scenes.Active.Add(thing);
        Wait(11);
        Assert.Equal([("effects/sea", 0.25f)], Heard);
        Assert.Contains("effects/see", Assert.Single(library.Problems).Message);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ADisabledSourceIsSilent()
    {
        source.Play();
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
        // Play on an inactive object must not start anything either.
        source.Play();
        Assert.False(source.IsPlaying);
    }
}
