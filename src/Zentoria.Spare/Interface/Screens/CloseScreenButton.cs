using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Screens;

public sealed class CloseScreenButton : BasicButton
{
    [Authored] UIScreen _screen = null!;

    protected override void ClickAction() => _screen.Close();
}
