using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;

namespace Zentoria.Input;

/// <summary>
/// Nobody means what they have not seen yet: a press that comes too soon was meant for what was there before. What leads on asks
/// <see cref="IsTooSoon"/>; what settles something, such as an answer, waits until <see cref="IsHabitOver(double)"/>.
/// Keys and buttons are judged here; double clicks by the event system, which knows what lay under both. Answers to be read first have
/// <see cref="Interface.Navigation.UseAfterReading"/> besides.
/// </summary>
public static class PressGuard
{
    /// <summary>Nothing new is seen sooner, and two presses within it mean one thing.</summary>
    const double glance = .4;
    /// <summary>For so long one goes on pressing, also slowly, what led on until now.</summary>
    const double habit = 1;

    /// <summary>On the input clock.</summary>
    public static double Now => InputSystem.Instance.Time;

    public static bool IsSeen(double shownSince) => Now - shownSince >= glance;

    public static bool IsHabitOver(double shownSince) => Now - shownSince >= habit;

    /// <summary>A key that has rested for as long has nothing to do with what was there before.</summary>
    public static bool IsHabitOver(double shownSince, InputControl? used) => IsHabitOver(Math.Min(shownSince, LastPressOf(used)));

    /// <summary>The second of two presses at once. The first has said it.</summary>
    public static bool IsDoubled(InputControl? used) => Now - LastPressOf(used) < glance;

    /// <summary>Whether this very press has brought it, or the first of two at once has. Where each of many quick clicks counts, each press does.</summary>
    public static bool IsTooSoon(double shownSince, InputControl? used = null, SceneObject? target = null)
    {
        var isSecond = IsDoubled(used) && !(target is not null && EventSystem.TakesQuickClicks(target));
        return shownSince >= (isSecond ? LastPressOf(used) : Now);
    }

    /// <summary>The one before this.</summary>
    public static double LastPressOf(InputControl? used) => used is ButtonControl button ? button.PreviousPressTime : double.NegativeInfinity;
}
