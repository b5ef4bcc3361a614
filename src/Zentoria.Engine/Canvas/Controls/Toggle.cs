using R3;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Controls;

public sealed class Toggle : Selectable, IPointerClickHandler, ISubmitHandler
{
    readonly Subject<bool> changed = new();

    [Authored] bool _isOn;
    [Authored] ToggleGroup? _group;

    /// <summary>The new state, whoever changed it.</summary>
    public Observable<bool> Changed => changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || value == false && _group?.Keeps(this) == true) return;
            SetWithoutNotify(value);
            changed.OnNext(value);
        }
    }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Remove(this);
            _group = value;
            if (IsActiveAndEnabled) _group?.Add(this);
        }
    }

    internal override string Setting => _isOn ? "on" : "off";

    public void SetWithoutNotify(bool isOn)
    {
        _isOn = isOn;
        if (isOn) _group?.SwitchOffOthers(this);
    }

    /// <summary>Tells listeners of a state without taking it.</summary>
    public void RaiseChanged(bool isOn) => changed.OnNext(isOn);

    protected override void OnEnabled() => _group?.Add(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _group?.Remove(this);
    }

    protected override void OnDestroyed() => changed.Dispose();

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Turn();
    }

    void ISubmitHandler.OnSubmit() => Turn();

    void Turn()
    {
        if (IsInteractable()) IsOn = !_isOn;
    }
}
