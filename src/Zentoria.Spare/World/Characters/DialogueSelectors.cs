/*
 * Chooses what somebody says from a list of dialogues with conditions. GetDialogue in the generic
 * base walks the entries in array order and asks the subclass, through Matches, about each until
 * one holds. Each subclass brings its own entry type, its authored array and the source it asks: a
 * follower, saved secrets, skins or the current floor. Nothing is cached, so the answer follows
 * the state at the time of the call.
 */
using Zentoria.Story.Dialogues;
using Zentoria.Story.Secrets;
using Zentoria.World.Following;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The first dialogue whose condition holds, or else the usual one. Asking changes nothing.</summary>
public abstract class ConditionalDialogueSelector<T> : Component, IDialogueSelector where T : ConditionalDialogue
{
    [Authored] DialogueNodeData? _defaultDialogue = null;

    protected abstract T[] Entries { get; }

    protected abstract bool Matches(T entry);

    /// <summary>
    /// Order is priority: if the second and third entries both match, the second is taken. A
    /// matching entry with no dialogue gives null and does not fall back to the default.
    /// </summary>
    public DialogueNodeData? GetDialogue() => Array.Find(Entries, Matches) is { } entry ? entry.Dialogue : _defaultDialogue;
}

public abstract class ConditionalDialogue
{
    [Authored] public DialogueNodeData? Dialogue = null;
}

public sealed class DialogueBasedOnFollower : ConditionalDialogue
{
    [Authored] public TargetFollowWalkerAI Follower = null!;
    [Authored] public SceneObject Target = null!;
}

public sealed class DialogueBasedOnFollowerSelector : ConditionalDialogueSelector<DialogueBasedOnFollower>
{
    [Authored] DialogueBasedOnFollower[] _dialogueBasedOnFollower = [];

    protected override DialogueBasedOnFollower[] Entries => _dialogueBasedOnFollower;

    /// <summary>
    /// The follower and its target both come from the entry, so one selector can watch several
    /// pairs.
    /// </summary>
    protected override bool Matches(DialogueBasedOnFollower entry) => entry.Follower.IsFollowingTarget(entry.Target);
}

public sealed class DialogueBasedOnSecret : ConditionalDialogue
{
    [Authored] public SecretData Secret = null!;
}

public sealed class DialogueBasedOnSecretUnlockedSelector : ConditionalDialogueSelector<DialogueBasedOnSecret>
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] DialogueBasedOnSecret[] _dialoguesBasedOnSecret = [];

    protected override DialogueBasedOnSecret[] Entries => _dialoguesBasedOnSecret;

    protected override bool Matches(DialogueBasedOnSecret entry) => _secretSavedData.IsSecretFound(entry.Secret);
}

public sealed class DialogueAndSkins : ConditionalDialogue
{
    [Authored] public SkinElementData[] Skins = [];
    [Authored] public bool All = false;
}

/// <summary>People notice what the player wears, or owns.</summary>
public sealed class DialogueBasedOnSkinSelector : ConditionalDialogueSelector<DialogueAndSkins>
{
    [Authored] SkinSavedDataHolder _skinSavedData = null!;
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkinData = null!;
    [Authored] bool _wearing = true;
    [Authored] DialogueAndSkins[] _dialogues = [];

    protected override DialogueAndSkins[] Entries => _dialogues;

    /// <summary>
    /// With no skins listed, All holds and Any does not, so an empty entry with All set matches
    /// whatever the player has.
    /// </summary>
    protected override bool Matches(DialogueAndSkins entry) => entry.All ? entry.Skins.All(Counts) : entry.Skins.Any(Counts);

    bool Counts(SkinElementData element) => _wearing ? _skinSavedData.IsWearing(element) : _unlockedSkinData.IsUnlocked(element);
}

public sealed class FloorAndDialogue : ConditionalDialogue
{
    [Authored] public int Floor = 0;
}

public sealed class DialogueSelectorAccordingToCurrentFloor : ConditionalDialogueSelector<FloorAndDialogue>
{
    [Authored] FloorAndDialogue[] _dialogues = [];
    [Authored] IntReactiveVariable _currentFloor = null!;

    protected override FloorAndDialogue[] Entries => _dialogues;

    /// <summary>
    /// Floors must be equal, not merely reached: an entry for floor 2 does not match on floor 3.
    /// </summary>
    protected override bool Matches(FloorAndDialogue entry) => entry.Floor == _currentFloor.Value;
}
