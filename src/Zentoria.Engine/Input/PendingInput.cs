using System.Numerics;

namespace Zentoria.Engine.Input;

/// <summary>News of a device, kept until the input step of the frame.</summary>
readonly record struct PendingInput(InputDevice Device)
{
    public InputControl? Control { get; init; }
    public Vector2 Value { get; init; }
    public string? Text { get; init; }
    public TextComposition? Composition { get; init; }
    public long Finger { get; init; }
    public TouchPhase Phase { get; init; }

    /// <summary>The system's answer to something the game did: nobody used the device.</summary>
    public bool IsEcho { get; init; }
}
