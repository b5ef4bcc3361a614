/*
 * Feeds one clip to an SDL stream, piece by piece, whenever SDL calls Answer. The setters, Dispose
 * and GiveUp only leave volatile fields behind, which Put reads on SDL's thread; gain, complete
 * and missed change only there once the stream is bound. Put first makes up for frames that went
 * by without samples, then weighs 16-bit samples into floats, queues them and moves the position
 * on. The owner watches HasEnded and must call Free once, which releases both the stream and the
 * handle.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zentoria.Engine.Platform.Windowing;
using static SDL.SDL3;

namespace Zentoria.Engine.Audio;

/// <summary>
/// One SDL stream. SDL asks for sound when the card needs it, on a thread of its own; the volume glides inside each answer,
/// so that neither fades nor stops click.
/// </summary>
sealed unsafe class SdlVoice : IDeviceVoice
{
    const int framesAtOnce = 512;

    /// <summary>From silent to full takes no less than five milliseconds.</summary>
    const float steepest = 1f / 240;

    readonly SDL_AudioStream* stream;
    /// <summary>
    /// Lets the static callback find this object from a plain pointer and keeps it from being
    /// collected until Free.
    /// </summary>
    readonly GCHandle self;

    /// <summary>It keeps step with another voice, so it leaves out what it missed while its clip was decoded.</summary>
    readonly bool joins;

    volatile ISamples? samples;
    volatile float targetGain;
    volatile bool loop;
    volatile bool stopping;
    volatile bool ended;
    volatile int position;
    float pitch = 1;
    float gain;
    bool complete;
    int missed;

    public SdlVoice(SDL_AudioDeviceID device, AudioClip clip, int from, VoiceSettings settings)
    {
        Clip = clip;
        position = from;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = OpusTrack.Rate };
        stream = SDL_CreateAudioStream(&format, &format);
        if (stream is null) throw new SdlException("Making an audio stream");
        self = GCHandle.Alloc(this);
        Settings = settings;
        joins = from > 0;
        // A voice that starts inside its clip would begin in the middle of a wave and click, so it
        // glides up from silence.
        gain = joins ? 0 : settings.Gain;
        // The callback is set before the stream is bound, as SDL may ask for sound from then on.
        SDL_SetAudioStreamGetCallback(stream, &Answer, GCHandle.ToIntPtr(self));
        SDL_BindAudioStream(device, stream);
    }

    public AudioClip Clip { get; }

    public ISamples? Samples { set => samples = value; }

    public VoiceSettings Settings
    {
        set
        {
            targetGain = value.Gain;
            loop = value.Loop;
            if (value.Pitch == pitch) return;
            pitch = value.Pitch;
            SDL_SetAudioStreamFrequencyRatio(stream, pitch);
        }
    }

    public int Position => position;

    public bool HasEnded => ended;

    public bool IsStopping => stopping;

    /// <summary>Fades out within the next answer; the device then frees the stream.</summary>
    public void Dispose() => stopping = true;

    /// <summary>There will be no sound.</summary>
    public void GiveUp() => ended = true;

    public void Free()
    {
        // The stream goes before the handle, because its callback looks the voice up through that
        // handle.
        ended = true;
        SDL_DestroyAudioStream(stream);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Answer(nint voice, SDL_AudioStream* stream, int bytes, int total) =>
        ((SdlVoice)GCHandle.FromIntPtr(voice).Target!).Put(bytes / sizeof(float));

    void Put(int values)
    {
        if (values <= 0 || ended) return;
        // The last samples were only queued when the clip became complete; SDL asking once more is
        // the sign to end. A stopping voice ends once it is silent, or at once if it never had
        // samples to fade.
        if (complete || (stopping && (gain == 0 || samples is null)))
        {
            ended = true;
            return;
        }
        var channels = Clip.Channels;
        var frames = values / channels;
        if (samples is not { } source)
        {
            if (joins) missed += frames;
            return;
        }
        CatchUp(source);
        if (missed > 0 || complete) return;

        var target = stopping ? 0 : targetGain;
        // Spreads the change over the whole answer, within the steepest slope. From 0 to 1 in 480
        // frames each step is 1/480; in 120 frames it is held at 1/240, so the gain reaches .5 and
        // the next answer does the rest.
        var step = Math.Clamp((target - gain) / frames, -steepest, steepest);
        var answer = stackalloc float[framesAtOnce * channels];
        while (frames > 0 && !complete)
        {
            var sound = source.Take(position, Math.Min(Math.Min(frames, framesAtOnce), Clip.Samples - position));
            // Nothing is decoded yet at this position; it stays where it is and the next answer
            // tries again.
            if (sound.IsEmpty) return;
            Weigh(sound, answer, channels, step, target);
            SDL_PutAudioStreamData(stream, (nint)answer, sound.Length * sizeof(float));
            frames -= sound.Length / channels;
            MoveOn(sound.Length / channels);
        }
    }

    void CatchUp(ISamples source)
    {
        while (missed > 0 && !complete)
        {
            var frames = source.Take(position, Math.Min(missed, Clip.Samples - position)).Length / Clip.Channels;
            if (frames == 0) return;
            missed -= frames;
            MoveOn(frames);
        }
    }

    void Weigh(ReadOnlySpan<short> sound, float* answer, int channels, float step, float target)
    {
        const float unit = 1f / 32768;
        for (var i = 0; i < sound.Length; i += channels)
        {
            // Lands exactly on the target when less than a step is left, so the gain neither
            // swings around it nor misses the test for 0 that ends a stopping voice.
            if (gain != target) gain = MathF.Abs(target - gain) <= MathF.Abs(step) ? target : gain + step;
            var weight = gain * unit;
            for (var c = 0; c < channels; c++) answer[i + c] = sound[i + c] * weight;
        }
    }

    void MoveOn(int frames)
    {
        var next = position + frames;
        if (next == Clip.Samples && loop) next = 0;
        position = next;
        if (next < Clip.Samples) return;
        complete = true;
        // Tells SDL that nothing follows, so that it also gives out what it held back for
        // resampling.
        SDL_FlushAudioStream(stream);
    }
}
