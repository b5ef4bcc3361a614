using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

/// <summary>Buttons of a talk with somebody; they make room while the player puts a sentence in order.</summary>
public sealed class ButtonsInDialogueDisplayer : WidgetWithContent
{
    [Authored] AnswerType _putSentenceInOrder = null!;

    protected override void OnStart() => GetInParents<NPCReactiveDataContainer>()!.Property
        .CombineLatest(GetInParents<DialogueDataContainer>()!.CurrentDialogue, static (npc, node) => (npc, node)).Where(static x => x.node is not null)
        .Subscribe(x => Show(x.npc is not null && x.node!.AnswerType != _putSentenceInOrder)).AddTo(this);
}
