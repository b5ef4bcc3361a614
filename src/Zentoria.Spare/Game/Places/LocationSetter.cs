using Zentoria.Toolkit.Triggers;

namespace Zentoria.Game.Places;

/// <summary>Says where the player is, for scenes that tell of another place than their own.</summary>
public sealed class LocationSetter : TriggerableAction
{
    [Authored] LocationData _location = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;

    public override void Trigger(SceneObject? source)
    {
        _currentLocation.SetValue(_location);
        _currentPrefecture.SetValue(_location.Prefecture);
    }
}
