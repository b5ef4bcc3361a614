
namespace Zentoria.Game.Places;

public static class PrefectureDataExtensions
{
    /// <summary>The place that stands for a prefecture: its main one, or else the first that the player has found.</summary>
    public static LocationData? GetDefaultLocation(this PrefectureData? prefecture, LocationSaveDataHolder locationSavedData)
    {
        if (prefecture is null) return null;
        return locationSavedData.IsLocationFound(prefecture.MainLocation)
            ? prefecture.MainLocation
            : prefecture.Locations?.Where(locationSavedData.IsLocationFound).MinBy(static x => x.IndexInPrefecture);
    }
}
