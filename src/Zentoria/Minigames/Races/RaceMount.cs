using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;
using Zentoria.World.Grounds;

namespace Zentoria.Minigames.Races;

/// <summary>What the player rides as long as the race lasts. Nobody hears steps from a saddle.</summary>
public sealed class RaceMount : Component
{
    const string playerTag = "Player";

    /// <summary>Going right.</summary>
    [Authored] Sprite _side = null!;
    [Authored] Sprite _front = null!;

    static readonly Vector3 below = new(0, -.35f, 0);

    SceneObject? mount;
    StepSoundHandler? steps;

    protected override void OnStart()
    {
        var player = App.Current.Scenes.FindByTag(playerTag)!;
        mount = player.AddChild("Mount");
        mount.Transform.LocalPosition = below;
        var drawing = mount.AddComponent<SpriteRenderer>();
        player.Get<DirectionDataContainer>()!.DirectionProperty.Subscribe(facing =>
            (drawing.Sprite, drawing.FlipX) = (facing is Direction2D.Left or Direction2D.Right ? _side : _front, facing == Direction2D.Left)).AddTo(this);
        steps = player.GetInChildren<StepSoundHandler>()!;
        steps.Enabled = false;
    }

    protected override void OnDestroyed()
    {
        mount?.Destroy();
        steps?.Enabled = true;
    }
}
