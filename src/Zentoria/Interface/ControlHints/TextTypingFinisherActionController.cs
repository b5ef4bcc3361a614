using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Interface.ControlHints;

/// <summary>Completes the page that is being typed, or turns it, when an action is used and does not mean a word that is chosen.</summary>
public sealed class TextTypingFinisherActionController : Component, IControlMapper
{
    [Authored] TextTyper _typer = null!;
    [Authored] InputActionReference _actionRef = null!;

    double shownSince;

    public InputActionReference ActionRef => _actionRef;

    protected override void OnStart()
    {
        _actionRef.Action?.Enable();
        _typer.OnStartTyping.Subscribe(_ => shownSince = PressGuard.Now).AddTo(this);
    }

    protected override void OnEnabled()
    {
        shownSince = PressGuard.Now;
        _actionRef.Action?.Performed.Where(x => UINavigator.Instance?.Takes(x.Control) != true && !PressGuard.IsTooSoon(shownSince))
            .Subscribe(_ => _typer.FinishTypeOrGoToNextPage()).AddToEnabled(this);
    }
}
