using Zentoria.Toolkit.Analytics;

namespace Zentoria.Save.Player;

/// <summary>Reports carry the id of the player whose slot is loaded.</summary>
public sealed class PlayerIdKeySetter : Component
{
    const string analyticsKey = "PlayerId";

    [Authored] PlayerIdSavedData _savedData = null!;

    protected override void OnStart() => _savedData.OnDataLoaded.Subscribe(_ => RefreshKey()).AddTo(this);

    public void RefreshKey() => SetAnalyticsKey(_savedData.Id);

    public static void SetAnalyticsKey(string id) => AnalyticsManager.CurrentPlatform.SetCustomKey(analyticsKey, id);
}
