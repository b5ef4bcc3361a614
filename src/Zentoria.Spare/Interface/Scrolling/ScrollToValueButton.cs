using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Scrolling;

/// <summary>Scrolls to one place, such as the top. It is there only while the list has something to scroll.</summary>
public sealed class ScrollToValueButton : BasicButton
{
    [Authored] float _value = 0;
    [Authored] ScrollView _scroll = null!;
    [Authored] bool _isVertical = true;
    [Authored] float _durationInSec = .2f;

    public void UpdateInteractableState()
    {
        Enable(!_scroll.GetPosition(_isVertical).IsAlmostEqualTo(_value));
        Show(ShouldShow());
    }

    public bool ShouldShow() =>
        (_isVertical ? _scroll.VerticalBar : _scroll.HorizontalBar) is not { } bar || bar is { Object.ActiveInHierarchy: true, Size: < 1 };

    public void Show(bool show) => Object.Active = show;

    protected override void OnStart()
    {
        base.OnStart();
        _scroll.Changed.Subscribe(_ => UpdateInteractableState()).AddTo(this);
        UpdateInteractableState();
    }

    protected override void ClickAction() => _scroll.ScrollTo(_isVertical, _value, _durationInSec);
}
