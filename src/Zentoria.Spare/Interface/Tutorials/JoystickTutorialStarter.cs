using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tutorials;

/// <summary>The same for walking about, which nobody learns behind a screen.</summary>
public sealed class JoystickTutorialStarter : TutorialStarter
{
    [Authored] UIScreenStack _stack = null!;

    public override bool CanBeTriggered() => base.CanBeTriggered() && _stack.IsEmpty;
}
