using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.World.Characters;

/// <summary>Marks somebody who has only to be spoken to for the task at hand. For lessons and battles there are marks of their own.</summary>
public sealed class TaskMarkSpawner : Component
{
    [Authored] Template _mark = null!;
    [Authored] TalkBook _talks = null!;

    TalkPlace? place;
    SceneObject? mark;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        if (place is null) return;
        StoryConditions.Instance.Changed.Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        var isAwaited = Get<IDialogueSelector>()?.GetDialogue() is { } talk && place!.StartsBehind(talk).SelectMany(WithScene).Any(EndsTask);
        if (isAwaited == mark is not null) return;
        mark?.Destroy();
        mark = isAwaited ? SceneObject.Instantiate(_mark, Object) : null;
    }

    /// <summary>A scene may hold a talk that ends the task.</summary>
    IEnumerable<string[]> WithScene(string[] start) => start is ["scene", var key] && place!.Block("scene", key) is { } scene
        ? scene.Steps.SelectMany(step => step.Do?.Split(' ') is ["talk", var talk] && place.Block("talk", talk) is { } held ? place.StartsBehind(held) : []).Concat(scene.Starts)
        : [start];

    static bool EndsTask(string[] start) => start is ["done", var task, ..] && StoryConditions.Instance.IsTrue(["begun", task]);
}
