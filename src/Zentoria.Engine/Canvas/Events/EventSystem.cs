using System.Numerics;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Leads what the player does with pointers and keys to the objects of the interface.</summary>
public sealed class EventSystem : AppWide<EventSystem>
{
    readonly CanvasRaycaster raycaster = new(CanvasSystem.Instance);
    readonly List<CanvasHit> hits = [];
    readonly PointerTrack left;
    readonly PointerTrack right;
    readonly PointerTrack middle;
    readonly List<(long Finger, PointerTrack Track)> fingers = [];
    readonly InputSystem input = InputSystem.Instance;
    Vector2 mousePosition;
    SceneObject? selected;

    public EventSystem()
    {
        left = new PointerTrack(this, PointerButton.Left, PointerEvent.Mouse);
        right = new PointerTrack(this, PointerButton.Right, PointerEvent.Mouse);
        middle = new PointerTrack(this, PointerButton.Middle, PointerEvent.Mouse);
        App.Current.Steps.Add(FramePhase.Input, Update);
    }

    /// <summary>The object that keys and submits go to; null at the start.</summary>
    public SceneObject? Selected => selected == null ? null : selected;

    /// <summary>Whether the press of this frame is the second half of a double click. The first half has said it all.</summary>
    public bool IsPressDoubled => DoubleClicks.IsNow;

    /// <summary>Whether the last press soon met the place of the one before. Slow hands click once more to make sure.</summary>
    public bool IsPressRepeated => DoubleClicks.IsRepeated;

    /// <summary>Whether the press of this frame was meant for what the one before met there, which is gone since.</summary>
    public bool IsPressLate => DoubleClicks.IsLate;

    /// <summary>Whether each of many quick clicks counts there.</summary>
    public static bool TakesQuickClicks(SceneObject one) => EventSender.Has<IQuickClickHandler>(one);

    internal DoubleClicks DoubleClicks { get; } = new();

    /// <summary>Whether Enter and Escape go to the selected object. Off when the game leads them there itself.</summary>
    public bool SubmitsByKeys { get; set; } = true;

    public void Select(SceneObject? one)
    {
        if (ReferenceEquals(one, Selected)) return;
        var before = selected;
        selected = one;
        EventSender.Send<IDeselectHandler, int>(before, 0, static (x, _) => x.OnDeselect());
        EventSender.Send<ISelectHandler, int>(one, 0, static (x, _) => x.OnSelect());
    }

    /// <summary>Fills the list with everything under a point of the screen, the frontmost first.</summary>
    public void Raycast(Vector2 screenPoint, List<CanvasHit> found) => raycaster.Cast(screenPoint, found);

    /// <summary>Whether a pointer is over the interface, so that it does not mean the world behind.</summary>
    public bool IsPointerOverInterface(int pointerId = PointerEvent.Mouse)
    {
        if (pointerId == PointerEvent.Mouse) return !left.Data.Hit.IsNone;
        foreach (var (_, track) in fingers)
            if (track.Data.PointerId == pointerId) return !track.Data.Hit.IsNone;
        return false;
    }

    /// <summary>As if the object were clicked with the left button; every click handler on it hears of it.</summary>
    public void Click(SceneObject target)
    {
        var click = new PointerEvent { Position = target.Transform is RectTransform rect ? rect.ToScreen(rect.Rect.Center) : Vector2.Zero };
        EventSender.Send<IPointerClickHandler, PointerEvent>(target, click, static (x, e) => x.OnPointerClick(e));
    }

    public void Submit(SceneObject target) => EventSender.Send<ISubmitHandler, int>(target, 0, static (x, _) => x.OnSubmit());

    public void Cancel(SceneObject target) => EventSender.Send<ICancelHandler, int>(target, 0, static (x, _) => x.OnCancel());

    internal CanvasHit HitAt(Vector2 position)
    {
        raycaster.Cast(position, hits);
        return hits.Count > 0 ? hits[0] : default;
    }

    void Update()
    {
        FollowMice();
        FollowFingers();
        if (SubmitsByKeys) FollowKeys();
    }

    /// <summary>Mouse, virtual mouse and pen are one pointer: the one that moved last leads it.</summary>
    void FollowMice()
    {
        var scroll = Vector2.Zero;
        var devices = input.Devices;
        for (var i = 0; i < devices.Count; i++)
        {
            if (devices[i] is Mouse mouse)
            {
                scroll += mouse.Scroll.Value;
                if (mouse.Position.ChangedThisFrame || mouse.LeftButton.WasPressedThisFrame) mousePosition = mouse.Position.Value;
            }
            else if (devices[i] is Pen pen && (pen.Position.ChangedThisFrame || pen.Tip.WasPressedThisFrame)) mousePosition = pen.Position.Value;
        }
        left.Point(mousePosition, hovers: true);
        right.Point(mousePosition, hovers: false);
        middle.Point(mousePosition, hovers: false);
        for (var i = 0; i < devices.Count; i++)
        {
            if (devices[i] is Pen pen) Follow(left, pen.Tip);
            if (devices[i] is not Mouse mouse) continue;
            Follow(left, mouse.LeftButton);
            Follow(right, mouse.RightButton);
            Follow(middle, mouse.MiddleButton);
        }
        if (scroll != Vector2.Zero) left.Scroll(scroll);
    }

    /// <summary>A press and a release within one frame both count, in the order they must have had.</summary>
    static void Follow(PointerTrack track, ButtonControl control)
    {
        if (control.WasReleasedThisFrame && track.IsDown) track.Release();
        if (control.WasPressedThisFrame && !track.IsDown) track.Press();
        if (control is { WasReleasedThisFrame: true, IsPressed: false }) track.Release();
    }

    void FollowFingers()
    {
        if (input.Touchscreen is not { } screen) return;
        foreach (var touch in screen.Touches)
        {
            var track = TrackOf(touch.FingerId);
            track.Point(touch.Position.Value, hovers: true);
            Follow(track, touch.Press);
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) Forget(touch.FingerId);
        }
    }

    PointerTrack TrackOf(long finger)
    {
        foreach (var (id, known) in fingers)
            if (id == finger) return known;
        var track = new PointerTrack(this, PointerButton.Left, (int)finger);
        fingers.Add((finger, track));
        return track;
    }

    void Forget(long finger)
    {
        var index = fingers.FindIndex(x => x.Finger == finger);
        fingers[index].Track.Leave();
        fingers.RemoveAt(index);
    }

    void FollowKeys()
    {
        if (Selected is not { ActiveInHierarchy: true } target || input.Keyboard is not { } keyboard) return;
        // A field reads the keyboard itself: its Enter may belong to an input method.
        if (target.Get<InputField>() is { IsFocused: true }) return;
        if (keyboard[Key.Enter].WasPressedThisFrame || keyboard[Key.NumpadEnter].WasPressedThisFrame) Submit(target);
        if (keyboard[Key.Escape].WasPressedThisFrame) Cancel(target);
    }
}
