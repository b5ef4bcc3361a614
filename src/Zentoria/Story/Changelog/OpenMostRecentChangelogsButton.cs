using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Changelog;

public sealed class OpenMostRecentChangelogsButton : BasicButton
{
    [Authored] GameText _popupTitle = new();
    [Authored] ChangelogSavedDataHolder _saveData = null!;
    [Authored] ChangelogDataArrayHolder _changelogs = null!;
    [Authored] PopupBlueprint _changelogPopup = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void ClickAction() =>
        ChangelogPopupFactory.DisplayChangelogsPopup(_changelogPopup, _popupTitle, _changelogs.NewestFirst(), _saveData, _currentLanguage.Value!);
}
