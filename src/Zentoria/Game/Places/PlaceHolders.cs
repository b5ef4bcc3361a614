namespace Zentoria.Game.Places;

/// <summary>One place that everybody may ask for: where the player is, or what is chosen on the map.</summary>
public sealed class LocationDataReactiveDataHolder : ReactiveVariable<LocationData?>;

public sealed class PrefectureDataReactiveDataHolder : ReactiveVariable<PrefectureData?>;

public sealed class LocationDataContainer : ReactivePropertyDataContainer<LocationData?>;

public sealed class PrefectureDataContainer : ReactivePropertyDataContainer<PrefectureData?>;
