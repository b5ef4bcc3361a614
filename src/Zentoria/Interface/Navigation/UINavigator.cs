using System.Collections;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Transitions;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Navigation;

/// <summary>
/// Leads gamepad and keyboard through the interface: one element is chosen, moves go on from it, the confirm action uses it.
/// It rests while the player uses a pointer, and the next move wakes it where it was.
/// </summary>
public sealed class UINavigator : Singleton<UINavigator>
{
    public const int MaxPriority = 9999;

    const float forceAdditionToleranceDeltaSec = .7f;
    const float sameDirection = .7f;
    const int framesBetweenLooks = 6;
    const double secondsToCome = 1;

    [Authored] InputActionReference _confirmAction = null!;
    [Authored] InputActionReference _navigationMoveAction = null!;
    [Authored] GameSound? _moveSound = null;
    [Authored] float _perpendicularWeight = 2.5f;
    [Authored] float _navigationRepeatRateSec = .5f;
    [Authored] float _navigationRepeatRateFasterDelay = 3;
    [Authored] float _fasterRateMultiplier = 3;
    [Authored] float _navigationDebounceTimeSec = .08f;
    [Authored] InputActionReference? _virtualMouseMovementAction = null;
    [Authored] InputActionReference? _virtualMouseClickAction = null;

    readonly NavigationTargetList navigationTargets = new();
    readonly SelectionMemory memory = new();
    readonly PointerListener pointerListener = new();
    readonly SerialDisposable start = new();

    IUINavigationTarget? selectedElement;
    IUINavigationTarget? lastSelectedElement;
    IUINavigationTarget? potentialNewCandidate;
    double awaitedSince;
    // It was chosen when it went away, such as a block that the player put into a sentence.
    IUINavigationTarget? vanished;
    Routine? repeat;
    long lastNavigationFrame = -1;
    long lastUseFrame = -1;
    double lastNavigationTime = double.NegativeInfinity;
    Vector2 lastNavigationDirection;
    bool isEnabled;
    bool switchedToVirtualMouse;
    // Moves took it because there was nothing better, such as the way out of a screen that was still opening.
    IUINavigationTarget? stopgap;
    IUINavigationTarget? belowWayOut;
    double lastForceSelectTimeSec = double.NegativeInfinity;
    // Since when something is chosen that the player has not gone to.
    double offeredSince = double.NegativeInfinity;

    public bool IsEnabled => isEnabled;

    /// <summary>The chosen element is being used by the confirm action in this frame.</summary>
    public bool IsConfirming => lastUseFrame == App.Current.Time.FrameCount;

    public bool HasSelectedElement => selectedElement.Exists();

    /// <summary>What gamepad or keyboard is about to use; none while the player uses a pointer.</summary>
    public IUINavigationTarget? ElementInUse => isEnabled && HasSelectedElement ? selectedElement : null;

    /// <summary>Whether a press of this control uses what is chosen. Then it means nothing else.</summary>
    public bool Takes(InputControl? control) => control is not null && _confirmAction.Action!.Controls.Contains(control)
        && (lastUseFrame == App.Current.Time.FrameCount || (ElementInUse ?? ObviousElement)?.IsElligibleForAction() == true);

    /// <summary>Nothing is chosen, and nothing is waited for. What was on a screen that closed meanwhile never comes.</summary>
    bool IsFreeToChoose => !selectedElement.Exists()
        && (potentialNewCandidate is null || App.Current.Time.UnscaledTime - awaitedSince > secondsToCome);

    /// <summary>What is to be chosen next comes in a moment, such as the key beneath a popup that closes.</summary>
    public bool IsAwaiting => isEnabled && !selectedElement.Exists() && !IsFreeToChoose;

    /// <summary>What the confirm action uses although the player has a pointer in hand.</summary>
    IUINavigationTarget? ObviousElement => isEnabled || InputUtils.IsInputFieldActive() ? null : navigationTargets.GetObvious();

    public bool HasAlsoVirtualMouseSystem => _virtualMouseMovementAction is not null;

    /// <summary>Something like a popup took the selection just now; nothing should take it away again.</summary>
    public bool AnElementWasRecentlyForceAdded => App.Current.Time.Time - lastForceSelectTimeSec < forceAdditionToleranceDeltaSec;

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

