using R3;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Clicks on an object as a stream, whatever else it does with them.</summary>
public sealed class PointerClicks : Component, IPointerClickHandler
{
    readonly Subject<PointerEvent> clicked = new();

    public static Observable<PointerEvent> Of(SceneObject one) => (one.Get<PointerClicks>() ?? one.AddComponent<PointerClicks>()).clicked;

    void IPointerClickHandler.OnPointerClick(PointerEvent e) => clicked.OnNext(e);

    protected override void OnDestroyed() => clicked.Dispose();
}
