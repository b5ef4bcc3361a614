using Zentoria.Interface.Tutorials;

namespace Zentoria.World.Characters;

/// <summary>Somebody of the world explains.</summary>
public sealed class NPCTutorialCharacter : TutorialCharacter
{
    [Authored] NPCData _npc = null!;

    public NPCData Npc => _npc;
}
