namespace Zentoria.Game.Places;

/// <summary>Every place of the game.</summary>
public sealed class LocationDataList : StaticDataHolder<LocationData[]>
{
    readonly Dictionary<PrefectureData, LocationData[]> locationsPerPrefecture = [];

    /// <summary>The places on the way, in the order in which one comes to them.</summary>
    public IEnumerable<LocationData> GetOrderedLocation() =>
        Value.Where(static x => !x.IsInDevelopment && x.GetIndexOrderInGame() != -1).OrderBy(static x => x.GetIndexOrderInGame());

    public LocationData[]? GetLocationsInPrefecture(PrefectureData prefecture)
    {
        if (locationsPerPrefecture.Count == 0) InitPrefectureCacheDictionary();
        return locationsPerPrefecture.GetValueOrDefault(prefecture);
    }

    public void InitPrefectureCacheDictionary()
    {
        locationsPerPrefecture.Clear();
        foreach (var locations in Value.OrderBy(static x => x.PrefectureIndex).GroupBy(static x => x.Prefecture))
            locationsPerPrefecture[locations.Key] = [.. locations];
    }

    public LocationData? GetLocationFromSceneTag(string sceneTag) => Array.Find(Value, x => x.IsRelatatedToScene(sceneTag));
}

/// <summary>Every prefecture of the game.</summary>
public sealed class PrefectureDataList : StaticDataHolder<PrefectureData[]>
{
    public PrefectureData? Get(int index) => Array.Find(Value, x => x.Index == index);
}
