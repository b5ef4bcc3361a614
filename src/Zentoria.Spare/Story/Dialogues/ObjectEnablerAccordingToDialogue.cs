using Zentoria.Interface.Widgets;

namespace Zentoria.Story.Dialogues;

/// <summary>Shows its content while a certain dialogue is the one; those to ignore change nothing.</summary>
public sealed class ObjectEnablerAccordingToDialogue : WidgetWithContent
{
    [Authored] DialogueNodeData _enableOnDialogue = null!;
    [Authored] DialogueNodeData[] _ignoreDialogues = [];
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;

    protected override void OnStart()
    {
        Hide();
        _lastDialogueNode.Property.Subscribe(x =>
        {
            var show = ReferenceEquals(x, _enableOnDialogue);
            if (show || !_ignoreDialogues.Contains(x)) Show(show);
        }).AddTo(this);
    }
}
