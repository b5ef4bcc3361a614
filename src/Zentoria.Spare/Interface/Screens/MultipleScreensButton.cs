namespace Zentoria.Interface.Screens;

public sealed class MultipleScreensButton : Component, IScreenOpener
{
    [Authored] UIScreen[] _screens = [];

    public void OpenScreen()
    {
        foreach (var screen in _screens) screen.Open();
    }
}
