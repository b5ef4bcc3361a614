using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;

namespace Zentoria.Game.Player;

/// <summary>Notices that the player has walked, steered or turned to somebody, for explanations that ask for it.</summary>
[Requires(typeof(DirectionDataContainer)), Requires(typeof(Interactor))]
public sealed class WalkingNotice : Component
{
    [Authored] UIScreenStack _stack = null!;

    readonly SerialDisposable ride = new();

    protected override void OnStart()
    {
        ride.AddTo(this);
        Watch(Get<DirectionDataContainer>()!).AddTo(this);
        Get<PotentialPassenger>()?.OnBoardEvent.Subscribe(x => ride.Disposable = Watch(x.Get<DirectionDataContainer>()!)).AddTo(this);
        // A talk, a scene or the menu begins: an explanation would lie over it.
        Get<Interactor>()!.Enabled.Changes.Where(static x => !x).Subscribe(static _ => TutorialManager.Instance?.Note(TutorialDeeds.Talk)).AddTo(this);
        _stack.Stack.CountValue.Where(static x => x > 0).Subscribe(static _ => TutorialManager.Instance?.Note(TutorialDeeds.Walk)).AddTo(this);
    }

    /// <summary>Waits for the first stop: with the first step the explanation would go before anybody has read it.</summary>
    static IDisposable Watch(DirectionDataContainer steered) =>
        steered.IsMoving.Changes.Where(static x => !x).Subscribe(static _ => TutorialManager.Instance?.Note(TutorialDeeds.Walk));
}
