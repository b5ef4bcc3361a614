using Zentoria.Story.Dialogues;

namespace Zentoria.Story.Talks;

/// <summary>Remembers the talks that are heard to their end, and begins what they name there. Stands beside the dialogues.</summary>
[Requires(typeof(DialogueDataContainer))]
public sealed class TalkFollower : Component
{
    [Authored] TalkBook _talks = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    [Authored] ReactiveDialogueNodeDataHolder _endDialogueData = null!;

    TalkPlace? place;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        if (place is null) return;
        StoryConditions.Instance.AnswerFor("heard", key => _heard.HasHeard(NameOf(key)));
        // The map asked before this, and was told that nothing is heard yet.
        StoryConditions.Instance.NotifyChange();

        var dialogue = Get<DialogueDataContainer>()!;
        DialogueNodeData? said = null;
        // A talk is heard out when the next one begins, whichever way the answer was given.
        dialogue.CurrentDialogue.Subscribe(next =>
        {
            if (next is not null && !dialogue.IsPreviousText) Hear(said);
            said = next;
            // Nobody thanks twice: what comes with it would be lost if the player left before the end.
            if (place.IsThanks(next) && !dialogue.IsPreviousText) Finish(next);
        }).AddTo(this);
        _endDialogueData.Property.Changes.Subscribe(ended =>
        {
            if (!dialogue.LastDialogueWasCanceled && !place.IsThanks(ended)) Finish(ended);
        }).AddTo(this);
    }

    void Finish(DialogueNodeData? node)
    {
        foreach (var start in Hear(node)?.Starts ?? []) StoryStarts.Instance.Start(start);
    }

    TalkBlock? Hear(DialogueNodeData? node)
    {
        if (node is null || place!.BlockOf(node) is not { } talk) return null;
        foreach (var key in talk.Unfolded.Prepend(talk.Key)) _heard.Add(NameOf(key));
        StoryConditions.Instance.NotifyChange();
        return talk;
    }

    /// <summary>A talk of another place is written with that place before it.</summary>
    string NameOf(string talk) => talk.Contains('/') ? talk : $"{place!.Key}/{talk}";
}
