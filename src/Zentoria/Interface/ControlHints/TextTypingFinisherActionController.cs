using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Interface.ControlHints;

/// <summary>Completes the page that is being typed, or turns it, when an action is used.</summary>
public sealed class TextTypingFinisherActionController : Component, IControlMapper
{
    const int framesBeforeListening = 2;

    [Authored] TextTyper _typer = null!;
    [Authored] InputActionReference _actionRef = null!;

    public InputActionReference ActionRef => _actionRef;

    protected override void OnStart() => _actionRef.Action?.Enable();

    protected override void OnEnabled() => Later.Frames(framesBeforeListening, () =>
        _actionRef.Action?.Performed.Subscribe(_ => _typer.FinishTypeOrGoToNextPage()).AddToEnabled(this)).AddToEnabled(this);
}
