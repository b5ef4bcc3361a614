/*
 * Measures play time in whole seconds of the unscaled clock and adds it to the duration holder
 * and, if set, the daily one. OnFrame hands over the time since lastCheckTime once saveRateSec
 * seconds have passed since lastSaveTime; data unload and disabling hand over the rest with a
 * save.
 */
using Zentoria.Toolkit.Pause;

namespace Zentoria.Save.Player;

/// <summary>Counts the time played: neither while the player is elsewhere, nor a minute or more in which no frame ran.</summary>
public sealed class GameTimeRecorder : Component
{
    const int maxDeltaRegister = 60;
    const int saveRateSec = 5;

    [Authored] GameDurationSavedDataHolder _saveData = null!;
    [Authored] bool _autoSave = false;
    [Authored] DailyPlaySessionsSavedDataHolder? _playSessionSavedData = null;

    long lastCheckTime;
    long lastSaveTime;
    bool isAway;

    public static long GetTime() => (long)App.Current.Time.UnscaledTime;

    /// <summary>
    /// Both bounds are excluded: 1 to 59 seconds count, 0 and 60 do not.
    /// </summary>
    public static bool CheckDeltaIntegrity(long delta) => delta is > 0 and < maxDeltaRegister;

    protected override void OnCreated()
    {
        _saveData.OnDataLoaded.Subscribe(_ => ResetCount()).AddTo(this);
        _saveData.OnDataUnload.Subscribe(_ => SaveCurrentPlayTime(save: true)).AddTo(this);
        ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Subscribe(left =>
        {
            if (left) PauseCount();
            else ResumeCount();
        }).AddTo(this);
        ResetCount();
    }

    protected override void OnFrame()
    {
        // The start moves along with each frame spent away, so that time never enters a delta.
        if (isAway) ResetCount();
        else if (GetTime() - lastSaveTime >= saveRateSec) SaveCurrentPlayTime(_autoSave);
    }

    protected override void OnDisabled() => SaveCurrentPlayTime(save: true);

    public void ResetCount() => lastCheckTime = GetTime();

    public void PauseCount()
    {
        ResetCount();
        isAway = true;
    }

    public void ResumeCount()
    {
        ResetCount();
        isAway = false;
    }

    public void SaveCurrentPlayTime(bool save)
    {
        var delta = GetTime() - lastCheckTime;
        if (CheckDeltaIntegrity(delta))
        {
            _saveData.IncrementGameDuration(delta, save);
            _playSessionSavedData?.IncrementGameDuration(delta, save);
        }
        else if (save)
        {
            // Without a delta to add, a save is still needed for seconds that earlier calls added
            // with save false.
            _saveData.Save();
            _playSessionSavedData?.Save();
        }
        lastSaveTime = lastCheckTime = GetTime();
    }
}
