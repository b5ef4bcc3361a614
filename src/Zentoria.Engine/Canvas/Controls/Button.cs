using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Controls;

public sealed class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    readonly Subject<Unit> chosen = new(), clicked = new();

    [Authored] Action? _onClick;

    public Observable<Unit> Clicked => clicked;

    /// <summary>Just before a click on the button itself; whoever calls <see cref="Click"/>, as its key does, chooses nothing.</summary>
    public Observable<Unit> Chosen => chosen;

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

    protected override void OnDestroyed()
    {
        chosen.Dispose();
        clicked.Dispose();
    }

    void ClickIfAllowed()
    {
        if (!IsInteractable()) return;
        chosen.OnNext(Unit.Default);
        Click();
    }
}
