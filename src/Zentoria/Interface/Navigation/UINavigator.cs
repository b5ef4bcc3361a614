using System.Collections;
using System.Diagnostics.CodeAnalysis;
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

    Choice chosen;
    Choice awaited;
    (double Time, Vector2 Direction) lastMove = (double.NegativeInfinity, default);
    Routine? repeat;
    long lastUseFrame = -1;
    bool isEnabled;

    public bool IsEnabled => isEnabled;

    /// <summary>The chosen element is being used by the confirm action in this frame.</summary>
    public bool IsConfirming => lastUseFrame == App.Current.Time.FrameCount;

    public bool HasSelectedElement => SelectedElement is not null;

    /// <summary>What gamepad or keyboard is about to use; none while the player uses a pointer.</summary>
    public IUINavigationTarget? ElementInUse => isEnabled ? SelectedElement : null;

    /// <summary>Whether a press of this control uses what is chosen. Then it means nothing else.</summary>
    public bool Takes(InputControl? control) => control is not null && _confirmAction.Action!.Controls.Contains(control)
        && (IsConfirming || (ElementInUse ?? ObviousElement)?.IsElligibleForAction() == true);

    public bool HasAlsoVirtualMouseSystem => _virtualMouseMovementAction is not null;

    /// <summary>Something like a popup took the selection just now; nothing should take it away again.</summary>
    public bool AnElementWasRecentlyForceAdded =>
        chosen is { Reason: ChoiceReason.Offer, Element.Priority: >= MaxPriority } && Now - chosen.Since < forceAdditionToleranceDeltaSec;

    /// <summary>What is to be chosen next comes in a moment, such as the key beneath a popup that closes.</summary>
    public bool IsAwaiting => isEnabled && !HasSelectedElement && !IsFreeToChoose;

    /// <summary>Nothing is chosen, and nothing is waited for. What was on a screen that closed meanwhile never comes.</summary>
    bool IsFreeToChoose => !HasSelectedElement && (awaited.Element is null || Now - awaited.Since > secondsToCome);

    /// <summary>Not shown while the player uses a pointer.</summary>
    IUINavigationTarget? SelectedElement => chosen.Reason is ChoiceReason.Gone ? null : chosen.Element;

    /// <summary>What the confirm action uses although the player has a pointer in hand.</summary>
    IUINavigationTarget? ObviousElement => isEnabled || InputUtils.IsInputFieldActive() ? null : navigationTargets.GetObvious();

    /// <summary>Since when something is chosen that the player has not gone to.</summary>
    double OfferedSince => chosen.Reason is ChoiceReason.Offer ? chosen.Since : double.NegativeInfinity;

    static double Now => InputSystem.Instance.Time;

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
        if (forceSelection && !(SelectedElement?.Priority > target.Priority)) Choose(Offer(target), bringIntoView: true);
    }

    public void UnRegister(IUINavigationTarget target)
    {
        if (!navigationTargets.Remove(target)) return;
        UnSelect(target);
        memory.Leave(target);
    }

    /// <summary>The element will never be there again.</summary>
    public void Forget(IUINavigationTarget gone)
    {
        memory.Forget(gone);
        if (ReferenceEquals(chosen.Element, gone)) chosen = default;
    }

    /// <param name="fromNavigation">Brings the element into view.</param>
    /// <param name="force">An element that is not there yet is chosen once it is.</param>
    public void Select(IUINavigationTarget? target, bool fromNavigation, bool force)
    {
        // The player knows where a press leads, such as from a thing to the button that gives it away, and may press twice at once.
        var leadsOn = chosen.Reason is ChoiceReason.Offer or ChoiceReason.Move;
        if (IsRegistered(target)) Choose(leadsOn ? chosen with { Element = target } : Offer(target), fromNavigation);
        else if (force) awaited = Offer(target);
    }

    public void UnSelect(IUINavigationTarget? target)
    {
        if (target is null) return;
        target.UnSelect();
        if (!ReferenceEquals(target, SelectedElement)) return;
        memory.Note(target);
        chosen = chosen with { Reason = ChoiceReason.Gone };
    }

    /// <summary>As if the player had been there last: the moves that lead back into its layer lead here.</summary>
    public void Remember(IUINavigationTarget target) => memory.Note(target);

    /// <summary>What the player used last on a screen, be it by a click. What covers the screen may have chosen something of its own already.</summary>
    public IUINavigationTarget? GetLastElementOf(UIScreenDisplayer screen) => Array.Find(
        [SelectedElement, memory.Last], x => x.Exists() && x.RectTransform.Object.GetInParents<UIScreenDisplayer>() == screen);

    public void UnSelectCurrentTarget() => UnSelect(SelectedElement);

    public void SelectLastTarget() => Select(memory.Last, fromNavigation: true, force: false);

    /// <summary>Goes on from an element that was used: back to where its parent layer was left, else in the direction, else anywhere.</summary>
    public void SelectNexElement(Vector2 direction, IUINavigationTarget origin, bool fromNavigation, UINavigationLayer? parentLayer)
    {
        var next = memory.LastOf(parentLayer) ?? GetNewCandidate(direction, origin) ?? FindAround(x => GetNewCandidate(x, origin));
        Select(next, fromNavigation, force: true);
    }

    /// <summary>Another key than those of the confirm action means the same here.</summary>
    public void ConfirmBy(ActionEvent used)
    {
        if (used.Control is { } control && !_confirmAction.Action!.Controls.Contains(control)) OnConfirm(used);
    }

    /// <summary>Shows what is chosen, which may be what the player clicked meanwhile.</summary>
    public void EnableSystem()
    {
        if (isEnabled) return;
        if (HasAlsoVirtualMouseSystem) _virtualMouseClickAction?.Action?.Disable();
        isEnabled = true;
        SelectedElement?.Select(refreshPosition: true);
    }

    /// <summary>Nothing is chosen until the player moves. A press before that only shows where one is, or takes the one next step.</summary>
    public void LeaveChoiceToPlayer() => DisableSystem(switchToVirtualMouse: false);

    /// <summary>For players who take to a pointer: nothing is shown as chosen until the next move or press.</summary>
    public void DisableSystem(bool switchToVirtualMouse)
    {
        StopNavigationRepeat();
        isEnabled = false;
        SelectedElement?.UnSelect();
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
        var element = isEnabled ? SelectedElement : ObviousElement;
        if (!isEnabled) Later.Frames(1, EnableSystem).AddTo(this);
        if (element?.IsElligibleForAction() != true || IsTooSoon(used.Control, element.RectTransform.Object)) return;
        lastUseFrame = App.Current.Time.FrameCount;
        element.PerformAction();
    }

    bool IsTooSoon(InputControl? used, SceneObject target) => PressGuard.IsTooSoon(OfferedSince, used, target)
        || target.GetInParents<UseAfterReading>()?.Allows(used, isChosenByPlayer: isEnabled && double.IsNegativeInfinity(OfferedSince)) == false;

    bool IsTypingIntoSelectedElement() => SelectedElement is BaseUINavigationTarget target && target.Object == EventSystem.Instance.Selected;

    void OnMove(Vector2 value)
    {
        if (navigationTargets.Count == 0 || value.IsSame(Vector2.Zero) || Now == lastMove.Time) return;
        if (Vector2.Dot(value.ToUnit(), lastMove.Direction) > sameDirection && Now - lastMove.Time < _navigationDebounceTimeSec) return;
        EnableSystem();
        // Whoever moves has seen what is chosen, also where there is nothing to go on to.
        if (chosen.Reason is ChoiceReason.Offer) chosen = chosen with { Reason = ChoiceReason.Move };
        Move(value);
        StopNavigationRepeat();
        repeat = StartRoutine(RepeatMove());
    }

    /// <summary>
    /// Goes on while the move is held, faster after a while, also while the game is paused. It ends when the game offers something new: a key that
    /// was held for walking leads nowhere in the talk that begins.
    /// </summary>
    IEnumerator RepeatMove()
    {
        var action = _navigationMoveAction.Action!;
        var first = Now + _navigationRepeatRateSec;
        for (var due = first; ;)
        {
            yield return Wait.Until(() => Now >= due);
            if (!action.IsPressed || chosen.Reason is ChoiceReason.Offer) break;
            if (action.Value != Vector2.Zero) Move(action.Value);
            due += due - first >= _navigationRepeatRateFasterDelay ? _navigationRepeatRateSec / _fasterRateMultiplier : _navigationRepeatRateSec;
        }
        repeat = null;
    }

    void StopNavigationRepeat()
    {
        repeat?.Stop();
        repeat = null;
    }

    void Move(Vector2 direction)
    {
        lastMove = (Now, direction.ToUnit());
        if ((GetBackFromWayOut(direction) ?? GetNewCandidate(direction, null)) is not { } next) return;
        if (_moveSound is not null && !ReferenceEquals(next, SelectedElement)) UIButtonSoundPlayer.Instance?.Click(_moveSound);
        Choose(new Choice(next, HasSelectedElement || next.Priority > 0 ? ChoiceReason.Move : ChoiceReason.Stopgap, Now), bringIntoView: true);
    }

    /// <summary>
    /// Down from the arrow in the corner undoes the move up that led there. From beside it, such as from the first tab, one has come on purpose,
    /// and down means what lies below.
    /// </summary>
    IUINavigationTarget? GetBackFromWayOut(Vector2 direction)
    {
        if (SelectedElement is not { IsWayOut: true } wayOut || !direction.ToUnit().IsSame(Directions.Down)) return null;
        if (!IsRegistered(memory.Last) || !memory.Last.IsElligibleForAction()) return null;
        return NavigationBestTargetBrain.AreInOneRow(wayOut.RectTransform, memory.Last.RectTransform) ? null : memory.Last;
    }

    IUINavigationTarget? GetNewCandidate(Vector2 direction, IUINavigationTarget? origin)
    {
        origin ??= SelectedElement;
        if (origin is null)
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
        // The best element may still lie behind the panel that slides away.
        if (IsFreeToChoose && ScreenTransitionAnimator.Instance is { IsCovering: true }) return;
        if (SelectedElement?.IsElligibleForAction() == true && chosen.Reason is not ChoiceReason.Stopgap) return;
        var next = IsRegistered(awaited.Element)
            ? awaited.Element
            : memory.TakeUncovered() ?? GetNeighbourOfGone() ?? navigationTargets.GetBest(leastPriority: 1, mustBeElligible: true);
        awaited = default;
        if (next is not null) Choose(Offer(next), bringIntoView: false);
        else if (!HasSelectedElement) chosen = default;
    }

    /// <summary>One goes on beside what was there, within its layer, and in another row only when nothing is left of this one.</summary>
    IUINavigationTarget? GetNeighbourOfGone()
    {
        var gone = chosen.Element;
        if (HasSelectedElement || !gone.Exists() || gone.Layer is not { } layer) return null;
        var others = navigationTargets.GetAllOf(layer);
        var row = others.Where(x => NavigationBestTargetBrain.AreInOneRow(gone.RectTransform, x.RectTransform)).ToList();
        return FindAround(x => NavigationBestTargetBrain.TryFindBestCandidate(x, gone, x.IsHorizontal() ? row : others, _perpendicularWeight,
            memory.LastPerLayer));
    }

    static IUINavigationTarget? FindAround(Func<Vector2, IUINavigationTarget?> find) =>
        find(Directions.Right) ?? find(Directions.Left) ?? find(Directions.Down) ?? find(Directions.Up);

    static Choice Offer(IUINavigationTarget? element) => new(element, ChoiceReason.Offer, Now);

    void Choose(Choice next, bool bringIntoView)
    {
        if (!ReferenceEquals(next.Element, SelectedElement))
        {
            if (SelectedElement?.IsElligibleForAction() == false) memory.NoteCovered(SelectedElement);
            UnSelect(SelectedElement);
            chosen = next;
            if (ReferenceEquals(next.Element, awaited.Element)) awaited = default;
        }
        if (isEnabled) SelectedElement?.Select(bringIntoView);
    }

    bool IsRegistered([NotNullWhen(true)] IUINavigationTarget? target) => target is not null && navigationTargets.Contains(target);
}
