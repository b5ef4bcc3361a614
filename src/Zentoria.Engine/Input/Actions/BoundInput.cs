using System.Numerics;

namespace Zentoria.Engine.Input.Actions;

/// <summary>A binding that found its controls on the devices at hand.</summary>
abstract class BoundInput(InputBinding binding)
{
    readonly float factor = ValueProcessors.Parse(binding.EffectiveProcessors);

    public bool ActsAtRelease { get; } = binding.EffectiveInteractions switch
    {
        "" => false,
        "release" => true,
        var other => throw new FormatException(
            $"The interaction '{other}' of the binding '{binding.EffectivePath}' is unknown; leave it empty or write 'release'."),
    };

    public Vector2 Read() => ReadControls() * factor;

    protected abstract Vector2 ReadControls();
}

sealed class BoundControl(InputBinding binding, InputControl control) : BoundInput(binding)
{
    protected override Vector2 ReadControls() => control.State;
}

/// <summary>Buttons that pull the value to one side each.</summary>
sealed class BoundComposite(InputBinding binding) : BoundInput(binding)
{
    readonly List<(InputControl Control, Vector2 Side)> parts = [];

    public void Add(InputControl control, string role) => parts.Add((control, SideOf(role)));

    protected override Vector2 ReadControls()
    {
        Vector2 most = default, least = default;
        foreach (var (control, side) in parts)
        {
            if (control.Magnitude < InputControl.PressPoint) continue;
            most = Vector2.Max(most, side);
            least = Vector2.Min(least, side);
        }
        var sum = most + least;
        return sum == Vector2.Zero ? sum : Vector2.Normalize(sum);
    }

    static Vector2 SideOf(string role) => role.ToLowerInvariant() switch
    {
        "up" => Vector2.UnitY,
        "down" => -Vector2.UnitY,
        "left" or "negative" => -Vector2.UnitX,
        "right" or "positive" => Vector2.UnitX,
        _ => throw new FormatException($"A composite has no part '{role}', only up, down, left, right, or negative and positive."),
    };
}
