using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>Explains what a talk names at its end, one thing after the other, to players who have not been told yet.</summary>
public sealed class StoryTutorials : Component
{
    [Authored] TutorialsSavedDataHolder _saved = null!;
    /// <summary>An explanation would lie over whatever is open.</summary>
    [Authored] UIScreenStack _screens = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("tutorial", static key =>
        TutorialManager.Instance?.Waiting.Enqueue(ContentLibrary.Current.Get<TutorialData>("tutorials/" + key)));

    protected override void OnFrame()
    {
        if (!_screens.IsEmpty || SceneLoader.Instance is { IsBusy: true }
            || TutorialManager.Instance is not { CurrentTutorial.Value: null, Waiting: var waiting } manager || !waiting.TryDequeue(out var next)) return;
        if (TutorialOptions.Instance.Enable.Value && !_saved.IsTutorialCompleted(next)) manager.StartTutorial(next);
    }
}
