using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.World.Interaction;

namespace Zentoria.World.Things;

/// <summary>Begins what a text names at its end, if it was read to there.</summary>
public sealed class StoryStartAfterInteraction(TalkBlock block) : Component
{
    protected override void OnCreated() => Get<IInteractable>()!.OnInteractionFinished.Subscribe(_ =>
    {
        if (DialogueManager.Instance is { LastDialogueCanceled: true }) return;
        foreach (var start in block.Starts) StoryStarts.Instance.Start(start);
    }).AddTo(this);
}
