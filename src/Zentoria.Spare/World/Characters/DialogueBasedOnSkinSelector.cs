/*
 * Picks a dialogue by the player's skins, which count either when worn or when unlocked, depending
 * on one flag for the whole selector.
 */
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>People notice what the player wears, or owns.</summary>
public sealed class DialogueBasedOnSkinSelector : ConditionalDialogueSelector<DialogueAndSkins>
{
    [Authored] SkinSavedDataHolder _skinSavedData = null!;
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkinData = null!;
    [Authored] bool _wearing = true;
    [Authored] DialogueAndSkins[] _dialogues = [];

    protected override DialogueAndSkins[] Entries => _dialogues;

    /// <summary>
    /// With no skins listed, All holds and Any does not.
    /// </summary>
    protected override bool Matches(DialogueAndSkins entry) => entry.All ? entry.Skins.All(Counts) : entry.Skins.Any(Counts);

    bool Counts(SkinElementData element) => _wearing ? _skinSavedData.IsWearing(element) : _unlockedSkinData.IsUnlocked(element);
}
