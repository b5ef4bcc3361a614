using Zentoria.Interface.Badges;
using Zentoria.Interface.Features;

namespace Zentoria.World.Skins;

/// <summary>How much was found to wear and not put on yet. Before there is a wardrobe nobody could see what is meant.</summary>
public sealed class SkinBadgesData : BadgeData
{
    [Authored] SkinBadgesSavedDataHolder _badgesSaveData = null!;
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _featureSaved = null!;
    [Authored] bool _hasVisibilityOption = true;

    public override bool HasVisibilityOption => _hasVisibilityOption;

    public override ReadOnlyValue<int> Property
    {
        get
        {
            var (found, features) = (_badgesSaveData.Badges.CountValue, _featureSaved.Features.CountValue);
            return new ComputedValue<int>(() => _featureSaved.IsFeatureUnlocked(_feature) ? found.Value : 0, found.AsUnitObservable(), features.AsUnitObservable());
        }
    }
}
