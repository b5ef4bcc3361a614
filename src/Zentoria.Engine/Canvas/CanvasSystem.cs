using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Engine.Canvas;

/// <summary>All canvases of the application: their order, the screen they cover, their drawing.</summary>
public sealed class CanvasSystem : AppWide<CanvasSystem>
{
    const double longestStillness = 0.5;
    const double shortestRest = 0.25;

    readonly List<UICanvas> canvases = [];
    readonly CanvasRenderer renderer = new();
    readonly CanvasSurvey survey = new();
    bool isUnordered;
    long surveyedFrame = -1;
    int drawnPicture;
    double drawnAt;
    double resizedAt = double.NegativeInfinity;

    public CanvasSystem()
    {
        if (Screen is { } screen) ScreenSize = new Vector2(screen.Size.Width, screen.Size.Height);
        App.Current.Steps.Add(FramePhase.DrawInterface, DrawFrame);
    }

    /// <summary>In pixels.</summary>
    public Vector2 ScreenSize { get; private set; } = new(1920, 1080);

    /// <summary>How the game's camera shows the world on the screen, in pixels from the lower left corner.</summary>
    public Matrix3x2 WorldToScreen { get; set; } = Matrix3x2.Identity;

    /// <summary>Somebody pulls at the window's edge. What is large is not made anew for sizes that only pass.</summary>
    internal bool IsResizing => App.Current.Time.UnscaledTime - resizedAt < shortestRest;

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

    /// <summary>Whether anything of the world is seen behind the interface of this frame.</summary>
    internal bool ShowsWorld()
    {
        Survey();
        return !survey.HidesWorld;
    }

    void DrawFrame()
    {
        Survey();
        if (Screen?.Canvas is { } target && !IsStill()) Draw(target, survey.Cover);
    }

    /// <summary>Once a frame, by whoever draws first.</summary>
    void Survey()
    {
        if (surveyedFrame == App.Current.Time.FrameCount || Screen is not { } screen) return;
        surveyedFrame = App.Current.Time.FrameCount;
        Resize(new Vector2(screen.Size.Width, screen.Size.Height));
        CanvasLayout.UpdateNow();
        survey.Run(Canvases, ScreenSize);
    }

    /// <summary>A still picture is drawn again only from time to time, in case the window lost it.</summary>
    bool IsStill()
    {
        var now = App.Current.Time.UnscaledTime;
        if (survey.HidesWorld && survey.Picture == drawnPicture && now - drawnAt < longestStillness) return true;
        (drawnPicture, drawnAt) = (survey.Picture, now);
        return false;
    }

    public void Resize(Vector2 screenSize)
    {
        if (ScreenSize == screenSize) return;
        ScreenSize = screenSize;
        resizedAt = App.Current.Time.UnscaledTime;
        foreach (var canvas in canvases)
            if (canvas is { IsRoot: true, Space: CanvasSpace.Screen }) canvas.Fit();
    }

    /// <summary>Brings the layout up to date and draws every canvas.</summary>
    public void Draw(SKCanvas target) => Draw(target, null);

    void Draw(SKCanvas target, (Image, UICanvas)? cover)
    {
        CanvasLayout.UpdateNow();
        renderer.Begin(target, cover, ScreenSize.Y);
        foreach (var canvas in Canvases)
            if (canvas.IsDrawnAlone) renderer.Draw(target, canvas, ScreenSize.Y);
        renderer.End(target);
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
