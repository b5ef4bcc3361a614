using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.World.Plays;

/// <summary>Shows who speaks where others join a talk, or the player thinks, and how they feel.</summary>
[Requires(typeof(NPCDialogueManager)), Requires(typeof(DialogueDataContainer))]
public sealed class TalkSpeakerSwitcher : Component
{
    const string you = "you";

    [Authored] TalkBook _talks = null!;
    [Authored] NPCData _player = null!;

    NPCData? first;

    protected override void OnStart()
    {
        if (_talks.PlaceOfScene(Object.Scene!.Path) is not { } place) return;
        var manager = Get<NPCDialogueManager>()!;
        NPCDialogueManager.OnDialogueStarted.Subscribe(x => first = x.Npc).AddTo(this);
        var text = Get<GameTextDataContainer>()!;
        // Whoever starts a dialogue says last who speaks in it.
        text.Property.Changes.AsUnitObservable().Merge(Get<DialogueDataContainer>()!.CurrentDialogue.Changes.AsUnitObservable()).EndOfFrame().Subscribe(_ =>
        {
            if (!manager.IsDialogueRunning || text.Value is not { } said || place.TalkWith(said) is not { Speaker: { } speaker } talk) return;
            var npc = speaker == PersonOf(manager.CurrentNPC) ? manager.CurrentNPC : Find(speaker);
            if (npc is null) return;
            var feeling = talk.Feeling is { } written
                ? Enum.Parse<PersonExpression>(written, ignoreCase: true)
                : speaker == PersonOf(first) ? first!.Expression : FeelingInScene(npc);
            if (npc == manager.CurrentNPC && npc.Expression == feeling) return;
            manager.ChangeSpeaker(npc.Expression == feeling ? npc : npc.Feeling(feeling));
        }).AddTo(this);
    }

    /// <summary>Whoever wears other clothes keeps them.</summary>
    static string? PersonOf(NPCData? npc) => npc is null ? null : PersonCatalog.PersonOf(npc.Key);

    static PersonExpression FeelingInScene(NPCData npc) =>
        App.Current.Scenes.FindComponent<MapPeople>()?.FigureOf(npc)?.Get<PersonRenderer>()?.Expression ?? PersonExpression.Calm;

    /// <summary>People without a name of their own can be found only while somebody talks to them.</summary>
    NPCData? Find(string speaker) => speaker == you ? _player : speaker == PersonOf(first) ? first : MapPeople.AsSeen(speaker);
}
