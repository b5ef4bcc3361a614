using Zentoria.Interface.ControlHints;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Tells how kana are typed on the pad. Whoever has switched tapping off can only slide.</summary>
public sealed class KanaPadTextFormatter : DeviceTextFormatter
{
    [Authored] GameText _withoutTapping = new();

    protected override GameText Text => JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value ? base.Text : _withoutTapping;
}
