using Zentoria.Engine.World.Components;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.World.Plays;

/// <summary>Gives whoever speaks the face of their portrait. They keep it while others answer, until the dialogue is over.</summary>
[Requires(typeof(NPCReactiveDataContainer))]
public sealed class FaceOfSpeaker : Component
{
    readonly HashSet<PersonRenderer> speakers = [];

    protected override void OnStart() => Get<NPCReactiveDataContainer>()!.Property.Changes.Subscribe(Show).AddTo(this);

    void Show(NPCData? speaker)
    {
        if (speaker is null)
        {
            foreach (var person in speakers) person.SpokenExpression = null;
            speakers.Clear();
            return;
        }
        if (App.Current.Scenes.FindComponent<MapPeople>()?.FigureOf(speaker)?.Get<PersonRenderer>() is not { } figure) return;
        speakers.Add(figure);
        figure.SpokenExpression = speaker.Expression;
    }
}
