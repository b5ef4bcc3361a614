using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

public sealed class TextInfoDialogueStarter : TriggerableAction
{
    [Authored] GameText[] _texts = [];

    public override void Trigger(SceneObject? source) => DialogueManager.Instance?.DisplayTextInfo(_texts);
}
