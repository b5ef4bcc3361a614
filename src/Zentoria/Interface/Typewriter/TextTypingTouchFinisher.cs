using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Typewriter;

/// <summary>Covers the screen while a text is typed: a press anywhere completes the page or turns it.</summary>
public sealed class TextTypingTouchFinisher : Component, IPointerDownHandler
{
    [Authored] TextTyper _typer = null!;

    protected override void OnCreated()
    {
        _typer.OnStartTyping.Subscribe(_ => Object.Active = true).AddTo(this);
        _typer.OnFullTextTyped.Subscribe(_ => Object.Active = false).AddTo(this);
    }

    protected override void OnStart() => Object.Active = _typer.IsTyping;

    public void OnPointerDown(PointerEvent e) => _typer.FinishTypeOrGoToNextPage();
}
