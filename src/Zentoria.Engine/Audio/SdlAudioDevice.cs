/*
 * Opens SDL's preferred playback device, or SDL's dummy driver when that fails, and makes one
 * SdlVoice for each clip played. Play hands a voice its samples at once if the library already
 * holds them decoded, and otherwise queues it for the decoding thread. SDL pulls the sound from
 * the voices itself, so Advance only sweeps out those that have ended. Dispose stops the decoding
 * first, then frees the remaining voices and the device.
 */
using SDL;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;
using static SDL.SDL3;

namespace Zentoria.Engine.Audio;

/// <summary>The sound card the system prefers, also when that changes. Where there is none, voices take their time in silence.</summary>
public sealed unsafe class SdlAudioDevice : IAudioDevice
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    readonly AudioLibrary library;
    readonly DecodingThread decoding;
    readonly List<SdlVoice> voices = [];
    readonly SDL_AudioDeviceID device;
    bool paused;

    public SdlAudioDevice(AudioLibrary library)
    {
        this.library = library;
        device = Open();
        if (device == 0) device = OpenSilent();
        decoding = new DecodingThread(library);
    }

    public bool Paused
    {
        set
        {
            paused = value;
            if (value) SDL_PauseAudioDevice(device);
            else SDL_ResumeAudioDevice(device);
        }
    }

    public IDeviceVoice Play(AudioClip clip, int from, VoiceSettings settings)
    {
        var voice = new SdlVoice(device, clip, from, settings);
        voices.Add(voice);
        if (library.FindDecoded(clip) is { } samples) voice.Samples = new DecodedSamples(samples, clip.Channels);
        else decoding.Add(voice);
        return voice;
    }

    public void Advance(double seconds)
    {
        // Runs backwards because RemoveAt shifts the later voices down, and those have been
        // checked already.
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            // A paused device asks for no sound, so a stopping voice could neither fade nor end by
            // itself; it is freed here without a fade.
            if (!voice.HasEnded && !(paused && voice.IsStopping)) continue;
            voice.Free();
            voices.RemoveAt(i);
        }
    }

    /// <summary>A sound server that no longer answers must not keep the game from closing.</summary>
    public void Dispose()
    {
        decoding.Dispose();
        var closing = new Thread(Close) { IsBackground = true, Name = "Closing sound" };
        closing.Start();
        if (!closing.Join(patience)) Log.Warning("The sound card does not answer; the game closes without it.");
    }

    void Close()
    {
        foreach (var voice in voices) voice.Free();
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    static SDL_AudioDeviceID Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return 0;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = OpusTrack.Rate };
        var opened = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format);
        // Undoes the successful start, so that another attempt starts the subsystem afresh and
        // picks its driver again, this time by the hint from OpenSilent.
        if (opened == 0) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return opened;
    }

    static SDL_AudioDeviceID OpenSilent()
    {
        Log.Warning($"No sound can be heard: {SDL_GetError()}. The game goes on in silence.");
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        var opened = Open();
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        return opened != 0 ? opened : throw new SdlException("Opening a silent sound device");
    }
}
