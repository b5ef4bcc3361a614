/*
 * Decides from the stick action and the pointer's position when the virtual mouse device is
 * enabled and when a cursor is shown. The first real push enables the device; later pushes or
 * pointer movement only bring a hidden cursor back. OnFrame hides it after inactivity or when the
 * move action is switched off. These paths meet in Show, which updates the system cursor, the
 * drawn image and isHidden together, while lastInputTime and lastMousePosition remember the latest
 * use.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

/// <summary>Switches the virtual mouse on when its stick is first used, and hides the pointer while nobody needs it.</summary>
[Requires(typeof(VirtualMouse))]
public sealed class VirtualMouseEnabler : Component
{
    /// <summary>
    /// Compared with a squared length, so a push must be longer than 0.1.
    /// </summary>
    const float leastSqrPush = .01f;

    [Authored] float _inactivityTimeout = 5;
    [Authored] float _mouseMoveThreshold = 2;
    [Authored] InputActionReference _moveVirtualMouseAction = null!;
    [Authored] InputActionsAsset _virtualMouseActions = null!;
    [Authored] Optional<BoolEventVariable> _showCursorEvent = default;
    [Authored] Image _cursor = null!;
    [Authored] RuntimePlatform[] _forceHideSystemCursorOnPlatforms = [];

    VirtualMouse virtualMouse = null!;
    bool mouseEnabled;
    double lastInputTime;
    bool isHidden;
    Vector2 lastMousePosition;
    bool moveActionWasEnabled;
    bool shouldHideSystemCursorOnPlatform;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        shouldHideSystemCursorOnPlatform = _forceHideSystemCursorOnPlatforms.Contains(Utils.RunningPlatform);
        virtualMouse = Get<VirtualMouse>()!;
        // Starting from the present position keeps a resting pointer from counting as moved in the
        // first frame.
        lastMousePosition = InputUtils.GetMouseUIPosition(false);
    }

    protected override void OnStart()
    {
        _virtualMouseActions.Enable();
        _moveVirtualMouseAction.Action!.Performed.Subscribe(x => OnMoved(x.Value)).AddTo(this);
        if (_showCursorEvent.TryGet(out var show)) show.Event.Subscribe(Show).AddTo(this);
        if (Utils.IsWebGL(true)) Show(false);
        if (shouldHideSystemCursorOnPlatform) SetSystemCursorVisible(false);
    }

    protected override void OnFrame()
    {
        // Runs before FollowPointer, so a pointer that moves just as the timeout ends is shown
        // again within the same frame.
        CheckInactivity();
        var isMoveEnabled = _moveVirtualMouseAction.Action!.Enabled;
        // Only the change from enabled to disabled hides the cursor, which is why the flag is
        // stored at the end of the frame.
        if (moveActionWasEnabled && !isMoveEnabled && !isHidden) Hide();
        FollowPointer();
        moveActionWasEnabled = isMoveEnabled;
    }

    protected override void OnDestroyed() => _virtualMouseActions.Disable();

    public void EnableVirtualMouse(bool enable)
    {
        // Enabling applies to whatever device exists; disabling touches only one that the input
        // system still lists.
        if (virtualMouse.Device is { } device && (enable || InputUtils.HasDevice(device))) device.Enabled = enable;
        mouseEnabled = enable;
        Show(enable);
    }

    public void Show(bool show)
    {
        if (!CannotSetCursorOnPlatform()) SetSystemCursorVisible(show);
        // Updated even where the system cursor may not be set, since the timeout and the drawn
        // image depend on it.
        isHidden = !show;
        // On WebGL the drawn image needs an enabled gamepad as well.
        _cursor.Enabled = show && !(Utils.IsWebGL(true) && !InputUtils.IsGamepadEnabled());
    }

    public void CheckInactivity()
    {
        if (InputOptions.Instance.HideCursorAfterInactivity.Value && !isHidden && Now - lastInputTime > _inactivityTimeout) Hide();
    }

    public bool CannotSetCursorOnPlatform() => Utils.IsAndroid(true) || shouldHideSystemCursorOnPlatform;

    static void SetSystemCursorVisible(bool visible) => App.Current.Services.Get<ISystemCursor>().Visible = visible;

    void Hide()
    {
        Show(false);
        lastInputTime = Now;
    }

    void OnMoved(Vector2 push)
    {
        if (push.LengthSquared() <= leastSqrPush) return;
        lastInputTime = Now;
        lastMousePosition = InputUtils.GetMouseUIPosition(false);
        if (!mouseEnabled) EnableVirtualMouse(true);
        else if (isHidden) Show(true);
    }

    /// <summary>A pointer that moves is in use, whatever moves it.</summary>
    void FollowPointer()
    {
        var position = InputUtils.GetMouseUIPosition(true);
        // Small moves leave the remembered position alone, so slow drift adds up: with a threshold
        // of 2, steps of 0.5 in one direction count at the fourth.
        if (Vector2.Distance(position, lastMousePosition) < _mouseMoveThreshold) return;
        lastMousePosition = position;
        lastInputTime = Now;
        if (isHidden) Show(true);
    }
}
