using Zentoria.Minigames.Saves;

namespace Zentoria.Minigames.Social;

public sealed class DialogueSelectorAccordingToMinigameScore : DialogueSelectorAccordingToScore
{
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;

    protected override bool Matches(DialogueAndScore entry) => _minigameSavedData.GetBestScore(_minigame.Key) >= entry.MinScore;
}
