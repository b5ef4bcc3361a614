using Zentoria.Engine.Physics;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.World.Characters;

/// <summary>Marks whoever or whatever waits for the player.</summary>
public interface IMarkSpawner
{
    bool IsMarking { get; }
}

/// <summary>
/// Marks whoever has only to be spoken to for a task under way, what is to be looked at for it, and whoever has a new one to give. For
/// lessons and battles there are marks of their own.
/// </summary>
public sealed class TaskMarkSpawner : Component, IMarkSpawner
{
    // The mark hangs at the upper left of a thing, but no farther from its foot than this: of a house it hangs near the door.
    static readonly Vector2 largest = new(1.2f, 2.6f), besidePerson = new(-.6f, 2);

    /// <summary>The star of a battle hangs where the mark would.</summary>
    static readonly Vector3 besideStar = new(-.85f, 0, 0);

    const float beside = 2;

    [Authored] Template _mark = null!;
    [Authored] Template _aside = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] QuestBook _book = null!;
    [Authored] QuestSaveDataHolder _quests = null!;
    [Authored] BoxCollider? _thing;

    TalkPlace? place;
    SceneObject? mark;
    Template? sign;

    public bool IsMarking => mark is not null;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        if (place is null) return;
        StoryConditions.Instance.Changed.Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        var talk = Get<IDialogueSelector>()?.GetDialogue() is { } node ? place!.BlockOf(node) : null;
        var task = talk is null || IsMarkedBeside() ? null : TaskBehind(talk);
        var fitting = task is null ? null : _book.IsAside(task, _quests) ? _aside : _mark;
        if (fitting != sign)
        {
            sign = fitting;
            mark?.Destroy();
            mark = sign is null ? null : SceneObject.Instantiate(sign, Object);
        }
        if (mark is not null) mark.Transform.LocalPosition = PlaceFor(talk!);
    }

    Vector3 PlaceFor(TalkBlock talk)
    {
        if (_thing is not null) return new Vector3(Vector2.Min(_thing.Size, largest) * new Vector2(-.5f, 1) - besidePerson, 0);
        return place!.EndsBehind(talk).Any(static x => x is ["battle", var key] && !StoryConditions.Instance.IsTrue(["won", key])) ? besideStar : Vector3.Zero;
    }

    /// <summary>The task that a talk ends, begins, or brings on.</summary>
    string? TaskBehind(TalkBlock talk) =>
        place!.EndsBehind(talk).Concat(place.EndsAwaiting(talk)).Select(TaskOf).FirstOrDefault(static x => x is not null)
        ?? _book.TaskToHear(place, talk) ?? _book.TaskToLearnAfter(place, talk);

    string? TaskOf(string[] start) => start switch
    {
        ["gift"] => _book.TaskToGive(Object.Name),
        ["quest", var quest] when !StoryConditions.Instance.IsTrue(start) && !IsBegun(quest) => quest,
        // Things of which the task needs several are there to be searched for.
        ["done", var task, .. var part] when (_thing is null || part.Length == 0) && IsBegun(task) => task,
        _ => null,
    };

    static bool IsBegun(string task) => StoryConditions.Instance.IsTrue(["begun", task]);

    /// <summary>A shop has a door and a sign; one mark is enough.</summary>
    bool IsMarkedBeside() => _thing is not null && Object.Parent!.Children.TakeWhile(x => x != Object)
        .Any(x => x.Active && x.Get<TaskMarkSpawner>() is { mark: not null } && Vector3.Distance(x.Transform.Position, Transform.Position) < beside);
}
