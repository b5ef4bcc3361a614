using System.Numerics;

namespace Zentoria.Engine.World.Drawing;

/// <summary>
/// Layers from the back to the front. Only in <see cref="Standing"/> does the place on the ground decide; a <see cref="Sign"/> is for the player, and no night
/// darkens it.
/// </summary>
public enum WorldLayer { Behind, Ground, Flat, Wall, Standing, Over, Sign }

/// <summary>Something a <see cref="WorldView"/> draws as one unit.</summary>
public abstract class WorldItem
{
    public WorldLayer Layer { get; set; } = WorldLayer.Standing;

    /// <summary>The height of the feet in the world: who stands lower is nearer and hides the others.</summary>
    public float Depth { get; set; }

    /// <summary>Decides between equal depths, and everywhere but among standing things.</summary>
    public int Order { get; set; }

    public bool Visible { get; set; } = true;

    /// <summary>Takes its place for this moment, before the things are ordered.</summary>
    public virtual void Move(double time) { }

    public abstract void Draw(WorldCanvas canvas);

    /// <summary>Adds its own light to a dark world.</summary>
    public virtual void Shine(LightMap map) { }

    /// <summary>Whether a part of it can be in the picture; only asked of what has images to prepare.</summary>
    public virtual bool IsSeen(WorldCanvas canvas) => false;

    /// <summary>Whether something of it is drawn over this point of the world.</summary>
    public virtual bool Covers(Vector2 point) => false;

    public virtual bool IsHouse => false;

    /// <summary>Makes its images for this size of tile; may run beside other items on another thread.</summary>
    public virtual void Prepare(int tile) { }

    internal int CompareTo(WorldItem other)
    {
        var layer = (int)Layer - (int)other.Layer;
        if (layer != 0) return layer;
        var depth = Layer == WorldLayer.Standing ? other.Depth.CompareTo(Depth) : 0;
        return depth != 0 ? depth : Order.CompareTo(other.Order);
    }
}
