using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Scrolling;

namespace Zentoria.Interface.Navigation;

/// <summary>Lets gamepad and keyboard choose and use the control beside it.</summary>
public abstract class BaseUINavigationTarget : Component, IUINavigationTarget
{
    [Authored] Material? _material = null;
    [Authored] Optional<Graphic> _graphicOverride = default;
    [Authored] Optional<GameColor> _colorToApply = default;
    [Authored] bool _doNotOverrideColor = false;
    [Authored] int _priority = 0;
    [Authored] bool _isWayOut = false;
    [Authored] bool _autoTriggerActionOnSelection = false;
    [Authored] bool _forceSelectionOnRegistration = false;
    [Authored] bool _preventSelectOnAction = false;
    [Authored] Optional<UINavigationLayer> _layer = default;
    [Authored] bool _isRecyclingElement = false;
    [Authored] bool _triggerOverridenActionInstead = false;
    [Authored] Optional<SceneObject> _overrideTargetPosition = default;
    [Authored] Optional<UINavigationLayer> _parentLayer = default;
    [Authored] bool _selectClosestNextElementAfterAction = false;
    [Authored] Optional<BaseUINavigationTarget> _selectThisElementAfterAction = default;
    [Authored] Vector2 _directionToLookForTheNextElement = Vector2.Zero;
    [Authored] float _delayAfterNextSelectionSec = 0;
    [Authored] BaseUINavigationTarget? _leftNextTarget = null;
    [Authored] BaseUINavigationTarget? _rightNextTarget = null;
    [Authored] BaseUINavigationTarget? _upNextTarget = null;
    [Authored] BaseUINavigationTarget? _downNextTarget = null;
    [Authored] Optional<PreviousLayerData> _previousLayer = default;
    /// <summary>Moves up and down scroll it while this element is chosen, until something in it can be used.</summary>
    [Authored] ScrollView? _scrolledText = null;

    readonly ObservableValue<bool> isSelected = new();

    Selectable? selectable;
    SelectionLook? look;
    ScrollView? scrollView;
    RecyclingListItem? recyclingItem;
    bool registered;
    BaseUINavigationTarget? above;
    BaseUINavigationTarget? below;

    /// <summary>Moves in this direction out of another layer lead here.</summary>
    public sealed class PreviousLayerData
    {
        [Authored] public UINavigationLayer Layer = null!;
        [Authored] public Vector2 Direction;
    }

    public RectTransform RectTransform => _overrideTargetPosition.TryGet(out var other) ? other.Rect() : (RectTransform)Transform;

    public ReadOnlyValue<bool> IsSelected => isSelected;

    public int Priority => _forceSelectionOnRegistration ? _priority + UINavigator.MaxPriority : _priority;

    public bool IsWayOut => _isWayOut;

    /// <summary>It stays chosen although it cannot be used for a moment.</summary>
    public bool IsResting { get; set; }

    public UINavigationLayer? Layer => _layer.Enabled ? _layer.Value : null;

    /// <summary>What the player reads on it.</summary>
    protected virtual string Name => GetInChildren<Text>()?.Value ?? Object.Name;

    protected abstract Selectable? GetSelectable();

    /// <summary>Fires when the player uses the element with a pointer.</summary>
    protected abstract Observable<Unit> SelectableActionObservable();

    protected override void OnCreated()
    {
        selectable = GetSelectable();
        scrollView = GetInParents<ScrollView>();
        recyclingItem = _isRecyclingElement ? GetInParents<RecyclingListItem>() : null;
        if (!_preventSelectOnAction) SelectableActionObservable().Subscribe(_ => SelectAfterPointer()).AddTo(this);
    }

    protected override void OnEnabled() => Register();

    protected override void OnStart()
    {
        if ((_graphicOverride.TryGet(out var other) ? other : Get<Graphic>()) is { } graphic)
            look = new SelectionLook(graphic, _material, _colorToApply, _doNotOverrideColor);
    }

    protected override void OnFrame()
    {
        if (selectable is not null && (selectable.IsInteractable() || IsResting) != registered)
        {
            if (registered) UnRegister();
            else Register();
        }
        look?.Update(isSelected.Value);
    }

    /// <summary>A tooltip outlives the place of the word it has explained, and would keep all of it.</summary>
    protected override void OnDisabled()
    {
        UnRegister();
        (above, below) = (null, null);
    }

    protected override void OnDestroyed() => UINavigator.Instance?.Forget(this);

