using Zentoria.Engine.Audio;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Contacts;

namespace Zentoria.Minigames.Races;

/// <summary>The rings of a race, to be passed one after the other.</summary>
[Requires(typeof(TriggerOn2DPathFollowed)), Requires(typeof(AudioSource))]
public sealed class RaceRings : Component
{
    [Authored] Template _ring = null!;
    [Authored] Sprite _passedSprite = null!;
    [Authored] SceneObject _next = null!;
    [Authored] GameSound _passedSound = null!;

    int passed;

    TriggerOn2DPathFollowed Path => field ??= Get<TriggerOn2DPathFollowed>()!;

    public int Count => Path.Checkpoints.Count;
    public int Passed => passed;

    public void Lay(IEnumerable<Vector2> places)
    {
        foreach (var place in places)
        {
            var ring = SceneObject.Instantiate(_ring, Object);
            ring.Transform.Position = new Vector3(place, 0);
            Path.Checkpoints.Add(ring);
        }
        PointAtNext();
    }

    protected override void OnFrame()
    {
        if (Path.Passed == passed) return;
        Path.Checkpoints[passed++].Get<SpriteRenderer>()!.Sprite = _passedSprite;
        Get<AudioSource>()!.PlayGameSound(_passedSound);
        PointAtNext();
    }

    void PointAtNext()
    {
        if (passed < Count) _next.Transform.Position = Path.Checkpoints[passed].Transform.Position;
    }
}
