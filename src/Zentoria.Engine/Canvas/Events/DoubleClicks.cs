using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>
/// Knows the second half of a double click. Whoever clicks twice out of habit means one click, and by the second one something else may
/// lie there: the question that the first one asked, or the world behind a button that is gone. The latter is known of slow hands, too.
/// </summary>
sealed class DoubleClicks
{
    const double longest = .45, slowest = 1.6;
    const float widest = 20;

    double time = double.NegativeInfinity;
    long frame = -1;
    Vector2 place;
    SceneObject? target;
    bool isDoubled, isLate;

    /// <summary>Whether the press of this frame is one.</summary>
    public bool IsNow => isDoubled && IsOfThisFrame;

    /// <summary>Whether the press of this frame soon met the place of the one before, and nothing there any more.</summary>
    public bool IsLate => isLate && IsOfThisFrame;

    /// <summary>Whether the last press soon met the place of the one before, but more slowly than a double click.</summary>
    public bool IsRepeated { get; private set; }

    bool IsOfThisFrame => frame == App.Current.Time.FrameCount;

    /// <summary>The last press was no click.</summary>
    public void Forget() => time = double.NegativeInfinity;

    /// <summary>Takes note of a press.</summary>
    /// <param name="goesOn">Whether it met the same object as the first half.</param>
    /// <returns>Whether it is the second half.</returns>
    public bool Note(Vector2 place, SceneObject? target, out bool goesOn)
    {
        var now = App.Current.Time.UnscaledTime;
        frame = App.Current.Time.FrameCount;
        goesOn = ReferenceEquals(target, this.target);
        var isSamePlace = Vector2.Distance(place, this.place) < widest;
        IsRepeated = isSamePlace && now - time < slowest;
        isDoubled = isSamePlace && now - time < longest;
        isLate = IsRepeated && target is null && this.target is not null;
        if (isDoubled) return true;
        (time, this.place, this.target) = (now, place, target);
        return false;
    }
}
