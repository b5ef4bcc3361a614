using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.World.Things;

/// <summary>Something the player has a thought about.</summary>
public sealed class ObjectInteractable : WorldInteractable
{
    [Authored] GameText[] _interactionMessages = [];
    [Authored] GameText[] _overridedMessages = [];

    public void OverrideMessages(GameText[] messages) => _interactionMessages = messages;

    protected override Observable<Unit> Interact()
    {
        var messages = _overridedMessages.Length > 0 ? _overridedMessages : _interactionMessages;
        return messages.Length == 0 ? Observable.Empty<Unit>() : DialogueManager.Instance!.DisplayTextInfoObservable(messages);
    }
}

/// <summary>Something that answers, or at least seems to; what is said depends on the selector beside it.</summary>
public sealed class ObjectWithDialogueInteractable : WorldInteractable
{
    [Authored] GameText? _objectName;
    [Authored] bool _isInfoBox;

    protected override Observable<Unit> Interact()
    {
        if (Get<IDialogueSelector>()?.GetDialogue() is not { } dialogue) return Observable.Empty<Unit>();
        if (_isInfoBox) return DialogueManager.Instance!.DisplayTextInfoObservable(dialogue.GetTexts());
        var talk = DialogueManager.Instance!.StartInteractiveDialogueObservable(dialogue, Image, _objectName, isExitable: true);
        NPCDialogueManager.Instance?.ResetNPCData();
        return talk;
    }

    /// <summary>For things that code puts into the world.</summary>
    public void Describe(GameText? name, bool isInfoBox) => (_objectName, _isInfoBox) = (name, isInfoBox);
}
