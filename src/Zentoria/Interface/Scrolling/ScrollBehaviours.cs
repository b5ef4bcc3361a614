using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Toggles;

namespace Zentoria.Interface.Scrolling;

[Requires(typeof(ScrollView))]
public sealed class ScrollSensitivityApplier : Component
{
    [Authored] bool _isDynamic = false;

    ScrollView scrollRect = null!;
    float defaultValue;

    protected override void OnCreated()
    {
        scrollRect = Get<ScrollView>()!;
        defaultValue = scrollRect.Sensitivity;
    }

    protected override void OnEnabled()
    {
        var option = UIOptions.Instance.ScrollSensitivity;
        if (_isDynamic) option.Property.Subscribe(Apply).AddToEnabled(this);
        else Apply(option.Value);
    }

    void Apply(float sensitivity) => scrollRect.Sensitivity = defaultValue * sensitivity;
}

/// <summary>Scrolls a list back to its beginning whenever it is shown.</summary>
[Requires(typeof(ScrollView))]
public sealed class ScrollViewPositionReseter : Component
{
    [Authored] bool _isVertical = true;
    [Authored] bool _isInitPositionAtOne = false;
    [Authored] bool _frameSafety = true;
    /// <summary>What the list tells about, if that can change while it is shown.</summary>
    [Authored] IDataContainer? _whenChanged = null;

    public float InitPositon => _isInitPositionAtOne ? 1 : 0;

    public void ResetPosition() => Get<ScrollView>()!.SetPosition(_isVertical, InitPositon);

    protected override void OnStart()
    {
        ResetPosition();
        _whenChanged?.Changed.Subscribe(_ => ResetPosition()).AddTo(this);
    }

    protected override void OnEnabled()
    {
        ResetPosition();
        // The content may grow in its first frame.
        if (_frameSafety) Later.Frames(1, ResetPosition).AddTo(this);
    }
}
