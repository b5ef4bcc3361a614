using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Navigation;

/// <summary>Something that gamepad and keyboard can choose and use without a pointer.</summary>
public interface IUINavigationTarget
{
    /// <summary>Where it is.</summary>
    RectTransform RectTransform { get; }

    /// <summary>Uses it.</summary>
    void PerformAction();

    ReadOnlyValue<bool> IsSelected { get; }

    /// <param name="refreshPosition">Also brings it into view.</param>
    void Select(bool refreshPosition);

    void UnSelect();

    /// <summary>The higher one is chosen first; 0 is never chosen by itself.</summary>
    int Priority { get; }

    /// <summary>It closes its screen, from a corner above all the rest.</summary>
    bool IsWayOut { get; }

    /// <summary>Whether it can be used now.</summary>
    bool IsElligibleForAction();

    UINavigationLayer? Layer { get; }

    /// <summary>The neighbour set for a direction, if any.</summary>
    IUINavigationTarget? GetNextElement(Vector2 direction);

    /// <summary>Takes a move for itself, as a slider does.</summary>
    void ExecuteNavigationOverrideAction(Vector2 direction);

    bool HasNavigationOverrideAction(Vector2 direction);

    /// <summary>Scrolls on to what there is to read before the next element, which may be none.</summary>
    /// <returns>Whether there is anything.</returns>
    bool ReadOn(Vector2 direction, IUINavigationTarget? next);

    /// <summary>Whether a move out of the layer may lead here.</summary>
    bool IsBestCandidateFromLayer(IUINavigationTarget origin, UINavigationLayer layer, Vector2 direction);
}

/// <summary>Does something else than a click when its target is used.</summary>
public interface IOverrideNavigationAction
{
    void OverridenNavigationAction();
}

/// <summary>A model that knows whether its view can be chosen.</summary>
public interface IUINavigationTargetEnable
{
    bool UINavigationTargetEnable { get; }
}
