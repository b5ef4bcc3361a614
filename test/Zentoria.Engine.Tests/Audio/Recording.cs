using System.Runtime.InteropServices;
using System.Text;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Core;
using static SDL.SDL3;

namespace Zentoria.Engine.Tests.Audio;

/// <summary>What the sound card would have got: the real device, writing to a file. Time is what has been written, however busy the machine is.</summary>
static class Recording
{
    const double bytesPerSecond = 48000 * 2 * sizeof(float);

    /// <summary>A busy machine decodes long clips too late for a card that plays at full speed.</summary>
    static ReadOnlySpan<byte> TimesSlower => "3"u8;

    /// <summary>The left channel at 48 kHz, from the first sound to the last.</summary>
    public static float[] Of(string audioFolder, Action<AudioOutput, AudioLibrary, Action<double>> play)
    {
        var path = Path.GetTempFileName();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Encoding.UTF8.GetBytes(path + '\0'));
        SDL_SetHint(SDL_HINT_AUDIO_DISK_TIMESCALE, TimesSlower);
        try
        {
            using (var app = new App())
            {
                var library = new AudioLibrary(audioFolder, AudioLoading.AtOnce);
                var output = AudioOutput.Start(new SdlAudioDevice(library));
                play(output, library, seconds => Wait(app, path, seconds));
            }
            var both = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(path));
            var left = new float[both.Length / 2];
            for (var i = 0; i < left.Length; i++) left[i] = both[2 * i];
            var first = Array.FindIndex(left, static x => x != 0);
            return first < 0 ? [] : left[first..(Array.FindLastIndex(left, static x => x != 0) + 1)];
        }
        finally
        {
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
            SDL_ResetHint(SDL_HINT_AUDIO_DISK_TIMESCALE);
            File.Delete(path);
        }
    }

    static void Wait(App app, string path, double seconds)
    {
        var last = new FileInfo(path).Length;
        for (var left = seconds; left > 0;)
        {
            Thread.Sleep(5);
            var now = new FileInfo(path).Length;
            var passed = (now - last) / bytesPerSecond;
            if (passed == 0) continue;
            app.RunFrame(passed);
            left -= passed;
            last = now;
        }
    }
}
