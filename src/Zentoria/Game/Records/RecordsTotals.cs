using System.Globalization;
using Zentoria.Dictionary.Review;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Exams.Focus;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Records;

public sealed class BossTotalScoreView : BasicText
{
    [Authored] BattleSavedDataHolder _battleData = null!;

    protected override void OnEnabled()
    {
        Refresh();
        BattleEvents.Instance.OnBattleFinished.Subscribe(_ => Refresh()).AddToEnabled(this);
    }

    void Refresh() => SetText(_battleData.GetTotalScore().ToString("N0", CultureInfo.CurrentCulture));
}

public sealed class MasteryPointsTotalCountView : BasicText
{
    [Authored] LearningWordsSaveDataHolder _wordsWithDueDate = null!;

    protected override void OnEnabled()
    {
        Refresh();
        BattleEvents.Instance.OnBattleFinished.Subscribe(_ => Refresh()).AddToEnabled(this);
    }

    void Refresh() => SetText(_wordsWithDueDate.GetTotalMasteryPoints().ToCultureString());
}

public sealed class QuestCompletedCountView : BasicText
{
    [Authored] QuestSaveDataHolder _questData = null!;

    protected override void OnEnabled() => SetText(_questData.CompletedQuests.Count.ToString(CultureInfo.InvariantCulture));
}

public sealed class TestsFinishedCountView : BasicText
{
    [Authored] GameText _smartTestText = new();
    [Authored] GameText _focusTestText = new();
    [Authored] SmartTestSavedDataHolder _smartTestSavedData = null!;
    [Authored] FocusTestSavedDataHolder _focusTestSavedData = null!;
    [Authored] AppendColonTextFormatter _colon = null!;

    protected override void OnEnabled() =>
        SetText($"{Count(_smartTestText, _smartTestSavedData.SmartTestCount)} | {Count(_focusTestText, _focusTestSavedData.TotalFocusTestCount)}");

    string Count(GameText tests, int done) => $"{_colon.AppendColon($"{tests}")} {done.ToCultureString()}";
}
