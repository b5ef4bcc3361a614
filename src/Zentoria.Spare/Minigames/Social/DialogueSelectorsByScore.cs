using Zentoria.Minigames.Saves;
using Zentoria.Online.Leaderboards;
using Zentoria.World.Characters;

namespace Zentoria.Minigames.Social;

public sealed class DialogueAndScore : ConditionalDialogue
{
    [Authored] public int MinScore = 0;
}

/// <summary>Whoever comments on a score has most to say about the highest one reached.</summary>
public abstract class DialogueSelectorAccordingToScore : ConditionalDialogueSelector<DialogueAndScore>
{
    [Authored] DialogueAndScore[] _dialogueAndScores = [];

    protected override DialogueAndScore[] Entries => [.. _dialogueAndScores.OrderByDescending(static x => x.MinScore)];
}

public sealed class DialogueSelectorAccordingToMinigameScore : DialogueSelectorAccordingToScore
{
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;

    protected override bool Matches(DialogueAndScore entry) => _minigameSavedData.GetBestScore(_minigame.Key) >= entry.MinScore;
}

/// <summary>Here a score has to be beaten, in the direction of its ranking.</summary>
public sealed class DialogueSelectorAccordingToLeaderboardScore : DialogueSelectorAccordingToScore
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    protected override bool Matches(DialogueAndScore entry) => _leaderboard.IsScoreBetter(entry.MinScore, _savedData.GetScore(_leaderboard), inclusive: false);
}
