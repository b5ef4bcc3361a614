using Zentoria.Interface.Badges;

namespace Zentoria.Story.Changelog;

/// <summary>Lit while there are news that the player has not seen.</summary>
public sealed class ChangelogRelatedBadgeData : BadgeData
{
    [Authored] bool _hasVisibilityOption = true;
    [Authored] ChangelogSavedDataHolder _savedData = null!;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public override ReadOnlyValue<int> Property => _savedData.HasChangelogToSeeProperty.Map(static x => x ? 1 : 0);
}
