using Zentoria.Engine.Canvas;

namespace Zentoria.World.Things;

/// <summary>Texts are drawn over people: what is written on the ground is gone while the player stands on it or before it.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class LetterOnGround : Component
{
    const float halfWidth = .7f, height = 1.8f, behindFeet = .3f;

    SceneObject? player;

    protected override void OnStart() => player = App.Current.Scenes.FindByTag("Player");

    protected override void OnLateFrame() => Get<CanvasGroup>()!.Alpha = IsCovered() ? 0 : 1;

    bool IsCovered()
    {
        if (player is null) return false;
        var from = Transform.Position - player.Transform.Position;
        return Math.Abs(from.X) < halfWidth && from.Y is > -behindFeet and < height;
    }
}
