using System.Numerics;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

public enum CanvasSpace
{
    /// <summary>Covers the screen: a world position is a place on the screen in pixels, from the lower left corner.</summary>
    Screen,
    /// <summary>Lies in the game's world and moves with its objects.</summary>
    World,
}

/// <summary>
/// The root of an interface. One beneath another belongs to it, unless it has an order of its own: then it is drawn
/// apart, above or below everything else.
/// </summary>
public sealed class UICanvas : Component
{
    [Authored] CanvasSpace _space;
    [Authored] int _sortingOrder;
    [Authored] bool _sortsAlone;

    CanvasSystem system = null!;

    public RectTransform Rect => Object.Rect();

    public CanvasSpace Space
    {
        get => Root._space;
        set
        {
            _space = value;
            system?.MarkOrder();
        }
    }

    /// <summary>Higher ones lie in front.</summary>
    public int SortingOrder
    {
        get => IsRoot || _sortsAlone ? _sortingOrder : Above!.SortingOrder;
        set
        {
            _sortingOrder = value;
            system?.MarkOrder();
        }
    }

    /// <summary>For a canvas beneath another one: whether its own order counts.</summary>
    public bool SortsAlone
    {
        get => _sortsAlone;
        set
        {
            _sortsAlone = value;
            system?.MarkOrder();
        }
    }

    public bool IsRoot => Above is null;

    /// <summary>The outermost canvas around this one.</summary>
    public UICanvas Root => Above?.Root ?? this;

    /// <summary>Pixels a unit.</summary>
    public float ScaleFactor => Space == CanvasSpace.Screen ? Root.Rect.LocalScale.X : system.WorldScale * Root.Rect.LossyScale.X;

    internal Matrix3x2 WorldToScreen => Space == CanvasSpace.Screen ? Matrix3x2.Identity : system.WorldToScreen;

    internal bool IsDrawnAlone => _sortsAlone || IsRoot;

    UICanvas? Above => Rect.Parent?.FindCanvas();

    protected override void OnCreated()
    {
        system = CanvasSystem.Instance;
        _ = EventSystem.Instance;
        // Canvases beneath are created next and ask for the one around them.
        Rect.Canvas = this;
        if (IsRoot && _space == CanvasSpace.Screen) Fit();
    }

    protected override void OnEnabled()
    {
        Rect.Canvas = this;
        system.Add(this);
        if (IsRoot && _space == CanvasSpace.Screen) Fit();
    }

    protected override void OnDisabled()
    {
        Rect.Canvas = null;
        system.Remove(this);
    }

    /// <summary>Covers the screen, in units of the canvas scaler.</summary>
    internal void Fit()
    {
        var screen = system.ScreenSize;
        var scale = Get<CanvasScaler>() is { } scaler ? scaler.ScaleFor(screen) : CanvasScaler.DefaultScaleFor(screen);
        Rect.Apply(new RectSettings(Vector2.Zero, Vector2.Zero, new Vector2(.5f), Vector2.Zero, screen / scale));
        Rect.LocalScale = new Vector3(scale, scale, 1);
        Rect.Position = new Vector3(screen / 2, 0);
    }
}
