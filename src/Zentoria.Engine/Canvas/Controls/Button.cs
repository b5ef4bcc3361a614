using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Controls;

public sealed class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    readonly Subject<Unit> clicked = new();

    [Authored] Action? _onClick;

    public Observable<Unit> Clicked => clicked;

    /// <summary>Everybody hears a click, also when the player could not click now.</summary>
    public void Click()
    {
        _onClick?.Invoke();
        clicked.OnNext(Unit.Default);
    }

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) ClickIfAllowed();
    }

    void ISubmitHandler.OnSubmit() => ClickIfAllowed();

    protected override void OnDestroyed() => clicked.Dispose();

    void ClickIfAllowed()
    {
        if (IsInteractable()) Click();
    }
}
