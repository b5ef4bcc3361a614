using Zentoria.Engine.Core;

namespace Zentoria.Engine.Audio;

public enum AudioLoadState { Empty, Running, Succeeded, Failed }

/// <summary>A clip on its way into memory. Its reader learns of the end in a frame, or at once when it has come.</summary>
public sealed class AudioLoad
{
    readonly List<Action<AudioLoad>> waiting = [];

    internal AudioLoad() { }

    public AudioLoadState State { get; private set; } = AudioLoadState.Running;

    /// <summary>Null until the load has succeeded, and after its release.</summary>
    public AudioClip? Clip { get; private set; }

    public bool IsValid => State != AudioLoadState.Empty;

    public void WhenDone(Action<AudioLoad> action)
    {
        if (State == AudioLoadState.Running) waiting.Add(action);
        else if (IsValid) action(this);
    }

    /// <summary>Gives the clip up; who still waits is not called any more.</summary>
    public void Release()
    {
        State = AudioLoadState.Empty;
        Clip = null;
        waiting.Clear();
    }

    internal void Finish(AudioClip? clip)
    {
        if (!IsValid) return;
        Clip = clip;
        State = clip is null ? AudioLoadState.Failed : AudioLoadState.Succeeded;
        foreach (var action in waiting.ToArray()) Guard.Run((action, this), static x => x.action(x.Item2));
        waiting.Clear();
    }
}
