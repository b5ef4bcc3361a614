namespace Zentoria.Interface.Navigation;

/// <summary>Elements that belong together, such as the tabs of a screen: moves along the layer stay in it.</summary>
public sealed class UINavigationLayer : DataAsset
{
    [Authored] Vector2 _restrictedAccessDirection = Vector2.Zero;
    [Authored] bool _verticalLayer = false;
    [Authored] bool _horizontalLayer = false;

    /// <summary>The layer is entered only by moves that go this way; zero allows all.</summary>
    public Vector2 RestrictedAccessDirection => _restrictedAccessDirection;

    public bool VerticalLayer => _verticalLayer;
    public bool HorizontalLayer => _horizontalLayer;
}
