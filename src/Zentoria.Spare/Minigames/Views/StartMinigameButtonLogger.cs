using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Minigames.Views;

/// <summary>Reports which minigame of the panel was begun.</summary>
public sealed class StartMinigameButtonLogger : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<MinigameDataContainer>()!.Value is { } minigame)
            AnalyticsManager.CurrentPlatform.LogEvent(ButtonClickLogger.EventName, "MgButton_" + minigame.Key);
    }
}
