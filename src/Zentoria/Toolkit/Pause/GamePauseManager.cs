using Zentoria.Engine.Audio;

namespace Zentoria.Toolkit.Pause;

/// <summary>The one switch that stops game time and all sound.</summary>
public sealed class GamePauseManager : AppWide<GamePauseManager>
{
    readonly Subject<Unit> onGamePaused = new();
    readonly Subject<Unit> onGameResumed = new();
    float lastTimeScale = 1;
    bool isPaused;

    public Observable<Unit> OnGamePaused => onGamePaused;
    public Observable<Unit> OnGameResumed => onGameResumed;

    public void PauseGame()
    {
        if (isPaused) return;
        lastTimeScale = App.Current.Time.TimeScale;
        App.Current.Time.TimeScale = 0;
        AudioOutput.Current.Paused = true;
        isPaused = true;
        onGamePaused.OnNext(Unit.Default);
    }

    public void ResumeGame()
    {
        if (!isPaused) return;
        App.Current.Time.TimeScale = lastTimeScale;
        AudioOutput.Current.Paused = false;
        isPaused = false;
        onGameResumed.OnNext(Unit.Default);
    }
}
