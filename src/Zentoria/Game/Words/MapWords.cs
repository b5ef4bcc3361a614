using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Maps;

namespace Zentoria.Game.Words;

/// <summary>Lets the player name the things of a map. What has a text of its own keeps that instead.</summary>
[Requires(typeof(TileMap))]
public sealed class MapWords : Component
{
    const float onIt = .5f;

    [Authored] SpriteVocabularyListData _words = null!;
    [Authored] Template _word = null!;

    protected override void OnCreated()
    {
        var presence = new StoryPresence(this);
        var things = Get<TileMap>()!.Scene.Rooms.SelectMany(static x => x.Things).ToArray();
        // Whoever turns to a seat that is taken means the person.
        var taken = things.Where(static x => x.IsPasserBy && x.Posture != MapPosture.Stands).SelectMany(static x => x.Places).ToArray();
        foreach (var thing in things)
        {
            if (thing.Motion is not null || thing.Talks.Any(static x => x.Kind != "says")) continue;
            foreach (var where in thing.Places.Where(x => !taken.Any(person => person.At.DistanceTo(x.At) < onIt)))
            {
                var drawing = new Sprite("world/" + where.File);
                if (_words.GetWordKey(drawing) is { Length: > 0 } key) presence.Add(Thing(key, drawing, thing.Size ?? 1), where.At, thing.Limits);
            }
        }
    }

    SceneObject Thing(string key, Sprite drawing, float size)
    {
        var thing = _word.Build();
        thing.Name = key;
        thing.Get<SpriteRenderer>()!.Sprite = drawing;
        thing.Get<VocabularyInteractable>()!.Size = size;
        thing.Get<BoxCollider>()!.Size = new Vector2(drawing.Size.Width / Sprite.PixelsPerUnit, 1);
        return thing;
    }
}
