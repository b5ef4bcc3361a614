using System.Collections;

namespace Zentoria.Engine.Scenes;

/// <summary>Steps that go on from frame to frame; yield it from another routine to wait for its end.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    Wait? wait;
    Routine? awaited;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }

    public bool IsRunning { get; private set; } = true;

    public void Stop() => IsRunning = false;

    /// <summary>Goes on until something has to be waited for.</summary>
    internal void Advance()
    {
        while (IsRunning)
        {
            if (awaited is { IsRunning: true } || wait is { IsOver: false }) return;
            awaited = null;
            wait = null;
            if (!steps.TryPeek(out var current))
            {
                IsRunning = false;
                return;
            }
            if (!current.MoveNext())
            {
                steps.Pop();
                continue;
            }
            switch (current.Current)
            {
                case Wait next:
                    wait = next;
                    break;
                case Routine next:
                    awaited = next;
                    break;
                case IEnumerator inner:
                    steps.Push(inner);
                    break;
                default:
                    return;
            }
        }
    }
}
