using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Toggles;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Badges;

public sealed class BadgeValueSetter : TriggerableAction
{
    [Authored] BadgeWithEditableValueData _badge = null!;
    [Authored] int _value = 1;

    public override void Trigger(SceneObject? source) => _badge.SetValue(_value, forceNotify: false);
}

/// <summary>Shows the number, or only that there is one.</summary>
public sealed class BadgeView : WidgetWithContent
{
    [Authored] BadgeData _badgeDataHolder = null!;
    [Authored] bool _showText = true;

    Text? text;

    protected override void OnCreated() => text = GetInChildren<Text>(includeInactive: true);

    protected override void OnStart() =>
        _badgeDataHolder.Visibility.CombineLatest(_badgeDataHolder.Property, static (isVisible, value) => isVisible ? value : 0)
        .Subscribe(Refresh).AddTo(this);

    void Refresh(int value)
    {
        Show(value != 0);
        if (value != 0 && text != null) text.Value = Label(value);
    }

    string Label(int value)
    {
        if (!_showText) return "";
        return value <= _badgeDataHolder.MaxValue ? $"{value}" : $"{_badgeDataHolder.MaxValue}+";
    }
}

/// <summary>Whoever opens it has seen what is new.</summary>
public sealed class BadgeReseterButton : BasicButton
{
    [Authored] BadgeWithEditableValueData _badge = null!;

    protected override void ClickAction() => _badge.SetValue(0, forceNotify: false);
}

public sealed class BadgeVisibilityOptionToggle : ReactiveToggle
{
    [Authored] BadgeData _badge = null!;

    protected override ReadOnlyValue<bool> EnableProperty => BadgeOptions.Instance.GetBadgeVisibility(_badge.Key);

    protected override void SetEnabled(bool isEnabled) => BadgeOptions.Instance.SetBadgeVisibility(_badge.Key, isEnabled);
}
