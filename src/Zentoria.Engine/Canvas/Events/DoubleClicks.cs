using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>
/// Knows the second half of a double click. Whoever clicks twice out of habit means one click, and by the second one something else may
/// lie there: the question that the first one asked, or the world behind a button that is gone.
/// </summary>
sealed class DoubleClicks
{
    const double longest = .45, slowest = 1.6;
    const float widest = 20;

    double time = double.NegativeInfinity;
    long frame = -1;
    Vector2 place;
    SceneObject? target;

    /// <summary>Whether the press of this frame is one.</summary>
    public bool IsNow => frame == App.Current.Time.FrameCount;

    /// <summary>Whether the last press soon met the place of the one before, but more slowly than a double click.</summary>
    public bool IsRepeated { get; private set; }

    /// <summary>The last press was no click.</summary>
    public void Forget() => time = double.NegativeInfinity;

    /// <summary>Takes note of a press.</summary>
    /// <param name="goesOn">Whether it met the same object as the first half.</param>
    /// <returns>Whether it is the second half.</returns>
    public bool Note(Vector2 place, SceneObject? target, out bool goesOn)
    {
        var now = App.Current.Time.UnscaledTime;
        goesOn = ReferenceEquals(target, this.target);
        var isSamePlace = Vector2.Distance(place, this.place) < widest;
        IsRepeated = isSamePlace && now - time < slowest;
        if (isSamePlace && now - time < longest)
        {
            frame = App.Current.Time.FrameCount;
            return true;
        }
        (time, this.place, this.target) = (now, place, target);
        return false;
    }
}
