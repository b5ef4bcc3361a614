using Zentoria.Interface.Badges;

namespace Zentoria.World.Skins;

/// <summary>How much was found to wear and not put on yet.</summary>
public sealed class SkinBadgesData : BadgeData
{
    [Authored] SkinBadgesSavedDataHolder _badgesSaveData = null!;
    [Authored] bool _hasVisibilityOption = true;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public override ReadOnlyValue<int> Property => _badgesSaveData.Badges.CountValue;
}