    /// <summary>What lay over everything, such as the curtain between two scenes, may be gone without any element coming or going.</summary>
    protected override void OnFrame()
    {
        if (isEnabled && IsFreeToChoose && App.Current.Time.FrameCount % framesBetweenLooks == 0) RefreshAfterTargetsChange();
    }

    protected override void OnDestroyed()
    {
        StopNavigationRepeat();
        pointerListener.StopListening();
        pointerListener.OnAnyPointerEvent -= OnPointerUsed;
    }

    public void Register(IUINavigationTarget target, bool forceSelection)
    {
        if (navigationTargets.Contains(target)) return;
        navigationTargets.Add(target);
        if (!forceSelection || (selectedElement.Exists() && selectedElement.Priority > target.Priority)) return;
        Offer(target, fromNavigation: true);
        lastForceSelectTimeSec = App.Current.Time.Time;
    }

    public void UnRegister(IUINavigationTarget target)
    {
        if (!navigationTargets.Remove(target)) return;
        if (target.IsSelected.Value)
        {
            UnSelect(target);
            vanished = target;
        }
        memory.Forget(target);
    }

    /// <param name="fromNavigation">Brings the element into view.</param>
    /// <param name="force">An element that is not there yet is chosen once it is.</param>
    public void Select(IUINavigationTarget? target, bool fromNavigation, bool force)
    {
        if (!IsRegistered(target))
        {
            if (force) Await(target);
            if (isEnabled) return;
        }
        if (IsRegistered(selectedElement) && !ReferenceEquals(selectedElement, target) && !selectedElement!.IsElligibleForAction())
            memory.NoteCovered(selectedElement);
        if (isEnabled)
        {
            UnSelect(selectedElement);
            target!.Select(fromNavigation);
        }
        lastSelectedElement = selectedElement;
        selectedElement = target;
    }

    public void UnSelect(IUINavigationTarget? target)
    {
        if (target is null) return;
        target.UnSelect();
        if (!ReferenceEquals(target, selectedElement)) return;
        lastSelectedElement = target;
        memory.Note(target);
        selectedElement = null;
    }

    /// <summary>As if the player had been there last: the moves that lead back into its layer lead here.</summary>
    public void Remember(IUINavigationTarget target) => memory.Note(target);

    /// <summary>What the player used last on a screen, be it by a click. What covers the screen may have chosen something of its own already.</summary>
    public IUINavigationTarget? GetLastElementOf(UIScreenDisplayer screen) => Array.Find(
        [selectedElement, lastSelectedElement], x => x.Exists() && x.RectTransform.Object.GetInParents<UIScreenDisplayer>() == screen);

    public void UnSelectCurrentTarget() => UnSelect(selectedElement);

    public void SelectLastTarget() => Select(lastSelectedElement, fromNavigation: true, force: false);

    /// <summary>Goes on from an element that was used: back to where its parent layer was left, else in the direction, else anywhere.</summary>
    public void SelectNexElement(Vector2 direction, IUINavigationTarget origin, bool fromNavigation, UINavigationLayer? parentLayer)
    {
        if (memory.LastOf(parentLayer) is { } last)
        {
            if (!IsRegistered(last)) Await(last);
            Select(last, fromNavigation, force: false);
            return;
        }
        var next = direction.IsSame(Vector2.Zero) ? null : GetNewCandidate(direction, origin);
        next ??= GetNewCandidate(Directions.Right, origin) ?? GetNewCandidate(Directions.Left, origin)
            ?? GetNewCandidate(Directions.Down, origin) ?? GetNewCandidate(Directions.Up, origin);
        Offer(next, fromNavigation);
    }

    /// <summary>Shows what was chosen last, which may be what the player clicked meanwhile.</summary>
    public void EnableSystem()
    {
        if (isEnabled) return;
        if (HasAlsoVirtualMouseSystem) _virtualMouseClickAction?.Action?.Disable();
        isEnabled = true;
        Select(IsRegistered(selectedElement) ? selectedElement : lastSelectedElement, fromNavigation: true, force: false);
    }

