using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Display;

/// <summary>A fixed number of frames a second, whatever the options say.</summary>
public sealed class FrameLimiter : Component
{
    [Authored] int _target = 30;
    [Authored] Optional<int> _targetMobile = default;

    protected override void OnStart()
    {
        var screen = App.Current.Services.Get<IScreen>();
        screen.VSync = false;
        screen.FrameLimit = Utils.IsMobilePlateform(true) ? _targetMobile.Or(_target) : _target;
    }
}
