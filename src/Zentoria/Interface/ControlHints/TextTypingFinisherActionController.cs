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

    long begunIn = -1;

    protected override void OnStart()
    {
        _actionRef.Action?.Enable();
        _typer.OnStartTyping.Subscribe(_ => begunIn = App.Current.Time.FrameCount).AddTo(this);
    }

    protected override void OnEnabled() => Later.Frames(framesBeforeListening, () =>
        _actionRef.Action?.Performed.Subscribe(_ => Finish()).AddToEnabled(this)).AddToEnabled(this);

    /// <summary>The press that led to this text has been heard by somebody else already.</summary>
    void Finish()
    {
        if (begunIn != App.Current.Time.FrameCount) _typer.FinishTypeOrGoToNextPage();
    }
}
