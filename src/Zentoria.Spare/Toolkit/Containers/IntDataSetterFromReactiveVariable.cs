namespace Zentoria.Toolkit.Containers;

/// <summary>Copies a shared number into the container beside it.</summary>
[Requires(typeof(ReactiveIntDataContainer))]
public sealed class IntDataSetterFromReactiveVariable : Component
{
    [Authored] IntReactiveVariable _variable = null!;

    protected override void OnStart()
    {
        var container = Get<ReactiveIntDataContainer>()!;
        _variable.Property.Subscribe(x => container.SetValue(x)).AddTo(this);
    }
}
