/*
 * Subscribes to the direction in a container on its parents and, for each value, sets rotation and
 * both mirror flags by comparing it with the direction the sprite is drawn for.
 */
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Directions;

/// <summary>Turns and mirrors a sprite that is drawn for one direction only.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class SpriteFliperAccordingToDirection : Component
{
    [Authored] Direction2D _defaultDirection = Direction2D.Right;
    [Authored] bool _allowRotate = true;

    protected override void OnCreated()
    {
        var renderer = Get<SpriteRenderer>()!;
        GetInParents<DirectionDataContainer>()!.DirectionProperty.Subscribe(direction =>
        {
            Transform.LocalRotation = GetRotation(direction);
            renderer.FlipX = GetFlipX(direction);
            renderer.FlipY = GetFlipY(direction);
        }).AddTo(this);
    }

    /// <summary>
    /// Only Y counts: drawn for Right, a direction with greater Y gives 90, a lesser one -90, and
    /// an equal one 0, so Left is handled by FlipX alone.
    /// </summary>
    public float GetRotation(Direction2D direction) =>
        _allowRotate ? 90 * Math.Sign(direction.ToVector2().Y - _defaultDirection.ToVector2().Y) : 0;

    public bool GetFlipX(Direction2D direction) =>
        (direction, _defaultDirection) is (Direction2D.Left, Direction2D.Right) or (Direction2D.Right, Direction2D.Left);

    public bool GetFlipY(Direction2D direction) =>
        (direction, _defaultDirection) is (Direction2D.Down, Direction2D.Up) or (Direction2D.Up, Direction2D.Down);
}
