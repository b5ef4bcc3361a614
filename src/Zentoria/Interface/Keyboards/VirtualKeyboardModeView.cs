using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Keyboards;

/// <summary>The keys of one layout.</summary>
public sealed class VirtualKeyboardModeView : WidgetWithContent
{
    [Authored] KeyboardMode _keyboardMode = null!;

    protected override void OnStart() =>
        GetInParents<VirtualKeyboardModeSwitcher>()!.Mode.Subscribe(x => Show(x == _keyboardMode)).AddTo(this);
}
