using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>A person in a world: one image a pose, chosen by direction and step.</summary>
public sealed class PersonItem(PersonSprites sprites, PersonLook look) : WorldItem
{
    const double stepSeconds = .15;
    const float halfWidth = .45f, height = 1.9f;
    const int posesEach = 12, postures = 3;

    readonly ArtImage?[] poses = new ArtImage?[2 * postures * posesEach];
    PersonLook look = look;
    bool shadow = true;
    int tile;
    MapMotion? motion;
    Wanderer? wanderer;
    Vector2 home;

    /// <summary>The component whose place and pose it takes each frame.</summary>
    internal PersonRenderer? Follow { get; init; }

    public Vector2 Position { get; set; }
    public MapFacing Facing { get; set; }

    /// <summary>1 stands, 2 and 3 have a foot in front.</summary>
    public int Step { get; set; } = 1;

    /// <summary>Drawn as if standing so much lower.</summary>
    public float Nearer { get; set; }

    public MapPosture Posture { get; set; }

    /// <summary>Has something in both hands.</summary>
    public bool Holds { get; set; }

    public PersonLook Look
    {
        get => look;
        set
        {
            look = value;
            Array.Clear(poses);
        }
    }

    public bool Shadow
    {
        get => shadow;
        set
        {
            shadow = value;
            Array.Clear(poses);
        }
    }

    /// <summary>The step of somebody who has walked for so long.</summary>
    public static int StepAt(double seconds) => ((long)(seconds / stepSeconds) & 3) switch { 1 => 2, 3 => 3, _ => 1 };

    /// <summary>How much higher than the ground somebody stands, on an arched bridge.</summary>
    public float Lift { get; private set; }

    public override void Prepare(int tile)
    {
        SetTile(tile);
        if (wanderer is null && motion is null)
            Pose();
        else
            for (var pose = 0; pose < posesEach; pose++)
                Pose(pose);
    }

    public override void Move(double time)
    {
        if (wanderer is not null)
            Wander(time);
        else if (motion is not null)
            GoAlong(time);
        else if (Follow is not null)
            (Position, Facing, Step, Nearer, Posture, Holds) = (Follow.Place, Follow.Facing, Follow.Step, Follow.Nearer, Follow.Posture, Follow.Holds);
        // Whoever turns their back to us has that of the chair in front of it.
        Depth = Position.Y - (Posture == MapPosture.Sits && Facing == MapFacing.Up ? 0 : Nearer);
        Lift = 0;
        if (Follow is not { IsOnFoot: true } || WorldSystem.Instance.Floor?.Arch(Position) is not { Height: > 0 } arch) return;
        Depth = Position.Y - arch.Nearer;
        Lift = arch.Height;
        Position += new Vector2(0, Lift);
    }

    public override bool IsSeen(WorldCanvas canvas) => canvas.Sees(Position, 4, 4);

    public override bool Covers(Vector2 point) => point - Position is { X: > -halfWidth and < halfWidth, Y: > 0 and < height };

    public override void Draw(WorldCanvas canvas)
    {
        if (!IsSeen(canvas)) return;
        SetTile(canvas.View.Tile);
        if (Follow is not { Opacity: < 1 })
        {
            canvas.Draw(Pose(), canvas.Pixel(Position));
            return;
        }
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(Math.Max(0, Follow.Opacity) * 255)) };
        canvas.Draw(Pose(), canvas.Pixel(Position), paint);
    }

    internal PersonItem Placed(MapThing thing, MapPlace place, MapFloor floor)
    {
        home = Position = place.At;
        (Facing, Step, Nearer, Posture, shadow) = (thing.Facing, thing.Step, thing.Nearer, thing.Posture, thing.Shadow);
        Depth = home.Y - Nearer;
        if (thing.Size is { } size) look = new PersonLook(look.Layers, size);
        if (thing.Motion is { Kind: MapMotionKind.Wanders } wandering)
            wanderer = new Wanderer(home, wandering.By.X, floor, Order);
        else
            motion = thing.Motion;
        return this;
    }

    void SetTile(int wanted)
    {
        if (tile == wanted) return;
        tile = wanted;
        Array.Clear(poses);
    }

    ArtImage Pose() => Pose(((Holds ? postures : 0) + (int)Posture) * posesEach + (int)Facing * 3 + Step - 1);

    /// <summary>A seat throws the shadow of whoever is on it.</summary>
    ArtImage Pose(int pose)
    {
        var posture = (MapPosture)(pose / posesEach % postures);
        return poses[pose] ??= sprites.Figure(look, (MapFacing)(pose % posesEach / 3), pose % 3 + 1, tile, shadow && posture == MapPosture.Stands, posture,
            pose >= postures * posesEach);
    }

    void Wander(double time)
    {
        var place = wanderer!.At(time);
        Position = place.Point;
        Step = place.Walks ? StepAt(time) : 1;
        if (place.Walks) Facing = Towards(place.Way);
    }

    void GoAlong(double time)
    {
        (Position, var back) = MapMotions.At(home, motion!, time);
        Facing = Towards(back ? -motion!.By : motion!.By);
        Step = StepAt(time);
    }

    static MapFacing Towards(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y)
        ? way.X > 0 ? MapFacing.Right : MapFacing.Left
        : way.Y > 0 ? MapFacing.Up : MapFacing.Down;
}
