using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.Japanese.Keyboard;

public sealed class FlickKeyboardAllowMultitapingOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Property;

    protected override void SetEnabled(bool isEnabled) => JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value = isEnabled;
}
