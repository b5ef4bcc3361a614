using Zentoria.Engine.Input;
using Zentoria.Input;
using Zentoria.Interface.Tutorials;

namespace Zentoria.Interface.Navigation;

/// <summary>
/// For what appears while the player presses on and on, such as the answers in a talk: the confirm action reaches nothing in here
/// before it has rested for a moment, or before the player has moved to something.
/// </summary>
public sealed class UseAfterReading : Component
{
    /// <summary>Whoever presses more quickly only presses on.</summary>
    const double secondsToRead = .6;

    double shownSince;
    bool isRead;

    protected override void OnEnabled() => Restart();

    /// <summary>Something else is to be read in the same place, such as the next question.</summary>
    public void Restart() => (shownSince, isRead) = (PressGuard.Now, false);

    /// <param name="isChosenByPlayer">And not only offered.</param>
    public bool Allows(InputControl? used, bool isChosenByPlayer)
    {
        // It is meant for the text that tells what to do here.
        if (!isChosenByPlayer && TutorialStatusData.Instance.IsBeingTyped) return false;
        return isRead |= isChosenByPlayer
            || PressGuard.IsHabitOver(shownSince, used) && PressGuard.Now - Math.Max(shownSince, PressGuard.LastPressOf(used)) >= secondsToRead;
    }
}
