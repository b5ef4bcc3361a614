/*
 * Opens a tooltip with the title and text of the quest held by the nearest container among its
 * parents.
 */
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Story.Quests.Views;

public sealed class QuestDescriptionTooltipOpener : BasicButton
{
    const float objectiveSize = .8f;

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] bool _displayObjectiveList = true;

    protected override void ClickAction()
    {
        // A container must exist above this button, but it may be empty: with no quest, a click
        // does nothing.
        if (GetInParents<QuestDataContainer>()!.Value is { } quest)
            TooltipManager.Instance!.Create(_tooltip).SetTitle(quest.Title)
                .SetText(QuestText.Of(quest, _displayObjectiveList, static x => x.Size(objectiveSize))).Show();
    }
}
