using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Pause;

/// <summary>Tells when the player leaves the game (true) and comes back (false).</summary>
public sealed class ApplicationFocusEventsHandler : ComponentSingleton<ApplicationFocusEventsHandler>
{
    readonly Subject<bool> looseFocus = new();
    readonly Subject<bool> pause = new();

    public Observable<bool> ApplicationLooseFocusObservable => looseFocus;
    public Observable<bool> ApplicationPauseObservable => pause;

    public static Observable<bool> ApplicationLooseFocusOrPauseObservable =>
        Instance is { } handler ? handler.looseFocus.Merge(handler.pause) : Observable.Empty<bool>();

    protected override void OnCreated()
    {
        var events = App.Current.Services.Get<IScreen>().Events;
        events.OfType<WindowEvent, WindowFocusChanged>().Subscribe(x => looseFocus.OnNext(!x.HasFocus)).AddTo(this);
        events.OfType<WindowEvent, WindowMinimizedChanged>().Subscribe(x => pause.OnNext(x.IsMinimized)).AddTo(this);
    }
}

public sealed class GamePauser : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GamePauseManager.Instance.PauseGame();
}

public sealed class GameResumer : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GamePauseManager.Instance.ResumeGame();
}

public sealed class GamePauserOnUnfocus : Component
{
    [Authored] bool _notOnMobile = true;

    protected override void OnCreated()
    {
        if (_notOnMobile && Utils.IsMobilePlateform(true)) return;
        ApplicationFocusEventsHandler.Instance?.ApplicationLooseFocusObservable.Subscribe(static left =>
        {
            if (!left) GamePauseManager.Instance.ResumeGame();
            else if (AccessibilityOptions.Instance.PauseOnUnFocus.Value) GamePauseManager.Instance.PauseGame();
        }).AddTo(this);
    }
}

/// <summary>Says that the game waits, for as long as it does.</summary>
[AssetPath("Singletons/GameResumerScreen")]
public sealed class GameResumerScreen : SingletonFromAsset<GameResumerScreen>
{
    protected override void OnEnabled() => GamePauseManager.Instance.OnGameResumed.Subscribe(_ => Hide()).AddToEnabled(this);

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}

/// <summary>Shows that the game waits. This has to come before the pause begins, as what ends the pause must hear of it.</summary>
public sealed class GameResumerScreenOpener : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GameResumerScreen.Instance?.Show();
}
