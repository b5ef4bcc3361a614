namespace Zentoria.World.Interaction;

/// <summary>How far the player gets from where they stand, in tiles.</summary>
static class Reach
{
    /// <summary>So near one goes to somebody or something.</summary>
    public const float Arm = 1.2f;

    /// <summary>Whoever one looks at hears one from here.</summary>
    public const float Earshot = 2.5f;

    /// <summary>They also do over the counter or hearth at which one stands.</summary>
    public const float AcrossTable = 3.7f;

    /// <summary>From the boat one gets at what stands on either bank of a canal.</summary>
    public const float AcrossCanal = 3.2f;

    /// <summary>Whoever has gone less far still stands where they did.</summary>
    public const float Step = .3f;
}
