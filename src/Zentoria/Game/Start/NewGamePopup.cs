using System.Globalization;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Save.Manager;

namespace Zentoria.Game.Start;

public static class NewGamePopup
{
    public static SceneObject Show(PopupBlueprint blueprint) => PopupManager.Instance!.Create(blueprint)
        .SetDescription(new LocalizedString("Popup/NewGameConfirmation"))
        .SetConfirmationButtonText(new LocalizedString("Basic/Yes"))
        .SetCancelButtonText(new LocalizedString("Basic/Cancel"))
        .SetConfirmAction(SaveManager.Instance!.StartNewGame)
        .Show();

    public static SceneObject ShowLimitSaveSlotReachedPopup(PopupBlueprint blueprint, int limit, Sprite? warning) => PopupManager.Instance!.Create(blueprint)
        .SetDescription(new LocalizedString("OptionMenu/ReachedMaxSaveSlotsWarning").ToString().Replace("#VALUE", limit.ToString(CultureInfo.InvariantCulture)))
        .SetImage(warning)
        .SetHasConfirmButton(false)
        .SetCancelButtonText(new LocalizedString("Basic/Ok"))
        .Show();
}
