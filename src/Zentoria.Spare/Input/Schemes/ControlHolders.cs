using Zentoria.Engine.Canvas;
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

public sealed class ToggleCanvasGroupVisibilityControlMapper : ToggleControlMapper
{
    CanvasGroup? canvasGroup;

    protected override void OnStart()
    {
        base.OnStart();
        canvasGroup = GetInParents<CanvasGroup>();
    }

    protected override void Switch()
    {
        if (canvasGroup is not null) canvasGroup.Alpha = canvasGroup.Alpha > 0 ? 0 : 1;
    }
}

public sealed class ToggleObjectDisplayControlMapper : ToggleControlMapper
{
    [Authored] SceneObject _object = null!;

    protected override void Switch() => _object.Active = !_object.Active;
}
