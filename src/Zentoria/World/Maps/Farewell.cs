using SkiaSharp;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Maps;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>The last one sees of somebody whom the story has taken away: a few steps to where there is room, fainter and fainter.</summary>
/// <param name="player">Nobody leaves through whoever looks after them.</param>
/// <param name="screens">Nobody begins to leave behind a lesson or in the middle of a talk.</param>
/// <param name="isElsewhere">Whoever is to be seen a few steps away as well has not left, or has come back for the next scene.</param>
public sealed class Farewell(PersonRenderer leaving, Vector2 player, UIScreenStack screens, Func<bool> isElsewhere) : Component
{
    const float seconds = 1.4f;
    const float pace = 2;
    const float inTalk = 3.5f;

    readonly List<SpriteRenderer> belongings = [];
    PersonRenderer picture = null!;
    Vector2 way;
    float passed;

    public string Who { get; } = leaving.Object.Name;

    protected override void OnCreated()
    {
        Transform.Position = leaving.Transform.Position;
        var place = Transform.Position.ToVector2();
        var room = GetInParents<TileMap>()!.Room;
        var floor = new MapFloor(room, StoryConditions.Instance.IsNow);
        // Straight on, or away from whom they have just talked to.
        var ahead = leaving.Facing.ToDirection().ToVector2();
        var wanted = place.DistanceTo(player) > inTalk || Vector2.Dot(ahead, player - place) < 0 ? ahead : Vector2.Normalize(place - player + new Vector2(.01f));
        // Whoever stands at a door or at the stairs is gone through them.
        if (!room.Areas.Any(x => x.Kind == MapAreaKind.Exit && x.Bounds.Grown(.5f).Contains(place)))
            way = Enum.GetValues<Direction2D>().Select(static x => x.ToVector2()).Where(x => floor.IsFree(place + x * pace * seconds) && floor.IsFree(place + x * pace * seconds / 2))
                .OrderByDescending(x => Vector2.Dot(x, wanted)).FirstOrDefault();
        picture = Object.AddComponent(new PersonRenderer { Look = leaving.Look, Facing = way == Vector2.Zero ? leaving.Facing : way.ToDirection().ToFacing() });
        if (way == Vector2.Zero) (picture.Nearer, picture.Posture) = (leaving.Nearer, leaving.Posture);
        // A bicycle, or what a scene has put into their hands.
        foreach (var thing in leaving.Object.Children)
            if (thing.Get<SpriteRenderer>() is { Sprite: { } sprite } renderer && sprite.Path == "world/props/" + thing.Name) Take(thing, renderer);
    }

    void Take(SceneObject thing, SpriteRenderer renderer)
    {
        var taken = Object.AddChild("Belonging");
        (taken.Transform.LocalPosition, taken.Transform.LocalScale) = (thing.Transform.LocalPosition, thing.Transform.LocalScale);
        belongings.Add(taken.AddComponent(new SpriteRenderer { Sprite = renderer.Sprite, SortingLayer = renderer.SortingLayer, FlipX = way == Vector2.Zero ? renderer.FlipX : way.X < 0 }));
    }

    protected override void OnFrame()
    {
        if (isElsewhere())
        {
            Object.Destroy();
            return;
        }
        if (passed == 0 && !screens.IsEmpty) return;
        passed += App.Current.Time.DeltaTime;
        if (passed >= seconds)
        {
            Object.Destroy();
            return;
        }
        picture.Opacity = 1 - passed / seconds;
        foreach (var thing in belongings) thing.Color = SKColors.White.WithAlpha((byte)(picture.Opacity * byte.MaxValue));
        if (way == Vector2.Zero) return;
        Transform.Position += new Vector3(way * pace * App.Current.Time.DeltaTime, 0);
        picture.Step = PersonItem.StepAt(passed);
    }
}
