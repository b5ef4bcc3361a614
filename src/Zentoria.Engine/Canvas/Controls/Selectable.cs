using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

public enum ControlState { Normal, Hover, Pressed, Selected, Disabled }

/// <summary>Something the player can use. Whether it may be used is its own flag and that of the groups around it.</summary>
public abstract class Selectable : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler, ISelectHandler
{
    [Authored] bool _interactable = true;

    bool isOver;
    bool isDown;

    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Its own flag.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Carries the mark of gamepad and keyboard.</summary>
    public bool IsMarked { get; set; }

    public Graphic? Graphic => Get<Graphic>();

    public ControlState ControlState =>
        !IsInteractable() ? ControlState.Disabled
        : isDown && isOver ? ControlState.Pressed
        : IsMarked ? ControlState.Selected
        : isOver ? ControlState.Hover
        : ControlState.Normal;

    /// <summary>What the control is set to, where its skins have a drawing for it: "on" and "off" of a toggle.</summary>
    internal virtual string? Setting => null;

    /// <summary>The own flag, and that no group around it is locked.</summary>
    public bool IsInteractable()
    {
        if (!_interactable) return false;
        for (var at = Rect; at is not null; at = at.Parent)
            if (at.CanvasGroup is { Interactable: false }) return false;
        return true;
    }

    public virtual void OnPointerDown(PointerEvent e) => isDown |= e.Button == PointerButton.Left;

    public virtual void OnPointerUp(PointerEvent e) => isDown = false;

    public void OnPointerEnter(PointerEvent e) => isOver = true;

    public void OnPointerExit(PointerEvent e) => isOver = false;

    public virtual void OnSelect() { }

    protected override void OnDisabled() => isOver = isDown = false;
}