    public void DisableSystem(bool switchToVirtualMouse)
    {
        if (!isEnabled && switchedToVirtualMouse == switchToVirtualMouse) return;
        StopNavigationRepeat();
        isEnabled = false;
        switchedToVirtualMouse = switchToVirtualMouse;
        UnSelect(selectedElement);
        if (switchToVirtualMouse && HasAlsoVirtualMouseSystem) _virtualMouseClickAction?.Action?.Enable();
    }

    static bool IsNavigationAllowed() => !Utils.IsMobilePlateform(true) || InputUtils.IsKeyboardEnabled() || InputUtils.IsGamepadEnabled();

    void Init()
    {
        isEnabled = true;
        _confirmAction.Action!.Enable();
        _navigationMoveAction.Action!.Enable();
        _confirmAction.Action.Started.Subscribe(OnConfirm).AddTo(this);
        _navigationMoveAction.Action.Started.Subscribe(x => OnMove(x.Value)).AddTo(this);
        _virtualMouseMovementAction?.Action?.Started.Subscribe(_ => DisableSystem(switchToVirtualMouse: true)).AddTo(this);
        pointerListener.OnAnyPointerEvent += OnPointerUsed;
        pointerListener.StartListening();
        navigationTargets.CountValue.Quiet(2).Subscribe(_ => RefreshAfterTargetsChange()).AddTo(this);
    }

    void OnPointerUsed() => DisableSystem(HasAlsoVirtualMouseSystem && InputUtils.HasVirtualMouse());

    /// <summary>
    /// Enter that ends a line elsewhere, such as in the console, is not meant for the chosen element. After a pointer was used it
    /// uses the one next step, and where there is none first shows what is chosen.
    /// </summary>
    void OnConfirm(ActionEvent used)
    {
        if (used.Control?.Device is Keyboard && InputUtils.IsInputFieldActive() && !IsTypingIntoSelectedElement()) return;
        var element = isEnabled ? selectedElement : ObviousElement;
        if (!isEnabled) Later.Frames(1, EnableSystem).AddTo(this);
        if (!element.Exists() || !element.IsElligibleForAction() || IsTooSoon(used.Control, element.RectTransform.Object)) return;
        lastUseFrame = App.Current.Time.FrameCount;
        element.PerformAction();
    }

    bool IsTooSoon(InputControl? used, SceneObject target) => PressGuard.IsTooSoon(offeredSince, used, target)
        || target.GetInParents<UseAfterReading>()?.Allows(used, isChosenByPlayer: isEnabled && double.IsNegativeInfinity(offeredSince)) == false;

    bool IsTypingIntoSelectedElement() => selectedElement is BaseUINavigationTarget target && target.Object == EventSystem.Instance.Selected;

    void OnMove(Vector2 value)
    {
        var (frame, now, direction) = (App.Current.Time.FrameCount, App.Current.Time.UnscaledTime, value.ToUnit());
        if (navigationTargets.Count == 0 || direction == Vector2.Zero || frame == lastNavigationFrame) return;
        if (Vector2.Dot(direction, lastNavigationDirection) > sameDirection && now - lastNavigationTime < _navigationDebounceTimeSec) return;
        lastNavigationFrame = frame;
        lastNavigationTime = now;
        lastNavigationDirection = direction;
        EnableSystem();
        offeredSince = double.NegativeInfinity;
        SelectNewCandidate(value);
        StopNavigationRepeat();
        repeat = StartRoutine(RepeatMove());
    }

