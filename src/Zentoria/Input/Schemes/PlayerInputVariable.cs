using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Schemes;

/// <summary>Leads to the player's controls from anywhere; may hold nothing.</summary>
public sealed class PlayerInputVariable : RuntimeVariable<PlayerInput?>;

[Requires(typeof(PlayerInput))]
public sealed class PlayerInputVariableSetter : Component
{
    [Authored] PlayerInputVariable _variable = null!;

    protected override void OnCreated() => _variable.SetValue(Get<PlayerInput>());
}

public static class PlayerInputExtensions
{
    /// <summary>Empty without a player or before a scheme was chosen.</summary>
    public static string GetEffectiveControlScheme(this PlayerInput? playerInput) => playerInput == null ? "" : playerInput.CurrentControlScheme;

    public static bool IsGamepadCurrentControl(this PlayerInput? playerInput) => playerInput.GetEffectiveControlScheme() == ControlSchemes.Gamepad;
}
