/*
 * Offers the first entry whose floor equals the current floor, read at the moment of asking, or
 * else the default.
 */
namespace Zentoria.World.Characters;

public sealed class DialogueSelectorAccordingToCurrentFloor : ConditionalDialogueSelector<FloorAndDialogue>
{
    [Authored] FloorAndDialogue[] _dialogues = [];
    [Authored] IntReactiveVariable _currentFloor = null!;

    protected override FloorAndDialogue[] Entries => _dialogues;

    protected override bool Matches(FloorAndDialogue entry) => entry.Floor == _currentFloor.Value;
}
