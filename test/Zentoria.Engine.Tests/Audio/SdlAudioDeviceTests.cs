/*
 * Checks the real SDL device by the samples it puts out. Each test makes a TonePack, whose sine
 * waves have a known frequency and strength, and most hand a script to Recording.Of, which plays
 * it and returns the left channel without the silence around it. Measure then reduces the samples
 * to three numbers that give away gaps, clicks and drops in loudness. The expected values follow
 * from the formula of a sine, so a change of the tone's constants carries over to them.
 */
using System.Diagnostics;
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Core;
using static SDL.SDL3;

namespace Zentoria.Engine.Tests.Audio;

public class SdlAudioDeviceTests
{
    [Theory]
    [InlineData("Tones/short", 1f)]
    [InlineData("Tones/short", 1.5f)]
    [InlineData("Tones/long", 1.5f)]
    [InlineData("Tones/short", 0.75f)]
    public void APitchedToneLoopsWithoutAGap(string address, float pitch)
    {
        using var tones = new TonePack();
        var heard = Recording.Of(tones.Folder, (sound, library, wait) =>
        {
            var clip = library.Load(address).Clip!;
            // Starting 12000 samples before the end brings the seam of the loop into the measured
            // stretch: after 12000 samples at pitch 1, 8000 at 1.5 and 16000 at 0.75.
            sound.Play(clip, new PlayOptions { Pitch = pitch, Loop = true, From = clip.Samples - 12000 });
            wait(0.8);
        });

        var steady = heard.AsSpan(2400..30000);
        var (crossings, steepest, weakest) = Measure(steady);
        // Samples in one wave: 48000 / 440 = 109.1 at pitch 1, and 72.7 at 1.5. The 27600 samples
        // measured then hold about 253 or 380 waves, and one more or less is allowed for the cut
        // ends.
        var wave = 48000 / (TonePack.Frequency * pitch);
        Assert.InRange(crossings, steady.Length / wave - 1, steady.Length / wave + 1);
        // A sine rises by at most strength * 2 * pi / wave from one sample to the next, about
        // 0.029 at pitch 1. A jump at the seam would be steeper.
        Assert.InRange(steepest, 0, TonePack.Strength * 2 * MathF.PI / wave * 1.05f);
        Assert.InRange(weakest, TonePack.Strength * 0.95f, TonePack.Strength * 1.05f);
    }

    /// <summary>
    /// Each way to end a sound gets both the voice and the output, because the last one acts on the
    /// group and not on the voice. It relies on a voice without a stated group belonging to
    /// Effects.
    /// </summary>
    public static readonly TheoryData<string, Action<AudioVoice, AudioOutput>> Endings = new()
    {
        { "stop", static (voice, _) => voice.Stop() },
        { "mute", static (voice, _) => voice.IsMuted = true },
        { "fade", static (voice, _) => voice.FadeOut(0.2) },
        { "level", static (_, sound) => sound.SetLevel(AudioGroup.Effects, AudioOutput.Silence) },
    };

    [Theory]
    [MemberData(nameof(Endings))]
    public void NothingClicksWhenSoundEnds(string name, Action<AudioVoice, AudioOutput> end)
    {
        using var tones = new TonePack();
        var heard = Recording.Of(tones.Folder, (sound, library, wait) =>
        {
            var voice = sound.Play(library.Load("Tones/short").Clip!, new PlayOptions { Loop = true, FadeIn = 0.1 });
            wait(0.3);
            end(voice, sound);
            wait(0.4);
        });

        // 0.3 seconds are 14400 samples, and the longest fade adds 9600. A voice that went on
        // through the second wait would give about 33600 and fail.
        Assert.True(heard.Length is > 10000 and < 30000, $"{name}: {heard.Length} samples");
        var slope = TonePack.Strength * 2 * MathF.PI * TonePack.Frequency / 48000;
        // The lower limit proves that the tone reached full strength after its fade-in, the upper
        // one that nothing broke off.
        Assert.InRange(Measure(heard).Steepest, slope * 0.9f, slope * 1.1f);
        // The recording is cut after its last sample that is not zero, so a sound ended abruptly
        // could leave a value of up to 0.5 here.
        Assert.InRange(Math.Abs(heard[^1]), 0, 0.005f);
    }

