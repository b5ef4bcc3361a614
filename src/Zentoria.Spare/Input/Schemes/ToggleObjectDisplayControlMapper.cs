namespace Zentoria.Input.Schemes;

public sealed class ToggleObjectDisplayControlMapper : ToggleControlMapper
{
    [Authored] SceneObject _object = null!;

    protected override void Switch() => _object.Active = !_object.Active;
}
