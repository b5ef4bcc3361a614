using Zentoria.Interface.Badges;

namespace Zentoria.Minigames.Saves;

/// <summary>Some game waits to be played for the first time.</summary>
public sealed class AllMinigamesBadge : BadgeData
{
    [Authored] MinigameSavedDataHolder _saveData = null!;
    [Authored] bool _hasVisibilityOption = true;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public override ReadOnlyValue<int> Property => _saveData.IsThereAnyNotPlayedGameProperty.Map(static x => x ? 1 : 0);
}
