using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Screens;

public sealed class OpenMultipleScreensButton : BasicButton, IScreenOpener
{
    [Authored] UIScreen[] _screens = [];

    public void OpenScreen()
    {
        foreach (var screen in _screens) screen.Open();
    }

    protected override void ClickAction() => OpenScreen();
}
