namespace Zentoria.Story.Dialogues;

static class TriggerAfterDialogueExtensions
{
    /// <summary>Whether what this person would say now leads to what fires after it.</summary>
    public static bool WouldFireAfterDialogue(this Component speaker) =>
        speaker.Get<IDialogueSelector>()!.GetDialogue()?.ContainsNode(speaker.Get<TriggerAfterDialogue>()!.DialogueTrigger) == true;
}
