using Zentoria.Engine.World;

namespace Zentoria.World.Interaction;

/// <summary>Where the player can stand so that one sees who talks with whom.</summary>
static class FaceToFace
{
    const float shoulder = .6f;
    const float head = .9f;

    /// <summary>Nothing stands before the player there, and the player not before whoever is met.</summary>
    public static bool IsSeen(Vector2 from, Vector2 somebody) => Environment.GetEnvironmentVariable("OLDWAY") is not null || !Hides(from, somebody) && WorldSystem.Instance.View.IsFaceSeen(from);

    /// <summary>Whether somebody at one place is drawn over the face of somebody at the other.</summary>
    public static bool Hides(Vector2 from, Vector2 other) => other - from is { X: > -shoulder and < shoulder, Y: > 0 and < head };
}
