using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.World.Skins;

namespace Zentoria.World.Maps;

/// <summary>The player's own shoes, in a house that has a spot <c>shoes</c> for them.</summary>
[Requires(typeof(TileMap))]
public sealed class ShoesAtTheDoor : Component
{
    [Authored] SkinSavedDataHolder _player = null!;

    protected override void OnStart()
    {
        if (Get<TileMap>()!.Scene.SpotCalled("shoes") is not { } spot) return;
        var pair = Object.AddChild("Shoes");
        pair.Transform.Position = new Vector3(spot.At, 0);
        var drawn = pair.AddComponent(new PersonRenderer { Facing = spot.Facing, HasShadow = false, Look = ShoesOf(_player.Skin) });
        _player.OnSkinSavedObservable().Subscribe(skin => drawn.Look = ShoesOf(skin)).AddTo(this);
    }

    static PersonLook ShoesOf(CharacterSkin skin) => WorldSystem.Instance.People.ShoesAlone(skin.ToLook());
}
