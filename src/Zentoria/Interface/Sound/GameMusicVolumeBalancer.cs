using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Sound;

/// <summary>Sets the music as loud as what is on the screen allows; voices come first.</summary>
public sealed class GameMusicVolumeBalancer : Component
{
    public const float BattleModeFactor = .38f;
    public const float LessonModeFactor = .45f;
    public const float RestAfterVoice = 1;

    [Authored] UIScreenStack _stack = null!;
    [Authored] UIScreen? _lessonScreen = null;
    /// <summary>Has music of its own, which is meant to be heard.</summary>
    [Authored] UIScreen? _postcardScreen = null;
    [Authored] UIScreenLayer _battleLayer = null!;
    [Authored] UIScreenLayer _fullScreenLayer = null!;
    [Authored] UIScreen _settingsScreen = null!;

    readonly SerialDisposable rest = new();

    protected override void OnCreated() => rest.AddTo(this);

    protected override void OnEnabled() => ListenToScreenChanges();

    public void ListenToScreenChanges()
    {
        _stack.Stack.CountValue.Subscribe(_ => RefreshVolumeStatus()).AddToEnabled(this);
        AudioEvents.Instance.OnVoiceStarted.Subscribe(_ => OnVoiceStarted()).AddToEnabled(this);
        AudioEvents.Instance.OnAllVoiceStopped.Subscribe(_ => OnVoiceStopped()).AddToEnabled(this);
    }

    public void OnVoiceStarted()
    {
        rest.Disposable = null;
        StartBackgroundMode();
    }

    /// <summary>Brings the music back after a moment, since words often follow each other.</summary>
    public void OnVoiceStopped() => rest.Disposable = Later.Seconds(RestAfterVoice, RefreshVolumeStatus);

    /// <summary>Chooses the volume by what is open. In the settings the player hears the music as it is, whatever else is open.</summary>
    public void RefreshVolumeStatus()
    {
        if (IsSettingsOpened()) RestoreDefaultVolume();
        else if (IsAnyVoiceRunning()) StartBackgroundMode();
        else if (IsBattleOpened()) StartBattleMode();
        else if (IsLessonOpened() || IsPostcardOpened()) StartLessonMode();
        else if (AreAnyFullScreenOpened()) StartBackgroundMode();
        else RestoreDefaultVolume();
    }

    public bool IsSettingsOpened() => _stack.Contains(_settingsScreen);

    public bool IsBattleOpened() => _stack.HasAnyScreenOfType(_battleLayer);

    public bool IsLessonOpened() => _lessonScreen != null && _stack.Contains(_lessonScreen);

    public bool IsPostcardOpened() => _postcardScreen != null && _stack.Contains(_postcardScreen);

    public bool AreAnyFullScreenOpened() => _stack.HasAnyScreenOfType(_fullScreenLayer);

    public bool IsAnyVoiceRunning() => AudioEvents.Instance.CurrentVoicesRunningCount > 0;

    public void RestoreDefaultVolume() => GameMusicPlayer.Instance?.RestoreDefaultVolume();

    public void StartBattleMode() => GameMusicPlayer.Instance?.Fade(BattleModeFactor);

    public void StartLessonMode() => GameMusicPlayer.Instance?.Fade(LessonModeFactor);

    public void StartBackgroundMode() => GameMusicPlayer.Instance?.StartBackgroundMode();
}
