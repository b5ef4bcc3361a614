using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>Something round that is seen to roll: the farther it goes, the farther its pictures go round.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class RollingPicture : Component
{
    [Authored] Sprite[] _pictures = [];
    [Authored] float _distanceEach = .25f;

    Vector2 last;
    float gone;

    protected override void OnStart() => last = Place;

    Vector2 Place => Transform.Position.ToVector2();

    protected override void OnFrame()
    {
        if (Place == last) return;
        gone += Vector2.Distance(Place, last);
        last = Place;
        Get<SpriteRenderer>()!.Sprite = _pictures[(int)(gone / _distanceEach) % _pictures.Length];
    }
}
