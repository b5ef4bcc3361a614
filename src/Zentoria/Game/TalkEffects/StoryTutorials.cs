using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Talks;

namespace Zentoria.Game.TalkEffects;

/// <summary>
/// Explains what a talk names at its end, one thing after the other, to players who have not been told yet. What there was no time
/// for waits, be it for the next place or for the next evening.
/// </summary>
public sealed class StoryTutorials : Component
{
    const string folder = "tutorials/";

    [Authored] TutorialsSavedDataHolder _saved = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    /// <summary>An explanation would lie over whatever is open.</summary>
    [Authored] UIScreenStack _screens = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("tutorial", key => _heard.Call(folder + key));

    protected override void OnFrame()
    {
        if (!_screens.IsEmpty || SceneLoader.Instance is { IsBusy: true }
            || TutorialManager.Instance is not { CurrentTutorial.Value: null } manager || FindNext() is not { } name) return;
        var next = ContentLibrary.Current.Get<TutorialData>(name);
        if (TutorialOptions.Instance.Enable.Value && !_saved.IsTutorialCompleted(next)) manager.StartTutorial(next);
        else _heard.CallOff(name);
    }

    string? FindNext()
    {
        for (var i = 0; i < _heard.Called.Count; i++)
            if (_heard.Called[i].StartsWith(folder, StringComparison.Ordinal)) return _heard.Called[i];
        return null;
    }
}