    public void Select(bool refreshPosition)
    {
        if (isSelected.Value) return;
        SetSelected(true);
        if (!refreshPosition) return;
        BringIntoView();
        if (_autoTriggerActionOnSelection && IsActiveAndEnabled && selectable?.IsInteractable() != false) PerformAction();
    }

    public void UnSelect()
    {
        if (!isSelected.Value) return;
        SetSelected(false);
        OnUnSelect();
    }

    public bool IsElligibleForAction() => selectable is null || selectable.IsClickableAndInteractable();

    public void PerformAction()
    {
        if (!IsElligibleForAction()) return;
        if (_triggerOverridenActionInstead)
            foreach (var other in Object.GetAll<IOverrideNavigationAction>()) other.OverridenNavigationAction();
        else EventSystem.Instance.Click(Object);

        if (_selectClosestNextElementAfterAction) Later.Seconds(_delayAfterNextSelectionSec, SelectNextElement).AddTo(this);
        else if (_selectThisElementAfterAction.TryGet(out var next))
            Later.Seconds(_delayAfterNextSelectionSec, () => UINavigator.Instance?.Select(next, fromNavigation: true, force: false)).AddTo(this);
    }

    public IUINavigationTarget? GetNextElement(Vector2 direction)
    {
        direction = direction.ToUnit();
        return direction.IsSame(Directions.Down) ? below ?? _downNextTarget
            : direction.IsSame(Directions.Up) ? above ?? _upNextTarget
            : direction.IsSame(Directions.Left) ? _leftNextTarget
            : direction.IsSame(Directions.Right) ? _rightNextTarget
            : null;
    }

    /// <summary>Moves up and down lead from here to the other and back, while both are there.</summary>
    public void LinkWith(BaseUINavigationTarget other)
    {
        var (upper, lower) = other.RectTransform.WorldCenter.Y > RectTransform.WorldCenter.Y ? (other, this) : (this, other);
        (upper.below, lower.above) = (lower, upper);
    }

    public bool IsBestCandidateFromLayer(IUINavigationTarget origin, UINavigationLayer layer, Vector2 direction)
    {
        direction = direction.ToUnit();
        var goesAlong = (layer.VerticalLayer && direction.IsVertical()) || (layer.HorizontalLayer && direction.IsHorizontal());
        if (Layer == layer && goesAlong) return true;
        return _previousLayer.TryGet(out var previous) && previous.Layer == layer && previous.Direction.IsSame(direction);
    }

    public virtual void ExecuteNavigationOverrideAction(Vector2 direction)
    {
    }

    public virtual bool HasNavigationOverrideAction(Vector2 direction) => false;

    public bool ReadOn(Vector2 direction, IUINavigationTarget? next)
    {
        var text = _scrolledText is { IsActiveAndEnabled: true } ? _scrolledText : scrollView;
        // A row that a long list takes back would lose the choice.
        if (text?.GoesOn(direction) != true || text.IsNear(next?.RectTransform) || text.Object.Get<RecyclingList>() is not null) return false;
        text.TurnPage(direction);
        return true;
    }

    protected virtual void OnUnSelect() => InputUtils.UnSelect(Object);

    public override string ToString() => $"{Name} ({GetType().Name})";

    void Register()
    {
        UINavigator.Instance?.Register(this, _forceSelectionOnRegistration && recyclingItem is null or { Row: 0 });
        registered = true;
    }

    void UnRegister()
    {
        UINavigator.Instance?.UnRegister(this);
        registered = false;
    }

    void SetSelected(bool isSelected)
    {
        this.isSelected.SetValue(isSelected);
        if (selectable is not null) selectable.IsMarked = isSelected;
    }

    void BringIntoView()
    {
        if (recyclingItem is { List: { } list }) list.ScrollToRow(recyclingItem.Row);
        else if (scrollView is not null) ScrollUtils.ScrollToElement(scrollView, RectTransform);
    }

    void SelectAfterPointer()
    {
        if (Enabled && !isSelected.Value) UINavigator.Instance?.Select(this, fromNavigation: false, force: false);
    }

    void SelectNextElement()
    {
        if (UINavigator.Instance is not { AnElementWasRecentlyForceAdded: false } navigator) return;
        navigator.SelectNexElement(_directionToLookForTheNextElement, this, true, _parentLayer.Enabled ? _parentLayer.Value : null);
    }
}
