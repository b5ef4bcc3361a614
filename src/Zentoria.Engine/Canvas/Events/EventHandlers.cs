namespace Zentoria.Engine.Canvas.Events;

// Components take part by implementing these. An event goes to the nearest object, upwards from the one that was hit,
// that has a handler for it, and there to every handler.

public interface IPointerDownHandler { void OnPointerDown(PointerEvent e); }

public interface IPointerUpHandler { void OnPointerUp(PointerEvent e); }

/// <summary>Press and release on the same object.</summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent e); }

/// <summary>
/// Beside a click handler: each of many quick clicks counts, as on a key or on what counts up. Elsewhere a double click is one click.
/// </summary>
public interface IQuickClickHandler;

/// <summary>Also told when the pointer comes over something beneath the object.</summary>
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent e); }

public interface IPointerExitHandler { void OnPointerExit(PointerEvent e); }

public interface IPointerMoveHandler { void OnPointerMove(PointerEvent e); }

public interface IBeginDragHandler { void OnBeginDrag(PointerEvent e); }

/// <summary>Every movement while pressed, also far outside the object.</summary>
public interface IDragHandler { void OnDrag(PointerEvent e); }

public interface IEndDragHandler { void OnEndDrag(PointerEvent e); }

/// <summary>Something dragged was let go over the object; it hears this before the dragged one hears of the end.</summary>
public interface IDropHandler { void OnDrop(PointerEvent e); }

public interface IScrollHandler { void OnScroll(PointerEvent e); }

/// <summary>Confirmed by key or gamepad, without a pointer.</summary>
public interface ISubmitHandler { void OnSubmit(); }

public interface ICancelHandler { void OnCancel(); }

public interface ISelectHandler { void OnSelect(); }

public interface IDeselectHandler { void OnDeselect(); }
