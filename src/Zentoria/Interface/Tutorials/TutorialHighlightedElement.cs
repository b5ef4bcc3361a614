using Zentoria.Engine.Canvas;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Tutorials;

/// <summary>Something that a tutorial can speak of.</summary>
public sealed class TutorialHighlightedElement : Component
{
    [Authored] StringDataHolder _key = null!;
    [Authored] Optional<SceneObject> _parentListElement = default;

    public string Key => _key.Value;
    public RectTransform RectTransform => Object.Rect();

    /// <summary>The element's place among its neighbours; within an item of a list, that of the item.</summary>
    public int GetIndex() => _parentListElement.Or(Object).SiblingIndex;

    /// <summary>Makes the element the choice of gamepad and keyboard, too.</summary>
    public void Preselect()
    {
        if (GetInChildren<IUINavigationTarget>() is { } target) UINavigator.Instance?.Select(target, fromNavigation: false, force: true);
    }
}
