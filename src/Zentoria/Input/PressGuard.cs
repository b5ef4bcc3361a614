using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;

namespace Zentoria.Input;

/// <summary>
/// Whether a press can be meant for what is on the screen now. Nobody means what they have not seen yet: a press that comes too soon was meant for
/// what was there before. Whoever waits for presses notes since when they are shown, and asks here.
/// </summary>
public static class PressGuard
{
    // For so many seconds a press may still be meant for what was there before:

    /// <summary>Another question stands in the same place.</summary>
    const double glance = .3;
    /// <summary>A key is pressed twice at once, out of habit or impatience.</summary>
    const double twice = .4;
    /// <summary>Answers come up while one presses on and on.</summary>
    const double reading = .6;
    /// <summary>One still presses what led on until now, or clicks once more, slowly, to make sure.</summary>
    const double habit = 1;

    /// <summary>On the input clock.</summary>
    public static double Now => InputSystem.Instance.Time;

    public static bool IsSeen(double shownSince) => Now - shownSince >= glance;

    public static bool IsHabitOver(double shownSince) => Now - shownSince >= habit;

    /// <summary>The second of two presses at once. They mean one thing, and the first has said it.</summary>
    public static bool IsDoubled(InputControl? used) => Now - LastPressOf(used) < twice;

    /// <summary>Whether this very press has brought it, or the first of two at once has. Where each of many quick clicks counts, each press does.</summary>
    public static bool IsTooSoon(double shownSince, InputControl? used = null, SceneObject? target = null)
    {
        var isSecond = IsDoubled(used) && !(target is not null && EventSystem.TakesQuickClicks(target));
        return shownSince >= (isSecond ? LastPressOf(used) : Now);
    }

    /// <summary>Whether one has stopped pressing for long enough to read it.</summary>
    public static bool IsRead(double shownSince, InputControl? used) => Now - Math.Max(shownSince, LastPressOf(used)) >= reading;

    static double LastPressOf(InputControl? used) => used is ButtonControl button ? button.PreviousPressTime : double.NegativeInfinity;
}
