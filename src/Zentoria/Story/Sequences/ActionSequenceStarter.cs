using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

/// <summary>Plays a scripted scene, one step after the other. It can be skipped to its end, or given up.</summary>
public sealed class ActionSequenceStarter : TriggerableAction, ITag
{
    [Authored] string _tag = "ActionSequence";
    [Authored] bool _hideUI = false;
    [Authored] bool _cinemaMode = true;
    [Authored] bool _cinemaModeStartInParallel = true;
    [Authored] bool _preventPlayerMovement = true;
    [Authored] bool _isRelatedToPlayer = true;
    [Authored] bool _allowSkip = false;
    [Authored] List<BaseAction> _actions = [];
    [Authored] bool _onStart = false;

    readonly SerialDisposable playing = new();
    bool canceled;
    bool isRunning;
    bool isEnding;
    int currentActionIndex;
    bool? allowSkipOverride;

    public string Tag => _tag;
    public bool HideUI => _hideUI;
    public bool PreventPlayerMovement => _preventPlayerMovement;
    public bool IsRelatedToPlayer => _isRelatedToPlayer;
    public bool AllowSkip => allowSkipOverride ?? _allowSkip;

    /// <summary>Whether the last run was skipped, or failed.</summary>
    public bool LastSequenceWasSkipped { get; set; }

    protected override void OnCreated() => playing.AddTo(this);

    protected override void OnStart()
    {
        if (_onStart) Trigger(null);
    }

    public override void Trigger(SceneObject? source)
    {
        if (isRunning) return;
        (canceled, isEnding, LastSequenceWasSkipped, currentActionIndex) = (false, false, false, -1);
        ActionSequenceEvents.Instance.StartSequence(this);
        isRunning = true;
        var hasEnded = false;
        var chain = BuildChain().Subscribe(static _ => { }, End);
        playing.Disposable = Disposable.Create(() =>
        {
            chain.Dispose();
            if (!hasEnded) OnGivenUp();
        });

        void End(Result result)
        {
            hasEnded = true;
            if (result.IsFailure) Fail(result.Exception!);
            else Terminate();
        }
    }

    public override bool HasNoEffect() => isRunning;

    public override void Cancel()
    {
        isRunning = false;
        canceled = true;
        playing.Disposable = null;
        if (_cinemaMode) CinemaMode.Instance?.Off();
    }

    public void SkipCurrentSequence()
    {
        // The bars may still be on their way out.
        if (!isRunning || isEnding) return;
        LastSequenceWasSkipped = true;
        playing.Disposable = null;
        SkipRest(isCancel: false);
        Terminate();
    }

    public void OverrideAllowSkip(bool allowSkip) => allowSkipOverride = allowSkip;

    public void AddAction(BaseAction action) => _actions.Add(action);

    /// <summary>For messages: the scene and the step it has reached.</summary>
    public override string ToString() =>
        $"{Object?.HierarchyName}, step {currentActionIndex + 1} of {_actions.Count}: {_actions.ElementAtOrDefault(currentActionIndex)?.GetType().Name}";

    Observable<Unit> BuildChain()
    {
        var chain = Observable.Return(Unit.Default);
        if (_actions.Count == 0) return chain;
        if (_cinemaMode && CinemaMode.Instance is { } bars)
        {
            if (_cinemaModeStartInParallel) bars.On();
            else chain = chain.Then(_ => bars.On());
        }
        for (var i = 0; i < _actions.Count; i++)
        {
            var (action, previous) = (_actions[i], i > 0 ? _actions[i - 1] : null);
            chain = chain.Then(_ => Perform(action, previous));
        }
        return chain;
    }

    Observable<Unit> Perform(BaseAction action, BaseAction? previous)
    {
        currentActionIndex++;
        var performing = action.PerformAction(previous);
        if (!action.RunInParallel) return performing;
        performing.Take(1).Subscribe().AddTo(this);
        return Observable.Return(Unit.Default);
    }

    void OnGivenUp()
    {
        // A skip does the rest itself.
        if (isRunning && LastSequenceWasSkipped) return;
        canceled = true;
        SkipRest(isCancel: true);
        Terminate();
    }

    /// <summary>Nobody stays unable to move because a step went wrong.</summary>
    void Fail(Exception error)
    {
        Log.Error($"The scene {this} ended early: {error.Message}");
        LastSequenceWasSkipped = true;
        canceled = true;
        SkipRest(isCancel: true);
        Terminate();
    }

    void SkipRest(bool isCancel)
    {
        while (currentActionIndex + 1 < _actions.Count)
        {
            var action = _actions[++currentActionIndex];
            if (isCancel) action.OnCancel();
            action.SkipAction();
        }
    }

    void Terminate()
    {
        isEnding = true;
        if (!_cinemaMode) Finish();
        else CinemaMode.Instance?.Off().Subscribe(_ => Finish());
    }

    void Finish()
    {
        isRunning = false;
        ActionSequenceEvents.Instance.FinishSequence(this, canceled);
        canceled = false;
    }
}
