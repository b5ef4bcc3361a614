using R3;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Core;

/// <summary>The running game: everything process-wide belongs to it, so a second one begins clean.</summary>
public sealed class App : IDisposable
{
    static readonly AsyncLocal<App?> current = new();

    readonly Dictionary<object, object> locals = [];
    readonly List<IDisposable> ownedLocals = [];
    readonly FrameSynchronizationContext synchronization = new();
    readonly CancellationTokenSource stop = new();

    static App() => AppProviders.Install();

    public App()
    {
        current.Value = this;
        Time = new GameTime();
        Timers = new TimerQueue(Time);
        FrameRunner = new FrameRunner(Time, FirstTurn.NextFrame);
        EndOfFrameRunner = new FrameRunner(Time, FirstTurn.SameFrame);
        Objects = new ComponentCallbacks();
        Scenes = new SceneList(this);
        Routines = new RoutineRunner();
        StopToken = stop.Token;
    }

    /// <summary>The application of this flow of execution; follows <c>await</c> and background tasks.</summary>
    public static App Current => current.Value
        ?? throw new InvalidOperationException("No App runs here. Create one with 'using var app = new App()' first.");

    public static App? CurrentOrNone => current.Value;

    public GameTime Time { get; }
    public ServiceList Services { get; } = new();
    public FrameSteps Steps { get; } = new();
    public SceneList Scenes { get; }

    public FrameProvider EveryFrame => FrameRunner;
    public FrameProvider EndOfFrame => EndOfFrameRunner;

    /// <summary>Cancelled when the application ends: background work listens to it.</summary>
    public CancellationToken StopToken { get; }

    /// <summary>True from the moment the application begins to end; on-demand services then answer nothing.</summary>
    public bool IsQuitting { get; private set; }

    public bool QuitRequested { get; private set; }

    internal TimerQueue Timers { get; }
    internal FrameRunner FrameRunner { get; }
    internal FrameRunner EndOfFrameRunner { get; }
    internal ComponentCallbacks Objects { get; }
    internal RoutineRunner Routines { get; }
    internal DestructionQueue Destructions { get; } = new();

    public void Quit() => QuitRequested = true;

    /// <summary>Runs the action in the next frame; may be called from any thread.</summary>
    public void Post(Action action) => synchronization.Post(static x => ((Action)x!)(), action);

    /// <summary>Runs one frame that took so many real seconds.</summary>
    public void RunFrame(double seconds)
    {
        using var _ = Enter();
        Time.Advance(seconds);

        Steps.Run(FramePhase.Events);
        Steps.Run(FramePhase.Input);
        Objects.RunStarts();
        Scenes.AfterStarts();
        while (Time.TakePhysicsStep())
        {
            Objects.RunPhysicsSteps();
            Steps.Run(FramePhase.Physics);
        }
        Objects.RunFrames();
        Steps.Run(FramePhase.Frame);

        synchronization.Run();
        Routines.Run();
        Timers.Run();
        FrameRunner.Run();
        Steps.Run(FramePhase.Timers);

        Steps.Run(FramePhase.Tweens);
        Objects.RunLateFrames();
        Steps.Run(FramePhase.LateFrame);
        EndOfFrameRunner.Run();
        Steps.Run(FramePhase.EndOfFrame);
        Scenes.Advance();
        Destructions.Run();
        Steps.Run(FramePhase.Draw);
        Steps.Run(FramePhase.DrawInterface);
    }

    /// <summary>Makes this the current application until the answer is disposed, with awaited work resuming in its frames.</summary>
    public Entered Enter() => new(this);

    public void Dispose()
    {
        if (IsQuitting) return;
        using var _ = Enter();
        IsQuitting = true;
        stop.Cancel();
        Scenes.DestroyAll();
        for (var i = ownedLocals.Count - 1; i >= 0; i--) Guard.Run(ownedLocals[i], static x => x.Dispose());
        Services.Dispose();
        locals.Clear();
    }

    internal T Local<T>(AppLocal<T> key, Func<T> create) where T : class
    {
        lock (locals)
        {
            if (locals.TryGetValue(key, out var known)) return (T)known;
            var made = create();
            locals[key] = made;
            if (made is IDisposable owned) ownedLocals.Add(owned);
            return made;
        }
    }

    internal void SetLocal<T>(AppLocal<T> key, T value) where T : class
    {
        lock (locals) locals[key] = value;
    }

    public readonly struct Entered : IDisposable
    {
        readonly App? previous;
        readonly SynchronizationContext? previousContext;

        internal Entered(App app)
        {
            previous = current.Value;
            previousContext = SynchronizationContext.Current;
            if (!ReferenceEquals(previous, app)) current.Value = app;
            SynchronizationContext.SetSynchronizationContext(app.synchronization);
        }

        public void Dispose()
        {
            SynchronizationContext.SetSynchronizationContext(previousContext);
            if (previous != null && !ReferenceEquals(previous, current.Value)) current.Value = previous;
        }
    }
}
