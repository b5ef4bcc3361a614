using System.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Texts;

namespace Zentoria.Story.Changelog;

public static class ChangelogPopupFactory
{
    /// <summary>Shows the news; all of them count as seen then.</summary>
    public static void DisplayChangelogsPopup(
        PopupBlueprint blueprint, string title, IEnumerable<ChangelogData> changelogs, ChangelogSavedDataHolder changelogSavedData, Language language)
    {
        changelogSavedData.MarkAllSeen();
        PopupManager.Instance!.Create(blueprint).SetTitle(title).SetDescription(GetChangelogsText(changelogs, language)).Show();
    }

    public static string GetChangelogsText(IEnumerable<ChangelogData> changelogs, Language language)
    {
        var text = new StringBuilder();
        foreach (var news in changelogs.Where(static x => !x.Hide))
        {
            text.Append(news.VersionString.Left().Bold().Alpha(1)).Append('\n');
            text.Append(news.GetDate().ToLocalizedString(language, "d").Left().Size(.9f).Alpha(.7f).Italic()).Append('\n');
            text.Append(news.ContentText).Append("\n\n\n");
        }
        return text.ToString();
    }
}
