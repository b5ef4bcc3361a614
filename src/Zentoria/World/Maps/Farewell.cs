using SkiaSharp;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>
/// The last one sees of somebody whom the story has taken away: they walk out of the picture or through a door. Where no way leads out, they fade.
/// </summary>
/// <param name="player">Where the player stands: the way out leads round them.</param>
/// <param name="screens">While one is open, such as a lesson or a talk, nobody sets out.</param>
/// <param name="isOver">Ends it early.</param>
public sealed class Farewell(PersonRenderer leaving, Vector2 player, UIScreenStack screens, Func<bool> isOver) : Component
{
    const float fading = .8f;
    const float pace = 3;
    const float inTalk = 3.5f;

    readonly List<SpriteRenderer> belongings = [];
    readonly Queue<Vector2> way = [];
    PersonRenderer picture = null!;
    float passed;
    float faded;

    public string Who { get; } = leaving.Object.Name;

    protected override void OnCreated()
    {
        Transform.Position = leaving.Transform.Position;
        var place = Transform.Position.ToVector2();
        var ahead = leaving.Facing.ToDirection().ToVector2();
        // Whoever has just talked to the player turns away from them.
        var isFacingPlayer = place.DistanceTo(player) <= inTalk && Vector2.Dot(ahead, player - place) >= 0;
        SetOut(isFacingPlayer ? Vector2.Normalize(place - player + new Vector2(.01f)) : ahead);
        picture = Object.AddComponent(new PersonRenderer { Look = leaving.Look, Facing = leaving.Facing });
        if (way.Count == 0) (picture.Nearer, picture.Posture) = (leaving.Nearer, leaving.Posture);
        // A bicycle, or what a scene has put into their hands.
        foreach (var thing in leaving.Object.Children)
            if (thing.Get<SpriteRenderer>() is { Sprite: { } sprite } renderer && sprite.Path == "world/props/" + thing.Name) Take(thing, renderer);
    }

    void SetOut(Vector2 ahead)
    {
        foreach (var step in new WayOut(GetInParents<TileMap>()!.Room, player).Find(Transform.Position.ToVector2(), ahead)) way.Enqueue(step);
    }

    void Take(SceneObject thing, SpriteRenderer renderer)
    {
        var taken = Object.AddChild("Belonging");
        (taken.Transform.LocalPosition, taken.Transform.LocalScale) = (thing.Transform.LocalPosition, thing.Transform.LocalScale);
        belongings.Add(taken.AddComponent(new SpriteRenderer { Sprite = renderer.Sprite, SortingLayer = renderer.SortingLayer, FlipX = renderer.FlipX }));
    }

    protected override void OnFrame()
    {
        if (isOver() || faded >= fading)
        {
            Object.Destroy();
            return;
        }
        if (passed == 0 && !screens.IsEmpty) return;
        passed += App.Current.Time.DeltaTime;
        if (way.Count > 0) Walk(pace * App.Current.Time.DeltaTime);
        else Fade();
    }

    void Walk(float distance)
    {
        var place = Transform.Position.ToVector2();
        var ahead = way.Peek() - place;
        if (ahead.Length() <= distance) way.Dequeue();
        else ahead *= distance / ahead.Length();
        Transform.Position += new Vector3(ahead, 0);
        if (!ahead.IsZero()) picture.Facing = ahead.ToDirection().ToFacing();
        picture.Step = PersonItem.StepAt(passed);
        foreach (var thing in belongings)
            if (MathF.Abs(ahead.X) > MathF.Abs(ahead.Y)) thing.FlipX = ahead.X < 0;
        if (!MapPeople.IsSeen(Transform.Position.ToVector2())) Object.Destroy();
        // The player may have come along and still see them.
        else if (way.Count == 0) SetOut(ahead);
    }

    void Fade()
    {
        faded += App.Current.Time.DeltaTime;
        picture.Opacity = MathF.Max(0, 1 - faded / fading);
        foreach (var thing in belongings) thing.Color = SKColors.White.WithAlpha((byte)(picture.Opacity * byte.MaxValue));
    }
}
