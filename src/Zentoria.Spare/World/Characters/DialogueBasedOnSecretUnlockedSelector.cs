/*
 * Offers the first entry whose secret has been found, or else the default; with several found, the
 * one placed earlier in the array wins.
 */
using Zentoria.Story.Secrets;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnSecretUnlockedSelector : ConditionalDialogueSelector<DialogueBasedOnSecret>
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] DialogueBasedOnSecret[] _dialoguesBasedOnSecret = [];

    protected override DialogueBasedOnSecret[] Entries => _dialoguesBasedOnSecret;

    protected override bool Matches(DialogueBasedOnSecret entry) => _secretSavedData.IsSecretFound(entry.Secret);
}
