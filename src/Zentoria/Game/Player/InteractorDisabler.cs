using Zentoria.Input.Contexts;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.World.Interaction;

namespace Zentoria.Game.Player;

/// <summary>Keeps the player from interacting while a screen, a scripted scene or a tutorial has the word.</summary>
[Requires(typeof(Interactor))]
public sealed class InteractorDisabler : Component
{
    [Authored] UIScreenStack _stack = null!;
    [Authored] bool _preventDuringTutorial = false;
    [Authored] InputType[] _disableInteractorWithThoseInputs = [];
    [Authored] ReactiveInputTypeVariable? _currentInput = null;

    protected override void OnStart()
    {
        _stack.Stack.CountValue.Subscribe(_ => Refresh()).AddTo(this);
        ActionSequenceEvents.Instance.CurrentActionSequences.CountValue.Subscribe(_ => Refresh()).AddTo(this);
        _currentInput?.Property.Subscribe(_ => Refresh()).AddTo(this);
        if (_preventDuringTutorial) TutorialManager.Instance?.CurrentTutorialStep.Subscribe(_ => Refresh()).AddTo(this);
    }

    public void Enable(bool enable) => Get<Interactor>()!.Enable(enable);

    void Refresh() => Enable(!IsPrevented());

    bool IsPrevented() => !_stack.IsEmpty
        || ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning
        || _preventDuringTutorial && TutorialManager.Instance is { CurrentTutorial.Value: not null } manager && !manager.Awaits(TutorialDeeds.Talk)
        || _currentInput?.Value is { } input && _disableInteractorWithThoseInputs.Contains(input);
}