    /// <summary>
    /// Goes on while the move is held, faster after a while. Menus are also used while the game is paused. Whoever was walking
    /// when a talk began does not mean anything in it.
    /// </summary>
    IEnumerator RepeatMove()
    {
        var action = _navigationMoveAction.Action!;
        var first = App.Current.Time.UnscaledTime + _navigationRepeatRateSec;
        for (var due = first; ;)
        {
            yield return WaitUntil(due);
            if (!action.IsPressed || offeredSince > double.NegativeInfinity) break;
            if (action.Value != Vector2.Zero)
            {
                lastNavigationTime = App.Current.Time.UnscaledTime;
                lastNavigationDirection = action.Value.ToUnit();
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
        if ((GetBackFromWayOut(direction) ?? GetNewCandidate(direction, null)) is not { } next) return;
        belowWayOut = next.IsWayOut && !IsBeside(next, direction) ? selectedElement : null;
        stopgap = selectedElement.Exists() || next.Priority > 0 ? null : next;
        if (_moveSound is not null && !ReferenceEquals(next, selectedElement)) UIButtonSoundPlayer.Instance?.Click(_moveSound);
        Select(next, fromNavigation: true, force: false);
    }

    /// <summary>Such as the arrow before the first tab: from there, down means down.</summary>
    bool IsBeside(IUINavigationTarget next, Vector2 direction) => selectedElement.Exists() && direction.ToUnit().IsHorizontal()
        && NavigationBestTargetBrain.AreInOneRow(next.RectTransform, selectedElement.RectTransform);

    /// <summary>One easily gets to the arrow in the corner by a move too many; the next one down undoes it.</summary>
    IUINavigationTarget? GetBackFromWayOut(Vector2 direction) =>
        selectedElement is { IsWayOut: true } && direction.ToUnit().IsSame(Directions.Down) && IsRegistered(belowWayOut) && belowWayOut!.IsElligibleForAction()
            ? belowWayOut : null;

    IUINavigationTarget? GetNewCandidate(Vector2 direction, IUINavigationTarget? origin)
    {
        origin ??= selectedElement;
        if (!origin.Exists())
            return navigationTargets.GetBest(int.MinValue, mustBeElligible: true) ?? navigationTargets.GetBest(int.MinValue, mustBeElligible: false);
        if (origin.HasNavigationOverrideAction(direction))
        {
            origin.ExecuteNavigationOverrideAction(direction);
            return null;
        }
        if (origin.GetNextElement(direction) is { } neighbour && IsRegistered(neighbour) && neighbour.IsElligibleForAction()) return neighbour;
        var next = NavigationBestTargetBrain.TryFindBestCandidate(direction, origin, navigationTargets.GetCandidatesFrom(origin, direction),
            _perpendicularWeight, memory.LastPerLayer);
        return origin.ReadOn(direction, next) ? null : next;
    }

    /// <summary>Elements came or went: something that can be used should be chosen, once the curtain shows all there is.</summary>
    void RefreshAfterTargetsChange()
    {
        if (SceneLoader.Instance is { IsBusy: true }) return;
        // What comes out first from behind the sliding panel is seldom what is meant.
        if (IsFreeToChoose && ScreenTransitionAnimator.Instance is { IsCovering: true }) return;
        var isUsable = selectedElement.Exists() && selectedElement.IsElligibleForAction();
        if (isUsable && !ReferenceEquals(selectedElement, stopgap))
        {
            if (ReferenceEquals(selectedElement, potentialNewCandidate)) potentialNewCandidate = null;
            return;
        }
        var candidate = IsRegistered(potentialNewCandidate)
            ? potentialNewCandidate
            : memory.TakeUncovered() ?? GetNeighbour(vanished) ?? navigationTargets.GetBest(leastPriority: 1, mustBeElligible: true);
        vanished = null;
        if (isUsable && candidate is null) return;
        Offer(candidate, fromNavigation: false);
        potentialNewCandidate = null;
    }

    /// <summary>One goes on beside what was there, within its layer.</summary>
    IUINavigationTarget? GetNeighbour(IUINavigationTarget? gone)
    {
        if (!gone.Exists() || gone.Layer is not { } layer) return null;
        var others = navigationTargets.GetAllOf(layer);
        return Find(Directions.Right) ?? Find(Directions.Left) ?? Find(Directions.Down) ?? Find(Directions.Up);

        IUINavigationTarget? Find(Vector2 direction) =>
            NavigationBestTargetBrain.TryFindBestCandidate(direction, gone, others, _perpendicularWeight, memory.LastPerLayer);
    }

    void Await(IUINavigationTarget? target) => (potentialNewCandidate, awaitedSince) = (target, App.Current.Time.UnscaledTime);

    void Offer(IUINavigationTarget? target, bool fromNavigation)
    {
        Select(target, fromNavigation, force: false);
        offeredSince = InputSystem.Instance.Time;
    }

    bool IsRegistered(IUINavigationTarget? target) => target is not null && navigationTargets.Contains(target);
}
