using Zentoria.World.Interaction;

namespace Zentoria.World.Things;

/// <summary>Its place is that of something in the map, and is written there alone.</summary>
public sealed class StandsAtThing : Component
{
    [Authored] string _thing = "";

    protected override void OnCreated() => Transform.Position = App.Current.Scenes.FindComponents<IInteractable>(includeInactive: true)
        .First(x => x.Transform.Object.Name == _thing).Transform.Position;
}
