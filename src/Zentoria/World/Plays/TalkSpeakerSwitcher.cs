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

    TalkPlace? place;
    NPCData? first;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        if (place is null) return;
        NPCDialogueManager.OnDialogueStarted.Subscribe(x => first = x.Npc).AddTo(this);
        // At the end of the frame: some talks say who speaks only after they have begun.
        Get<GameTextDataContainer>()!.Property.Changes.AsUnitObservable().Merge(Get<DialogueDataContainer>()!.CurrentDialogue.Changes.AsUnitObservable())
            .EndOfFrame().Subscribe(_ => ShowSpeaker()).AddTo(this);
    }

    void ShowSpeaker()
    {
        var manager = Get<NPCDialogueManager>()!;
        if (!manager.IsDialogueRunning || Get<GameTextDataContainer>()!.Value is not { } text) return;
        if (place!.TalkWith(text) is not { Speaker: { } speaker } talk || Find(speaker, manager.CurrentNPC) is not { } npc) return;
        var feeling = FeelingOf(talk, npc);
        var shown = npc.Expression == feeling ? npc : npc.Feeling(feeling);
        if (shown != manager.CurrentNPC) manager.ChangeSpeaker(shown);
    }

    /// <summary>People without a name of their own can be found only while somebody talks to them.</summary>
    NPCData? Find(string speaker, NPCData? current)
    {
        if (speaker == PersonOf(current)) return current;
        if (speaker == you) return _player;
        return speaker == PersonOf(first) ? first : MapPeople.AsSeen(speaker);
    }

    /// <summary>As the talk says; else whoever was turned to keeps the face they began with, and others that of the scene.</summary>
    PersonExpression FeelingOf(TalkBlock talk, NPCData speaker)
    {
        if (talk.Feeling is { } written) return Enum.Parse<PersonExpression>(written, ignoreCase: true);
        return talk.Speaker == PersonOf(first) ? first!.Expression : FeelingInScene(speaker);
    }

    static string? PersonOf(NPCData? npc) => npc is null ? null : PersonCatalog.PersonOf(npc.Key);

    static PersonExpression FeelingInScene(NPCData npc) =>
        App.Current.Scenes.FindComponent<MapPeople>()?.FigureOf(npc)?.Get<PersonRenderer>()?.Expression ?? PersonExpression.Calm;
}
