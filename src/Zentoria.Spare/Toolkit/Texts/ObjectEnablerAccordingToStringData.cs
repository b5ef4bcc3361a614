namespace Zentoria.Toolkit.Texts;

public sealed class ObjectEnablerAccordingToStringData : Component
{
    protected override void OnStart() =>
        GetInParents<ReactiveStringDataContainer>()!.Property.Subscribe(x => Object.Active = !string.IsNullOrEmpty(x)).AddTo(this);
}
