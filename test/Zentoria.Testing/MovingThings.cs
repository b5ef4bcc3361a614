using System.Numerics;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Plays;

namespace Zentoria.Testing;

/// <summary>What a small scene moves, it moves to be seen: inside the picture, and behind no bar.</summary>
public sealed class MovingThings(TestGame game)
{
    const float tile = 64;
    /// <summary>Nobody misses the tips of somebody's ears.</summary>
    const float rim = .1f;

    readonly Dictionary<SceneObject, Vector2> places = [];

    /// <summary>Those that have moved since the last look, and are not to be seen as a whole.</summary>
    public List<StagingFault> OutOfSight(string scene)
    {
        var hidden = new List<StagingFault>();
        if (game.App.Scenes.FindComponent<PlayStage>() is not { IsDark: false } stage || game.App.Scenes.FindComponent<TileMap>() is not { } map)
            places.Clear();
        else foreach (var thing in stage.Object.Children)
        {
            if (!thing.ActiveInHierarchy || thing.Get<SpriteRenderer>()?.Sprite is not { } drawing) continue;
            var at = thing.Transform.Position.ToVector2();
            // Beside somebody who is not here it lies nowhere.
            if (!map.Room.Bounds.Contains(at)) continue;
            if (places.TryGetValue(thing, out var before) && before != at && !IsSeen(at, SizeOf(drawing)))
                hidden.Add(new(scene, thing.Name, "moves out of sight"));
            places[thing] = at;
        }
        return hidden;
    }

    static Vector2 SizeOf(Sprite drawing) => ArtLibrary.Instance.Picture(drawing.Path).Size is var size ? new Vector2(size.Width, size.Height) / tile : default;

    static bool IsSeen(Vector2 feet, Vector2 size) =>
        IsSeen(feet + new Vector2(size.X * (rim - .5f), size.Y * rim)) && IsSeen(feet + new Vector2(size.X * (.5f - rim), size.Y * (1 - rim)));

    static bool IsSeen(Vector2 place) => WorldCamera.Current is { } camera && camera.Sees(place) && !Watcher.IsBehindBar(camera.WorldToScreen(place));
}
