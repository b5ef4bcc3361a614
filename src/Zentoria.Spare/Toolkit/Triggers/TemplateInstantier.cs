namespace Zentoria.Toolkit.Triggers;

public sealed class TemplateInstantier : TriggerableAction
{
    [Authored] Template _template = null!;

    public override void Trigger(SceneObject? source) => SceneObject.Instantiate(_template, Object);
}