    [Fact]
    public void AVoiceCanTakeOverWhereAnotherOneIs()
    {
        using var tones = new TonePack();
        var heard = Recording.Of(tones.Folder, (sound, library, wait) =>
        {
            var clip = library.Load("Tones/long").Clip!;
            var first = sound.Play(clip, new PlayOptions());
            wait(0.5);
            AudioVoice? second = null;
            int from, tries = 0;
            // Both voices have to run on the same sample. The position is read before Play and
            // again after it; if it moved in between, the second voice would lag behind, so it is
            // stopped and the attempt repeated.
            do
            {
                Assert.True(tries++ < 1000, "The sound card never leaves time for a second voice.");
                // The sound card asked for more just in between. Whatever fades in begins in silence.
                second?.Stop();
                from = first.Position;
                second = sound.Play(clip, new PlayOptions { From = from, FadeIn = 0.3 });
            }
            while (first.Position != from);
            first.FadeOut(0.3);
            wait(0.6);
        });
        // Two equal waves in step add up to nearly full strength while one fades out and the other
        // in. Out of step they would partly cancel and the weakest peak would drop.
        Assert.InRange(Measure(heard.AsSpan(2400..^4800)).Weakest, TonePack.Strength * 0.85f, TonePack.Strength * 1.05f);
    }

    [Fact]
    public void AClipIsHeardToItsLastSample()
    {
        using var tones = new TonePack();
        var heard = Recording.Of(tones.Folder, (sound, library, wait) =>
        {
            var voice = sound.Play(library.Load("Tones/short").Clip!, new PlayOptions());
            wait(0.5);
            sound.Paused = true;
            wait(0.3);
            Assert.True(voice.IsPlaying);
            sound.Paused = false;
            wait(0.8);
            Assert.False(voice.IsPlaying);
        });
        // The clip has 48000 samples. The pause adds only zeros, which are not counted, and up to
        // 100 are allowed to be missing because the sine itself passes through zero.
        Assert.InRange(heard.Count(static x => x != 0), 47900, 48000);
    }

    [Fact]
    public void WithoutASoundCardTimePassesInSilence()
    {
        using var tones = new TonePack();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "no such driver"u8);
        using var app = new App();
        var library = new AudioLibrary(tones.Folder);
        var voice = AudioOutput.Start(new SdlAudioDevice(library)).Play(library.Find("Tones/short")!, new PlayOptions());
        // No frame is run here, so the voice has to end by the device's own timing. The clip lasts
        // one second; the limit of 60 keeps a voice that never ends from hanging the test.
        var clock = Stopwatch.StartNew();
        while (voice.IsPlaying && clock.Elapsed.TotalSeconds < 60) Thread.Sleep(5);
        Assert.False(voice.IsPlaying);
        Assert.True(clock.Elapsed.TotalSeconds > .9);
    }

    [Theory]
    [InlineData("Tones/short")]
    [InlineData("Tones/long")]
    public void ADamagedClipEndsAtOnce(string address)
    {
        using var tones = new TonePack();
        // The index at the start takes 67 bytes and stays whole, so the clips are still found and
        // the damage shows only when their packets are read.
        using (var pack = File.OpenWrite(tones.Pack)) pack.SetLength(1000);
        var heard = Recording.Of(tones.Folder, (sound, library, wait) =>
        {
            var voice = sound.Play(library.Find(address)!, new PlayOptions { Loop = true });
            wait(0.3);
            Assert.False(voice.IsPlaying);
        });
        Assert.Empty(heard);
    }

    /// <summary>Upward crossings of zero, the largest step between two samples, the lowest peak of any 10 ms.</summary>
    static (int Crossings, float Steepest, float Weakest) Measure(ReadOnlySpan<float> sound)
    {
        var crossings = 0;
        var steepest = 0f;
        var weakest = 1f;
        var peak = 0f;
        for (var i = 1; i < sound.Length; i++)
        {
            // The uneven comparison counts a wave once even if a sample is exactly zero.
            if (sound[i - 1] < 0 && sound[i] >= 0) crossings++;
            steepest = Math.Max(steepest, Math.Abs(sound[i] - sound[i - 1]));
            peak = Math.Max(peak, sound[i]);
            // A window of 480 samples holds several whole waves of these tones, so its highest
            // sample is close to the true peak. A last window that is not full is left out, and
            // fewer than 481 samples leave the result at its start value of 1.
            if (i % 480 != 0) continue;
            weakest = Math.Min(weakest, peak);
            peak = 0;
        }
        return (crossings, steepest, weakest);
    }
}
