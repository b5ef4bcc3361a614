namespace Zentoria.Interface.Navigation;

/// <summary>Elements that belong together, such as the tabs of a screen: moves along the layer stay in it.</summary>
public sealed class UINavigationLayer : DataAsset
{
    [Authored] Vector2 _restrictedAccessDirection = Vector2.Zero;
    [Authored] Vector2 _returnDirection = Vector2.Zero;
    [Authored] bool _verticalLayer = false;
    [Authored] bool _horizontalLayer = false;
    [Authored] bool _isLeftLast = false;

    /// <summary>The layer is entered only by moves that go this way; zero allows all.</summary>
    public Vector2 RestrictedAccessDirection => _restrictedAccessDirection;

    /// <summary>Moves that go this way lead back to where the layer was left, as from a page to its row in the list, or to the tab that is on.</summary>
    public Vector2 ReturnDirection => _returnDirection;

    public bool VerticalLayer => _verticalLayer;
    public bool HorizontalLayer => _horizontalLayer;

    /// <summary>Moves lead out only where nothing of the layer lies that way.</summary>
    public bool IsLeftLast => _isLeftLast;
}
