using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>Explains what a talk names at its end, one thing after the other, to players who have not been told yet.</summary>
public sealed class StoryTutorials : Component
{
    [Authored] TutorialsSavedDataHolder _saved = null!;
    /// <summary>An explanation would lie over it.</summary>
    [Authored] UIScreen _menu = null!;

    readonly Queue<TutorialData> waiting = [];

    protected override void OnCreated() => StoryStarts.Instance.StartWith("tutorial", key =>
    {
        var tutorial = ContentLibrary.Current.Get<TutorialData>("tutorials/" + key);
        if (TutorialOptions.Instance.Enable.Value && !_saved.IsTutorialCompleted(tutorial)) waiting.Enqueue(tutorial);
    });

    protected override void OnFrame()
    {
        if (waiting.Count > 0 && !_menu.IsInStack.Value && TutorialManager.Instance is { CurrentTutorial.Value: null } manager)
            manager.StartTutorial(waiting.Dequeue());
    }
}
