using Zentoria.Interface.Badges;

namespace Zentoria.Minigames.Saves;

/// <summary>Some game waits to be played for the first time.</summary>
public sealed class AllMinigamesBadge : BadgeData
{
    [Authored] MinigameSavedDataHolder _saveData = null!;
    [Authored] bool _hasVisibilityOption = true;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public override ReadOnlyValue<int> Property => new ComputedValue<int>(() => _saveData.IsThereAnyNotPlayedGame() ? 1 : 0, _saveData.Changed.Prepend(Unit.Default));
}
