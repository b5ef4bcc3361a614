using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;

namespace Zentoria.Story.Quests;

/// <summary>
/// Moves the story on: begins one main quest after the other, completes objectives that end by themselves, and tells the
/// talks and maps how far the player is.
/// </summary>
public sealed class StoryQuests : Component
{
    [Authored] QuestBook _book = null!;
    [Authored] QuestArrayDataHolder _quests = null!;
    [Authored] QuestSaveDataHolder _save = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    [Authored] SceneTagSaveData _scene = null!;

    protected override void OnCreated()
    {
        AnswerConditions();
        StoryStarts.Instance.StartWith("quest", key =>
        {
            _save.StartQuest(QuestCalled(key), autoSwitchToQuest: !IsPresentOnItsWay());
            FollowOnlyWhatIsHere();
        });
        StoryStarts.Instance.StartWith("questBeside", key => _save.StartQuest(QuestCalled(key), autoSwitchToQuest: false));
        StoryStarts.Instance.StartWith("done", Complete);

        _save.OnObjectiveCompleted.Subscribe(x =>
        {
            foreach (var start in _book.PlanOf(x.Objective)?.Opens ?? []) StoryStarts.Instance.Start(start);
            StoryConditions.Instance.NotifyChange();
        }).AddTo(this);
        _save.OnQuestStarted.Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
        _save.OnQuestCompleted.Subscribe(_ => BeginNextMainQuest()).AddTo(this);
        _lessons.LessonCompletedObservable.Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
        StoryConditions.Instance.Changed.Subscribe(_ => CompleteWhatEndedByItself()).AddTo(this);
        SaveManager.Instance?.OnDataLoaded.Subscribe(_ =>
        {
            BeginNextMainQuest();
            FollowMainQuestForItsPart();
            StoryConditions.Instance.NotifyChange();
        }).AddTo(this);
    }

    void AnswerConditions()
    {
        var conditions = StoryConditions.Instance;
        conditions.AnswerFor("lesson", _lessons.IsLessonFinished);
        conditions.AnswerFor("begunLesson", key => _lessons.IsLessonStarted(key) && !_lessons.IsLessonFinished(key));
        conditions.AnswerFor("done", key => FindQuestWith(key) is { } quest && _save.IsObjectiveCompleted(quest.GetObjective(key)!, quest));
        conditions.AnswerFor("quest", _save.IsQuestCompleted);
        conditions.AnswerFor("open", IsOpen);
        conditions.AnswerFor("begunQuest", key => _save.NotCompletedQuests.Any(x => x.Key == key || _save.GetCurrentObjectiveFromQuest(x)?.Key == key));
    }

    /// <summary>The roads to a place open with the first quest that leads there. Where none does, one may always go.</summary>
    bool IsOpen(string place)
    {
        var quests = _book.QuestsAt(place).ToArray();
        return quests.Length == 0 || quests.Any(x => _save.IsQuestCompleted(x) || _save.NotCompletedQuests.Any(running => running.Key == x));
    }

    /// <param name="what">An objective; behind it, for example, 1/3 when three such talks are needed.</param>
    void Complete(string what)
    {
        var words = what.Split(' ');
        var quest = FindQuestWith(words[0]) ?? throw new ArgumentException($"A talk ends with 'done {what}', but no quest has the objective {words[0]}.");
        if (words.Length > 1 && !_book.EndedByTalk.IsHeard(words[0], _heard.HasHeard)) return;
        Complete(quest, quest.GetObjective(words[0])!, isAside: false);
    }

    /// <param name="isAside">The player goes on with what they follow.</param>
    void Complete(Quest quest, QuestObjective objective, bool isAside)
    {
        var kept = isAside || IsPresentOnItsWay() ? _save.GetCurrentQuest() : null;
        _save.CompleteObjective(quest, objective, autoSwitchToQuest: true);
        if (kept is not null && _save.IsStarted(kept)) _save.FollowQuest(kept);
        FollowOnlyWhatIsHere();
    }

    /// <summary>A side quest that goes on in another town, perhaps hours later, would hide where the story leads.</summary>
    void FollowOnlyWhatIsHere()
    {
        FollowMainQuestForItsPart();
        if (_save.GetCurrentQuest() is { IsOptional: true } && _save.CurrentObjective.Value is { } next && !CanBeDoneHere(next)) _save.SetCurrentQuestAuto();
    }

    /// <summary>A main quest that waits for a side quest shows the steps of that, too.</summary>
    void FollowMainQuestForItsPart()
    {
        if (_save.GetCurrentQuest() is { IsOptional: true } followed && _book.IsPartOfMainQuest(followed, _save)) _save.SetCurrentQuestAuto();
    }

    /// <summary>Whoever carries something to somebody follows nothing else until it is handed over.</summary>
    bool IsPresentOnItsWay() => _save.CurrentObjective.Value is { } task && _book.PlanOf(_book.StepOf(task, _save)) is { Present.IsAtHand: true };

    bool CanBeDoneHere(QuestObjective objective)
    {
        if (_book.PlanOf(objective) is not { } plan) return true;
        var isHere = plan.Place != "" && _scene.SceneTag.StartsWith(plan.Place, StringComparison.Ordinal);
        return isHere && plan.Present is not { IsAtHand: false };
    }

    Quest? FindQuestWith(string objective) => Array.Find(_quests.Value, x => x.GetObjective(objective) is not null);

    Quest QuestCalled(string key) => _quests.GetQuest(key) ?? throw new ArgumentException($"A talk begins the quest {key}, which does not exist.");

    void BeginNextMainQuest()
    {
        var next = Array.Find(_quests.Value, x => !x.IsOptional && !_save.IsQuestCompleted(x));
        if (next is not null && !_save.IsStarted(next)) _save.StartQuest(next, autoSwitchToQuest: true);
    }

    void CompleteWhatEndedByItself()
    {
        foreach (var running in _save.NotCompletedQuests.ToArray())
        {
            if (_save.GetQuestData(running) is not { } quest || _save.GetCurrentObjectiveFromQuest(quest) is not { } objective) continue;
            if (_book.EndedByTalk.Contains(objective.Key) || _book.PlanOf(objective) is not { EndsWhen: { Length: > 0 } conditions }) continue;
            if (StoryConditions.Instance.AreTrue(conditions)) Complete(quest, objective, isAside: quest.IsOptional);
        }
    }
}
