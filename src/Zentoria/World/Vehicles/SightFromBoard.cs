using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Things;

namespace Zentoria.World.Vehicles;

/// <summary>Lets the player look at one thing, or speak to somebody, within reach of the vehicle only, when it stops beside them.</summary>
[Requires(typeof(PassengerCarrier)), Requires(typeof(DirectionDataContainer))]
public sealed class SightFromBoard : Component
{
    const double stopSec = .5;
    const float reach = 4;

    [Authored] string _thing = "";
    /// <summary>The secret behind it; once found, nobody is stopped any more. Without one, everything is said once.</summary>
    [Authored] string _until = "";

    DialogueNodeData? said;

    protected override void OnCreated() =>
        Get<DirectionDataContainer>()!.IsMoving.Changes.Debounce(TimeSpan.FromSeconds(stopSec)).Where(static isMoving => !isMoving)
            .Subscribe(_ => Stop()).AddTo(this);

    void Stop()
    {
        if (StoryConditions.Instance.HasHappened(_until) || Get<PassengerCarrier>()!.Passengers.FirstOrDefault(static x => x.IsPlayer) is not { } player)
            return;
        var thing = App.Current.Scenes.FindComponents<WorldInteractable>().Find(x => x.Object.Name == _thing);
        if (thing is null || thing.Transform.Position.ToVector2().DistanceTo(Transform.Position.ToVector2()) >= reach) return;
        var next = thing.Get<IDialogueSelector>()?.GetDialogue();
        if (_until == "" && next == said) return;
        said = next;
        player.Object.Get<Interactor>()!.Interact(thing);
    }
}
