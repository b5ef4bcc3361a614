/*
 * Offers the first entry whose follower is following its target at the moment of asking, or else
 * the inherited default.
 */
namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnFollowerSelector : ConditionalDialogueSelector<DialogueBasedOnFollower>
{
    [Authored] DialogueBasedOnFollower[] _dialogueBasedOnFollower = [];

    protected override DialogueBasedOnFollower[] Entries => _dialogueBasedOnFollower;

    protected override bool Matches(DialogueBasedOnFollower entry) => entry.Follower.IsFollowingTarget(entry.Target);
}
