using Zentoria.Save.Player;
using Zentoria.Story.CutScenes;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Game.Analytics;

/// <summary>Reports that the player came to the end, and about how long it took.</summary>
public sealed class GameCompletionLogger : Component
{
    static readonly (TimeSpan AtMost, string Name)[] durations =
    [
        (TimeSpan.FromMinutes(30), "-30min"),
        (TimeSpan.FromHours(1), "30min-1h"),
        .. Enumerable.Range(2, 9).Select(static x => (TimeSpan.FromHours(x), $"{x - 1}h-{x}h")),
        (TimeSpan.FromHours(15), "10h-15h"),
        (TimeSpan.FromHours(20), "15h-20h"),
        (TimeSpan.FromHours(30), "20h-30h"),
        (TimeSpan.FromHours(40), "30h-40h"),
        (TimeSpan.FromHours(50), "40h-50h"),
        (TimeSpan.MaxValue, "+50h"),
    ];

    [Authored] CutSceneData _endGameCutScene = null!;
    [Authored] CutSceneSavedDataHolder _cutSceneSavedData = null!;
    [Authored] GameDurationSavedDataHolder _gameDuration = null!;

    protected override void OnStart() => _cutSceneSavedData.OnCutSceneSeen.Where(x => x == _endGameCutScene.Tag)
        .Subscribe(_ => AnalyticsManager.CurrentPlatform.LogEvent("GameCompletion", durations.First(x => _gameDuration.Duration <= x.AtMost).Name)).AddTo(this);
}
