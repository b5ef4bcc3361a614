using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Schemes;

/// <summary>Shows and hides something with each use of an action.</summary>
public abstract class ToggleControlMapper : Component, IControlMapper
{
    [Authored] InputActionReference _inputRef = null!;

    public InputActionReference ActionRef => _inputRef;

    protected override void OnEnabled() => _inputRef.Action?.Performed.Subscribe(_ => Switch()).AddToEnabled(this);

    protected override void OnStart() => _inputRef.Action?.Enable();

    protected abstract void Switch();
}
