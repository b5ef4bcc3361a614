using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Engine.Canvas;

/// <summary>All canvases of the application: their order, the screen they cover, their drawing.</summary>
public sealed class CanvasSystem
{
    static readonly AppLocal<CanvasSystem> instance = new(() => new CanvasSystem());

    readonly List<UICanvas> canvases = [];
    readonly CanvasRenderer renderer = new();
    bool isUnordered;

    CanvasSystem()
    {
        if (Screen is { } screen) ScreenSize = new Vector2(screen.Size.Width, screen.Size.Height);
        App.Current.Steps.Add(FramePhase.DrawInterface, DrawFrame);
    }

    public static CanvasSystem Instance => instance.Value;

    /// <summary>In pixels.</summary>
    public Vector2 ScreenSize { get; private set; } = new(1920, 1080);

    /// <summary>How the game's camera shows the world on the screen, in pixels from the lower left corner.</summary>
    public Matrix3x2 WorldToScreen { get; set; } = Matrix3x2.Identity;

    internal float WorldScale => new Vector2(WorldToScreen.M11, WorldToScreen.M12).Length();

    /// <summary>The canvases that are drawn apart, the hindmost first.</summary>
    internal List<UICanvas> Canvases
    {
        get
        {
            if (isUnordered) Order();
            return canvases;
        }
    }

    static IScreen? Screen => App.Current.Services.Find<IScreen>();

    void DrawFrame()
    {
        if (Screen is not { } screen) return;
        Resize(new Vector2(screen.Size.Width, screen.Size.Height));
        if (screen.Canvas is { } target) Draw(target);
        else CanvasLayout.UpdateNow();
    }

    public void Resize(Vector2 screenSize)
    {
        if (ScreenSize == screenSize) return;
        ScreenSize = screenSize;
        foreach (var canvas in canvases)
            if (canvas is { IsRoot: true, Space: CanvasSpace.Screen }) canvas.Fit();
    }

    /// <summary>Brings the layout up to date and draws every canvas.</summary>
    public void Draw(SKCanvas target)
    {
        CanvasLayout.UpdateNow();
        foreach (var canvas in Canvases)
            if (canvas.IsDrawnAlone) renderer.Draw(target, canvas, ScreenSize.Y);
        target.ResetMatrix();
    }

    internal void Add(UICanvas canvas)
    {
        canvases.Add(canvas);
        MarkOrder();
    }

    internal void Remove(UICanvas canvas) => canvases.Remove(canvas);

    internal void MarkOrder() => isUnordered = true;

    /// <summary>Canvases in the world lie behind all others; equal ones keep the order in which they appeared.</summary>
    void Order()
    {
        isUnordered = false;
        for (var i = 1; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            var at = i;
            for (; at > 0 && IsBehind(canvas, canvases[at - 1]); at--) canvases[at] = canvases[at - 1];
            canvases[at] = canvas;
        }
    }

    static bool IsBehind(UICanvas a, UICanvas b) =>
        a.Space != b.Space ? a.Space == CanvasSpace.World : a.SortingOrder < b.SortingOrder;
}
