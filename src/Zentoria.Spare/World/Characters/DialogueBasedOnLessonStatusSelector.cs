/*
 * Picks one of three dialogues by how far a lesson has come in the saved data.
 */
using Zentoria.Dictionary.Curriculum;
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnLessonStatusSelector : Component, IDialogueSelector
{
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;
    [Authored] DialogueNodeData? _lessonNotStartedDialogue = null;
    [Authored] DialogueNodeData? _lessonStartedDialogue = null;
    [Authored] DialogueNodeData? _lessonFinishedDialogue = null;

    /// <summary>
    /// Finished is asked before started, so a lesson that counts as both gets the finished
    /// dialogue.
    /// </summary>
    public DialogueNodeData? GetDialogue() =>
        _lessonSavedData.IsLessonFinished(_lessonData) ? _lessonFinishedDialogue
        : _lessonSavedData.IsLessonStarted(_lessonData) ? _lessonStartedDialogue
        : _lessonNotStartedDialogue;
}
