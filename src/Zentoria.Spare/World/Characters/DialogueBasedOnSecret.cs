/*
 * Pairs a dialogue with the secret that must be found for it.
 */
using Zentoria.Story.Secrets;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnSecret : ConditionalDialogue
{
    [Authored] public SecretData Secret = null!;
}
