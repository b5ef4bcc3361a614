using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Texts.DropDowns;

/// <summary>Shows an observable index in the drop-down beside it, and writes the player's choice back.</summary>
[Requires(typeof(DropDown))]
public abstract class ReactiveTextMeshDropdown : Component
{
    /// <summary>The texts to choose from. Without any, the drop-down keeps its authored ones.</summary>
    protected abstract string[]? GetOptions();

    protected abstract ReadOnlyValue<int> ReactiveProperty { get; }

    protected abstract void SetValue(int value);

    /// <summary>Binds both ways. An index that the drop-down does not have shows nothing or the nearest one, and changes nothing.</summary>
    protected override void OnCreated()
    {
        var dropdown = Get<DropDown>()!;
        if (GetOptions() is { Length: > 0 } options) dropdown.SetOptions(options);
        ReactiveProperty.Subscribe(dropdown.SetWithoutNotify).AddTo(this);
        dropdown.Changed.Subscribe(SetValue).AddTo(this);
    }
}
