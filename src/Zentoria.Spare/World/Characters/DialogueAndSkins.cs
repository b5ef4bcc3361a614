/*
 * Pairs a dialogue with skins, of which All demands every one.
 */
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

public sealed class DialogueAndSkins : ConditionalDialogue
{
    [Authored] public SkinElementData[] Skins = [];
    [Authored] public bool All = false;
}
