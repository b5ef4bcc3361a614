using Zentoria.Toolkit.Options;

namespace Zentoria.World.Walking;

/// <summary>How the player likes to walk.</summary>
public sealed class WalkOptions : AppWide<WalkOptions>
{
    public enum Speed { Slow, Medium, Fast }

    public readonly BoolOption ClickToMoveEnabled = new("clickToMoveOption", false);
    /// <summary>Whether the player has chosen it in the options; that it is off may also come with a saved journey.</summary>
    public readonly BoolOption IsClickToMoveChosen = new("clickToMoveChosen", false);
    public readonly IntOption WalkSpeed = new("walkSpeed", 0);

    public float WalkSpeedMultiplier => GetWalkSpeedMultiplier((Speed)WalkSpeed.Value);

    public static float GetWalkSpeedMultiplier(Speed speed) => speed switch
    {
        Speed.Fast => 1.75f,
        Speed.Medium => 1.5f,
        _ => 1,
    };
}
