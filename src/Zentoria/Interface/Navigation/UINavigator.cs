using System.Collections;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Navigation;

/// <summary>
/// Leads gamepad and keyboard through the interface: one element is chosen, moves go on from it, the confirm action uses it.
/// It rests while the player uses a pointer, and the next move wakes it where it was.
/// </summary>
public sealed class UINavigator : Singleton<UINavigator>
{
    public const int MaxPriority = 9999;

    const float ForceAdditionToleranceDeltaSec = .7f;
    const float sameDirection = .7f;

    [Authored] InputActionReference _confirmAction = null!;
    [Authored] InputActionReference _navigationMoveAction = null!;
    [Authored] float _perpendicularWeight = 2.5f;
    [Authored] float _navigationRepeatRateSec = .5f;
    [Authored] float _navigationRepeatRateFasterDelay = 3;
    [Authored] float _fasterRateMultiplier = 3;
    [Authored] float _navigationDebounceTimeSec = .08f;
    [Authored] InputActionReference? _virtualMouseMovementAction = null;
    [Authored] InputActionReference? _virtualMouseClickAction = null;

    readonly NavigationTargetList _navigationTargets = new();
    readonly SelectionMemory memory = new();
    readonly PointerListener _pointerListener = new();
    readonly SerialDisposable start = new();

    IUINavigationTarget? _selectedElement;
    IUINavigationTarget? _lastSelectedElement;
    IUINavigationTarget? _potentialNewCandidate;
    Routine? repeat;
    long _lastNavigationFrame = -1;
    double _lastNavigationTime = double.NegativeInfinity;
    Vector2 _lastNavigationDirection;
    bool _isEnabled;
    bool _switchedToVirtualMouse;
    double _lastForceSelectTimeSec = double.NegativeInfinity;

    public bool IsEnabled => _isEnabled;

    public bool HasSelectedElement => _selectedElement.Exists();

    /// <summary>What gamepad or keyboard is about to use; none while the player uses a pointer.</summary>
    public IUINavigationTarget? ElementInUse => _isEnabled && HasSelectedElement ? _selectedElement : null;

    public bool HasAlsoVirtualMouseSystem => _virtualMouseMovementAction is not null;

