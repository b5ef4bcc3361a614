/*
 * Two components that set up the display when they start: one fixes the frame rate once, the other
 * keeps following the left-handed option.
 */
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Display;

/// <summary>A fixed number of frames a second, whatever the options say.</summary>
public sealed class FrameLimiter : Component
{
    [Authored] int _target = 30;
    /// <summary>
    /// Optional: left unset, mobile uses _target as well.
    /// </summary>
    [Authored] Optional<int> _targetMobile = default;

    protected override void OnStart()
    {
        var screen = App.Current.Services.Get<IScreen>();
        // Vertical sync is turned off so that the limit, not the refresh rate of the screen, sets
        // the pace.
        screen.VSync = false;
        screen.FrameLimit = Utils.IsMobilePlateform(true) ? _targetMobile.Or(_target) : _target;
    }
}

public sealed class LeftHandedModeObjectSwitcher : Component
{
    [Authored] SceneObject _rightHanded = null!;
    [Authored] SceneObject _leftHanded = null!;

    protected override void OnStart() => AccessibilityOptions.Instance.LeftHandedMode.Property.Subscribe(x =>
    {
        // Both are set from the same value, so exactly one is active after each change.
        _rightHanded.Active = !x;
        _leftHanded.Active = x;
    }).AddTo(this);
}
