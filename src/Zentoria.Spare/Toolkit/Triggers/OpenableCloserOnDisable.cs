namespace Zentoria.Toolkit.Triggers;

/// <summary>Closes the panel it belongs to when it is itself hidden.</summary>
public sealed class OpenableCloserOnDisable : Component
{
    protected override void OnDisabled() => Later.Frames(1, () => GetInParents<IOpenable>()?.Show(false)).AddTo(this);
}
