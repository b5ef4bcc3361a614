using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tutorials;

/// <summary>Explains how to walk about, which nobody learns behind a screen.</summary>
public sealed class JoystickTutorialStarter : TutorialStarter
{
    [Authored] UIScreenStack _stack = null!;

    public override bool CanBeTriggered() => base.CanBeTriggered() && _stack.IsEmpty;
}
