using Zentoria.World.Interaction;

namespace Zentoria.World.Things;

/// <summary>Takes along what the map has to say about something that a scene draws, so that a tap on it means it wherever it has gone.</summary>
public sealed class CarriesThing : Component
{
    [Authored] string _thing = "";

    SceneObject? thing;

    protected override void OnFrame()
    {
        thing ??= App.Current.Scenes.FindComponents<IInteractable>().Find(x => x.Transform.Object.Name == _thing)?.Transform.Object;
        if (thing is not null) thing.Transform.Position = Transform.Position;
    }
}
