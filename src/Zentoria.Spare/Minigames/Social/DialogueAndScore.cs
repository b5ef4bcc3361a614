using Zentoria.World.Characters;

namespace Zentoria.Minigames.Social;

public sealed class DialogueAndScore : ConditionalDialogue
{
    [Authored] public int MinScore = 0;
}
