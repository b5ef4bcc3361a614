using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Story.Sequences;

/// <summary>One step of a scripted scene.</summary>
public abstract class BaseAction
{
    [Authored] string _name;
    [Authored] bool _runInParallel;

    protected BaseAction() => _name = GetType().Name;

    /// <summary>The next step does not wait for it.</summary>
    public bool RunInParallel { get => _runInParallel; set => _runInParallel = value; }

    /// <summary>Begins the step. The scene goes on when the answer completes after a value, and ends when it completes without one.</summary>
    public abstract Observable<Unit> PerformAction(BaseAction? previousAction);

    /// <summary>Puts the world at once into the state that the step leads to.</summary>
    public abstract void SkipAction();

    /// <summary>The scene was given up before this step began.</summary>
    public virtual void OnCancel() { }

    public override string ToString() => _name;
}

/// <summary>Sounds over what is still heard, and does not wait for its end.</summary>
public sealed class PlaySoundAction : BaseAction
{
    [Authored] AudioSource _source = null!;
    [Authored] GameSound _sound = null!;

    public PlaySoundAction() { }

    public PlaySoundAction(AudioSource source, GameSound sound) => (_source, _sound) = (source, sound);

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        _source.PlayGameSound(_sound, stopCurrent: false);
        return Observable.Return(Unit.Default);
    }

    public override void SkipAction() { }
}

public sealed class WaitAction : BaseAction
{
    [Authored] double _waitSec;

    public WaitAction() { }

    public WaitAction(double seconds) => _waitSec = seconds;

    public override Observable<Unit> PerformAction(BaseAction? previousAction) => Observable.Timer(TimeSpan.FromSeconds(_waitSec));

    public override void SkipAction() { }
}
