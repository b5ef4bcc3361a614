using Zentoria.Input.Movement;
using Zentoria.Interface.Texts.DropDowns;

namespace Zentoria.Game.Options;

/// <summary>How one walks on a touch screen; the entries are authored.</summary>
public sealed class VirtualControllerOptionDropdown : ReactiveTextMeshDropdown
{
    protected override string[]? GetOptions() => null;

    protected override ReadOnlyValue<int> ReactiveProperty => VirtualControllerOption.Instance.ControllerMode.Property;

    protected override void SetValue(int value) => VirtualControllerOption.Instance.ControllerMode.SetValue(value);
}
