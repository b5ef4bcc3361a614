using Zentoria.Interface.Localization;
using Zentoria.Save.Player;
using Zentoria.Story.Dialogues;

namespace Zentoria.Game.Names;

/// <summary>Gives the rival a name once a dialogue has ended on a certain node.</summary>
public sealed class RivalNameSetterBasedOnDialogueChoice : Component
{
    [Authored] CharacterNameSavedDataHolder _characterNameSavedData = null!;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogue = null!;
    [Authored] DialogueNodeData _dialogueNodeTrigger = null!;
    [Authored] string _localizedKey = "";

    protected override void OnStart() => _lastDialogue.Property.Where(node => node == _dialogueNodeTrigger)
        .Subscribe(_ => _characterNameSavedData.ChangeName(new LocalizedString(_localizedKey))).AddTo(this);
}
