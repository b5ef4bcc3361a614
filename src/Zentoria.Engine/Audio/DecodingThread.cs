using System.Collections.Concurrent;

namespace Zentoria.Engine.Audio;

/// <summary>Gives voices their sound: short clips whole, long ones piece by piece while they play.</summary>
sealed class DecodingThread : IDisposable
{
    static readonly TimeSpan rest = TimeSpan.FromMilliseconds(100);

    readonly AudioLibrary library;
    readonly ConcurrentQueue<SdlVoice> arrived = new();
    readonly List<(SdlVoice Voice, StreamedSamples Samples)> streams = [];
    readonly AutoResetEvent wake = new(false);
    readonly Thread thread;
    volatile bool ends;

    public DecodingThread(AudioLibrary library)
    {
        this.library = library;
        thread = new Thread(Run) { IsBackground = true, Name = "Sound decoding", Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public void Add(SdlVoice voice)
    {
        arrived.Enqueue(voice);
        wake.Set();
    }

    public void Dispose()
    {
        ends = true;
        wake.Set();
    }

    void Run()
    {
        while (!ends)
        {
            while (arrived.TryDequeue(out var voice)) Begin(voice);
            streams.RemoveAll(static x => x.Voice.HasEnded);
            var busy = false;
            foreach (var (voice, samples) in streams) busy |= Fill(voice, samples);
            if (!busy) wake.WaitOne(streams.Count > 0 ? rest : Timeout.InfiniteTimeSpan);
        }
    }

    void Begin(SdlVoice voice)
    {
        if (voice.Clip.IsShort)
        {
            if (library.Decode(voice.Clip) is { } whole) voice.Samples = new DecodedSamples(whole, voice.Clip.Channels);
            else voice.GiveUp();
            return;
        }
        try
        {
            var samples = new StreamedSamples(voice.Clip.Read(), voice.Position);
            samples.Fill();
            voice.Samples = samples;
            streams.Add((voice, samples));
        }
        catch (Exception e)
        {
            Fail(voice, e);
        }
    }

    bool Fill(SdlVoice voice, StreamedSamples samples)
    {
        try
        {
            return samples.Fill();
        }
        catch (Exception e)
        {
            Fail(voice, e);
            return false;
        }
    }

    void Fail(SdlVoice voice, Exception e)
    {
        library.Report(voice.Clip.Address, e.Message);
        voice.GiveUp();
    }
}
