using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Texts.DropDowns;

public static class TextMeshDropdownExtensions
{
    /// <summary>Follows the chosen index, the present one first.</summary>
    public static Observable<int> OnValueChangedAsObservable(this DropDown dropdown) =>
        Observable.Defer(() => dropdown.Changed.Prepend(dropdown.Value));
}

/// <summary>Hears what is chosen in the drop-down beside it, the present choice at once.</summary>
[Requires(typeof(DropDown))]
public abstract class BaseDropdown : Component
{
    protected DropDown _dropdown = null!;

    protected abstract void OnDropdownValueChanged(int value);

    protected override void OnCreated() => _dropdown = Get<DropDown>()!;

    protected override void OnEnabled() => _dropdown.OnValueChangedAsObservable().Subscribe(OnDropdownValueChanged).AddToEnabled(this);

    public void SetOptions(IEnumerable<string>? options) => _dropdown.SetOptions(options ?? []);

    public void SetDropdownValue(int index) => _dropdown.Value = index;
}
