using Zentoria.Engine.Canvas;

namespace Zentoria.Input;

/// <summary>Something that can be chosen without a pointer.</summary>
public interface IUINavigationTarget
{
    RectTransform RectTransform { get; }

    /// <param name="refreshPosition">Also brings it into view.</param>
    void Select(bool refreshPosition);

    void UnSelect();
}

/// <summary>Knows which element gamepad and keyboard have chosen.</summary>
public sealed class UINavigator : Singleton<UINavigator>
{
    IUINavigationTarget? selectedElement;

    public void Select(IUINavigationTarget? target, bool fromNavigation, bool force)
    {
        if (selectedElement.Exists()) selectedElement.UnSelect();
        selectedElement = target;
        target?.Select(fromNavigation);
    }
}
