using Zentoria.Interface.Buttons;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Story.Quests.Views;

public sealed class FollowQuestButton : BasicButton
{
    [Authored] QuestSaveDataHolder _saveData = null!;

    /// <summary>The quest that is followed has no such button.</summary>
    protected override void OnStart()
    {
        base.OnStart();
        Observable.CombineLatest(_saveData.CurrentQuest, GetInParents<QuestDataContainer>()!.Property,
            static (followed, quest) => followed is null || followed.Key != quest?.Key)
            .Subscribe(x => Object.Active = x).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (GetInParents<QuestDataContainer>()!.Value is { } quest) _saveData.FollowQuest(quest);
    }
}

public sealed class QuestDescriptionPopupOpener : BasicButton
{
    [Authored] PopupBlueprint _popup = null!;
    [Authored] bool _displayObjectiveList = false;

    protected override void ClickAction()
    {
        if (GetInParents<QuestDataContainer>()!.Value is { } quest)
            PopupManager.Instance!.Create(_popup).SetTitle(quest.Title).SetDescription(QuestText.Of(quest, _displayObjectiveList, static x => x)).Show();
    }
}

static class QuestText
{
    /// <summary>The description, and below it every step that is no secret.</summary>
    public static string Of(Quest quest, bool withObjectives, Func<string, string> format)
    {
        var steps = withObjectives
            ? quest.GetObjectives().Where(static x => !x.IsHiddenObjective()).Select(static x => x.GetBaseDescription().ToString())
                .Where(static x => x != "") : [];
        return string.Concat(steps.Select(x => format($"  - {x}")).Prepend(quest.Description).Select(static x => x + "\n"));
    }
}
