using Zentoria.World.Interaction;

namespace Zentoria.World.Things;

/// <summary>Its place is that of something in the map, and is written there alone.</summary>
public sealed class StandsAtThing : Component
{
    [Authored] string _thing = "";

    protected override void OnCreated()
    {
        var thing = App.Current.Scenes.FindComponents<IInteractable>(includeInactive: true).FirstOrDefault(x => x.Transform.Object.Name == _thing)
            ?? throw new KeyNotFoundException($"{Object.Scene?.Path} has nothing called '{_thing}'.");
        Transform.Position = thing.Transform.Position;
    }
}