    /// <summary>Something like a popup took the selection just now; nothing should take it away again.</summary>
    public bool AnElementWasRecentlyForceAdded => App.Current.Time.Time - _lastForceSelectTimeSec < ForceAdditionToleranceDeltaSec;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        // Enter and Escape reach the interface through actions from here on.
        EventSystem.Instance.SubmitsByKeys = false;
        return true;
    }

    protected override void OnStart()
    {
        start.AddTo(this);
        if (IsNavigationAllowed()) Init();
        else start.Disposable = InputSystem.Instance.DeviceChanged.Where(static _ => IsNavigationAllowed()).Take(1).Subscribe(_ => Init());
    }

    protected override void OnDestroyed()
    {
        StopNavigationRepeat();
        _pointerListener.StopListening();
        _pointerListener.OnAnyPointerEvent -= OnPointerUsed;
    }

    public void Register(IUINavigationTarget target, bool forceSelection)
    {
        if (_navigationTargets.Contains(target)) return;
        _navigationTargets.Add(target);
        if (!forceSelection || (_selectedElement.Exists() && _selectedElement.Priority > target.Priority)) return;
        Select(target, fromNavigation: true, force: false);
        _lastForceSelectTimeSec = App.Current.Time.Time;
    }

    public void UnRegister(IUINavigationTarget target)
    {
        if (!_navigationTargets.Remove(target)) return;
        if (target.IsSelected.Value) UnSelect(target);
        memory.Forget(target);
    }

    /// <param name="fromNavigation">Brings the element into view.</param>
    /// <param name="force">An element that is not there yet is chosen once it is.</param>
    public void Select(IUINavigationTarget? target, bool fromNavigation, bool force)
    {
        if (_isEnabled && !IsRegistered(target))
        {
            if (force) _potentialNewCandidate = target;
            return;
        }
        if (IsRegistered(_selectedElement) && !ReferenceEquals(_selectedElement, target) && !_selectedElement!.IsElligibleForAction()) memory.NoteCovered(_selectedElement);
        if (_isEnabled)
        {
            UnSelect(_selectedElement);
            target!.Select(fromNavigation);
        }
        _lastSelectedElement = _selectedElement;
        _selectedElement = target;
    }

    public void UnSelect(IUINavigationTarget? target)
    {
        if (target is null) return;
        target.UnSelect();
        if (!ReferenceEquals(target, _selectedElement)) return;
        _lastSelectedElement = target;
        memory.Note(target);
        _selectedElement = null;
    }

    public void UnSelectCurrentTarget() => UnSelect(_selectedElement);

    public void SelectLastTarget() => Select(_lastSelectedElement, fromNavigation: true, force: false);

    /// <summary>Goes on from an element that was used: back to where its parent layer was left, else in the direction, else anywhere.</summary>
    public void SelectNexElement(Vector2 direction, IUINavigationTarget origin, bool fromNavigation, UINavigationLayer? parentLayer)
    {
        if (memory.LastOf(parentLayer) is { } last)
        {
            if (!IsRegistered(last)) _potentialNewCandidate = last;
            Select(last, fromNavigation, force: false);
            return;
        }
        var next = direction.IsSame(Vector2.Zero) ? null : GetNewCandidate(direction, origin);
        next ??= GetNewCandidate(Directions.Right, origin) ?? GetNewCandidate(Directions.Left, origin)
            ?? GetNewCandidate(Directions.Down, origin) ?? GetNewCandidate(Directions.Up, origin);
        Select(next, fromNavigation, force: false);
    }

    /// <summary>Shows what was chosen last, which may be what the player clicked meanwhile.</summary>
    public void EnableSystem()
    {
        if (_isEnabled) return;
        if (HasAlsoVirtualMouseSystem) _virtualMouseClickAction?.Action?.Disable();
        _isEnabled = true;
        Select(IsRegistered(_selectedElement) ? _selectedElement : _lastSelectedElement, fromNavigation: true, force: false);
    }

    public void DisableSystem(bool switchToVirtualMouse)
    {
        if (!_isEnabled && _switchedToVirtualMouse == switchToVirtualMouse) return;
        StopNavigationRepeat();
        _isEnabled = false;
        _switchedToVirtualMouse = switchToVirtualMouse;
        UnSelect(_selectedElement);
        if (switchToVirtualMouse && HasAlsoVirtualMouseSystem) _virtualMouseClickAction?.Action?.Enable();
    }

    static bool IsNavigationAllowed() => !Utils.IsMobilePlateform(true) || InputUtils.IsKeyboardEnabled() || InputUtils.IsGamepadEnabled();

    void Init()
    {
        _isEnabled = true;
        _confirmAction.Action!.Enable();
        _navigationMoveAction.Action!.Enable();
        _confirmAction.Action.Started.Subscribe(OnConfirm).AddTo(this);
        _navigationMoveAction.Action.Started.Subscribe(x => OnMove(x.Value)).AddTo(this);
        _virtualMouseMovementAction?.Action?.Started.Subscribe(_ => DisableSystem(switchToVirtualMouse: true)).AddTo(this);
        _pointerListener.OnAnyPointerEvent += OnPointerUsed;
        _pointerListener.StartListening();
        _navigationTargets.CountValue.Quiet(2).Subscribe(_ => RefreshAfterTargetsChange()).AddTo(this);
    }

    void OnPointerUsed() => DisableSystem(HasAlsoVirtualMouseSystem && InputUtils.HasVirtualMouse());

    /// <summary>Enter that ends a line elsewhere, such as in the console, is not meant for the chosen element.</summary>
    void OnConfirm(ActionEvent used)
    {
        if (used.Control?.Device is Keyboard && InputUtils.IsInputFieldActive() && !IsTypingIntoSelectedElement()) return;
        if (_isEnabled && _selectedElement.Exists()) _selectedElement.PerformAction();
    }

    bool IsTypingIntoSelectedElement() => _selectedElement is BaseUINavigationTarget target && target.Object == EventSystem.Instance.Selected;

    void OnMove(Vector2 value)
    {
        var (frame, now, direction) = (App.Current.Time.FrameCount, App.Current.Time.UnscaledTime, value.ToUnit());
        if (_navigationTargets.Count == 0 || direction == Vector2.Zero || frame == _lastNavigationFrame) return;
        if (Vector2.Dot(direction, _lastNavigationDirection) > sameDirection && now - _lastNavigationTime < _navigationDebounceTimeSec) return;
        _lastNavigationFrame = frame;
        _lastNavigationTime = now;
        _lastNavigationDirection = direction;
        EnableSystem();
        SelectNewCandidate(value);
        StopNavigationRepeat();
        repeat = StartRoutine(RepeatMove());
    }

    /// <summary>Goes on while the move is held, faster after a while. Menus are also used while the game is paused.</summary>
    IEnumerator RepeatMove()
    {
        var action = _navigationMoveAction.Action!;
        var first = App.Current.Time.UnscaledTime + _navigationRepeatRateSec;
        for (var due = first; ;)
        {
            yield return WaitUntil(due);
            if (!action.IsPressed) break;
            if (action.Value != Vector2.Zero)
            {
                _lastNavigationTime = App.Current.Time.UnscaledTime;
                _lastNavigationDirection = action.Value.ToUnit();
                SelectNewCandidate(action.Value);
            }
            due += due - first >= _navigationRepeatRateFasterDelay ? _navigationRepeatRateSec / _fasterRateMultiplier : _navigationRepeatRateSec;
        }
        repeat = null;
    }

    static Wait WaitUntil(double unscaledTime)
    {
        var time = App.Current.Time;
        return Wait.Until(() => time.UnscaledTime >= unscaledTime);
    }

    void StopNavigationRepeat()
    {
        repeat?.Stop();
        repeat = null;
    }

    void SelectNewCandidate(Vector2 direction)
    {
        if (GetNewCandidate(direction, null) is { } next) Select(next, fromNavigation: true, force: false);
    }

    IUINavigationTarget? GetNewCandidate(Vector2 direction, IUINavigationTarget? origin)
    {
        origin ??= _selectedElement;
        if (!origin.Exists()) return _navigationTargets.GetBest(int.MinValue, mustBeElligible: true) ?? _navigationTargets.GetBest(int.MinValue, mustBeElligible: false);
        if (origin.HasNavigationOverrideAction(direction))
        {
            origin.ExecuteNavigationOverrideAction(direction);
            return null;
        }
        if (origin.GetNextElement(direction) is { } neighbour && IsRegistered(neighbour) && neighbour.IsElligibleForAction()) return neighbour;
        return NavigationBestTargetBrain.TryFindBestCandidate(direction, origin, _navigationTargets.GetCandidatesFrom(origin, direction), _perpendicularWeight, memory.LastPerLayer);
    }

    /// <summary>Elements came or went: something that can be used should be chosen.</summary>
    void RefreshAfterTargetsChange()
    {
        if (_selectedElement.Exists() && _selectedElement.IsElligibleForAction()) return;
        var candidate = IsRegistered(_potentialNewCandidate) ? _potentialNewCandidate : memory.TakeUncovered() ?? _navigationTargets.GetBest(leastPriority: 1, mustBeElligible: true);
        Select(candidate, fromNavigation: false, force: false);
        _potentialNewCandidate = null;
    }

    bool IsRegistered(IUINavigationTarget? target) => target is not null && _navigationTargets.Contains(target);
}
