using SkiaSharp;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Interface.Texts;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>An objective that tells how far one has come.</summary>
public abstract class QuestObjectiveByStep : QuestObjective
{
    [Authored] bool _addProgressSuffix = true;

    protected QuestObjectiveByStep() { }

    protected QuestObjectiveByStep(string key, GameText description, GameText? hint, bool addProgressSuffix = true) : base(key, description, hint) =>
        _addProgressSuffix = addProgressSuffix;

    protected override string GetDescriptionSuffix()
    {
        if (!_addProgressSuffix) return "";
        var (current, total) = GetCurrentProgress();
        return $"({current}/{total})";
    }

    public abstract (int Current, int Total) GetCurrentProgress();
}

public sealed class BeatNpcObjective : QuestObjective
{
    public BeatNpcObjective() { }

    public BeatNpcObjective(string key, GameText description, GameText? hint) : base(key, description, hint) { }

    protected override string GetDescriptionSuffix() => "".AppendSprite("Star", SKColors.White);
}

public sealed class CompleteLessonObjective : QuestObjective
{
    readonly LessonsToTake? lessons;

    public CompleteLessonObjective() { }

    public CompleteLessonObjective(string key, GameText description, GameText? hint, LessonsToTake lessons) : base(key, description, hint) =>
        this.lessons = lessons;

    public override string? WithWhom => lessons?.NextTeacher;

    public override string? GetHint() => lessons?.BegunHint ?? base.GetHint();

    protected override string GetDescriptionSuffix() => lessons?.Progress ?? LessonsToTake.Icon;
}

/// <summary>Ends only after several talks or finds, such as three photographs.</summary>
public sealed class SeveralTalksObjective(string key, GameText description, GameText? hint, TalkedObjectives talks, HeardTalksSavedDataHolder heard)
    : QuestObjectiveByStep(key, description, hint)
{
    public override (int Current, int Total) GetCurrentProgress() => talks.ProgressOf(Key, heard.HasHeard);
}

public sealed class LearnWordsFromPrefectureObjective : QuestObjectiveByStep
{
    [Authored] int _prefecture = 0;
    [Authored] int[] _groups = [];
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    readonly LessonsToTake? lessons;

    public LearnWordsFromPrefectureObjective() { }

    public LearnWordsFromPrefectureObjective(string key, GameText description, GameText? hint, int prefecture, int[] groups, WordsSavedDataHolder words,
        LessonsToTake lessons)
        : base(key, description, hint) => (_prefecture, _groups, _wordSavedData, this.lessons) = (prefecture, groups, words, lessons);

    bool IsEveryWordMet => GetCurrentProgress() is var (current, total) && current == total;

    bool OnlyGrammarIsLeft => lessons?.IsGrammarLearnt == false && IsEveryWordMet;

    public override (int Current, int Total) GetCurrentProgress() => _wordSavedData.GetWordDiscoveringProgress(_prefecture, _groups);

    public override string? WithWhom => lessons?.NextTeacher;

    public override string? GetHint() => lessons?.BegunHint ?? (OnlyGrammarIsLeft ? lessons!.NextGrammar : base.GetHint());

    /// <summary>How many words are met. With all of them it would look done while lessons are left: then it tells only of those.</summary>
    protected override string GetDescriptionSuffix()
    {
        var note = lessons?.Begun ?? lessons?.GrammarLeft;
        if (IsEveryWordMet && lessons is { AreAllTaken: false }) return note is null ? lessons.Progress : $"({note})";
        var (current, total) = GetCurrentProgress();
        var words = GameText.Parse("Quest/Words").ToString().Replace("#VALUE", $"{current}/{total}");
        return note is null ? $"({words})" : $"({words}, {note})";
    }
}
