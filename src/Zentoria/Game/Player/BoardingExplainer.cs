using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.World.Vehicles;

namespace Zentoria.Game.Player;

/// <summary>Explains how to steer to whoever sits in a vehicle for the first time, unless a scene steers it.</summary>
[Requires(typeof(PotentialPassenger))]
public sealed class BoardingExplainer : TutorialStarter
{
    protected override void OnStart() => Get<PotentialPassenger>()!.OnBoardEvent
        .Where(static _ => !ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput).Subscribe(_ => Trigger(null)).AddTo(this);
}
