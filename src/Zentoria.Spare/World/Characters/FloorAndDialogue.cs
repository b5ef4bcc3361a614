/*
 * Pairs a dialogue with the floor on which it is offered.
 */
namespace Zentoria.World.Characters;

public sealed class FloorAndDialogue : ConditionalDialogue
{
    [Authored] public int Floor = 0;
}
