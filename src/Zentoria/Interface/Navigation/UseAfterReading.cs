using Zentoria.Engine.Input;

namespace Zentoria.Interface.Navigation;

/// <summary>
/// For what appears while the player presses on and on, such as the answers in a talk: the confirm action reaches nothing in here
/// before it has rested for a moment, or before the player has moved to something.
/// </summary>
public sealed class UseAfterReading : Component
{
    const double secondsToRead = .6;

    double shownSince;
    bool isRead;

    protected override void OnEnabled() => (shownSince, isRead) = (InputSystem.Instance.Time, false);

    /// <param name="isChosenByPlayer">And not only offered.</param>
    public bool Allows(InputControl? used, bool isChosenByPlayer)
    {
        var lastPress = used is ButtonControl button ? button.PreviousPressTime : double.NegativeInfinity;
        return isRead |= isChosenByPlayer || InputSystem.Instance.Time - Math.Max(shownSince, lastPress) >= secondsToRead;
    }
}
