using Zentoria.Engine.Input;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Tells when a key acts: at once when pressed, again and again while it is held.</summary>
sealed class KeyRepeat
{
    const double first = .45, next = .035;

    Key held;
    double due;

    public bool Acts(Keyboard keyboard, Key key, double time)
    {
        if (keyboard[key].WasPressedThisFrame)
        {
            (held, due) = (key, time + first);
            return true;
        }
        if (held != key) return false;
        if (!keyboard[key].IsPressed) held = Key.None;
        if (held == Key.None || time < due) return false;
        due = time + next;
        return true;
    }
}
