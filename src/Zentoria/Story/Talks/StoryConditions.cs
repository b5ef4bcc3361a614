using Zentoria.Engine.Content.Maps;

namespace Zentoria.Story.Talks;

/// <summary>
/// Answers the conditions that talks and maps write down, such as <c>done breakfast</c>. Each part of the game answers for the
/// kinds it knows about; what nobody answers for has not happened.
/// </summary>
public sealed class StoryConditions : AppWide<StoryConditions>
{
    static readonly string[] events = ["done", "lesson", "won", "feature", "heard", "secret"];
    static readonly string[] scores = ["battleScore", "gameScore", "boardScore"];
    static readonly string[] beginnings = ["begunQuest", "begunLesson", "begunBattle"];

    readonly Dictionary<string, Func<string, bool>> answers = new() { ["start"] = static _ => true };
    readonly Subject<Unit> changed = new();

    public StoryConditions()
    {
        answers["from"] = HasHappened;
        answers["until"] = key => !HasHappened(key);
        answers["score"] = key => IsAny(scores, key);
        answers["begun"] = key => IsAny(beginnings, key);
    }

    /// <summary>Takes <c>done breakfast + won father</c> apart.</summary>
    public static string[][] Parse(string written) =>
        [.. written.Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static x => x.Split(' '))];

    /// <summary>Something became true or false.</summary>
    public Observable<Unit> Changed => changed;

    public void AnswerFor(string kind, Func<string, bool> answer) => answers[kind] = answer;

    public void NotifyChange() => changed.OnNext(Unit.Default);

    /// <param name="condition">Its kind, then what it is about.</param>
    public bool IsTrue(IReadOnlyList<string> condition) =>
        answers.TryGetValue(condition[0], out var answer) && answer(string.Join(' ', condition.Skip(1)));

    public bool AreTrue(IEnumerable<IReadOnlyList<string>> conditions) => conditions.All(IsTrue);

    /// <summary>Whether the story stands between two limits of a map.</summary>
    public bool IsNow(MapLimits limits) =>
        (limits.From is not { } from || HasHappened(from)) && (limits.Until is not { } until || !until.Split(' ').Any(HasHappened));

    /// <summary>
    /// Whether an objective is done, a lesson finished, a battle won, a feature there or a secret found; or what a talk would write with a space:
    /// <c>wears:walkingStick</c>.
    /// </summary>
    public bool HasHappened(string key) => key.Split(':') is [var kind, var what] ? IsTrue([kind, what]) : IsAny(events, key);

    bool IsAny(string[] kinds, string key) => kinds.Any(kind => answers.TryGetValue(kind, out var answer) && answer(key));
}
