namespace Zentoria.Interface.Toasts;

/// <summary>Keeps toasts waiting while its object is there, such as the picture of a story or the cover over a new place.</summary>
public sealed class MicroMessageHolder : Component
{
    /// <summary>After a picture of a story another one may follow.</summary>
    [Authored] float _secondsAfter = 3;

    MicroMessageDisplayer? held;

    protected override void OnEnabled()
    {
        held = MicroMessageManager.Instance?.GetDisplayer();
        held?.Hold();
    }

    protected override void OnDisabled()
    {
        if (held.Exists()) held.Release(_secondsAfter);
        held = null;
    }
}
