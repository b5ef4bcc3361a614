namespace Zentoria.Interface.Toasts;

/// <summary>Keeps toasts waiting while its object is there, such as the picture of a story.</summary>
public sealed class MicroMessageHolder : Component
{
    MicroMessageDisplayer? held;

    protected override void OnEnabled()
    {
        held = MicroMessageManager.Instance?.GetDisplayer();
        held?.Hold();
    }

    protected override void OnDisabled()
    {
        if (held.Exists()) held.Release();
        held = null;
    }
}
