using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.Maps;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.World;

/// <summary>The world of the application: what is seen of it, through which camera, and what its pictures are made of.</summary>
public sealed class WorldSystem : AppWide<WorldSystem>, IDisposable
{
    readonly List<WorldCamera> cameras = [];
    readonly Lazy<PersonSprites> sprites = new(static () => PersonSprites.Instance);
    int tile;

    public WorldSystem() => App.Current.Steps.Add(FramePhase.Draw, DrawFrame);

    public ArtLibrary Art { get; } = ArtLibrary.Instance;
    public PersonCatalog People => Sprites.People;
    public PersonSprites Sprites => sprites.Value;
    public MapLibrary Maps { get; } = new(Path.Combine(ContentFolder.Find(), "maps"));
    public WorldView View { get; } = new();

    /// <summary>The camera enabled last.</summary>
    public WorldCamera? Camera => cameras.Count > 0 ? cameras[^1] : null;

    /// <summary>Of the room that is shown.</summary>
    public MapFloor? Floor { get; internal set; }

    /// <summary>Whether shoes stand at the door of the house that is shown.</summary>
    internal bool IsShoeless { get; set; }

    /// <summary>In pixels.</summary>
    public SKSizeI ScreenSize { get; private set; } = new(1920, 1080);

    /// <summary>Draws the world as the camera sees it, and tells the interface where that is, even while nobody looks.</summary>
    public void Draw(SKCanvas? canvas, SKSizeI screenSize)
    {
        ScreenSize = screenSize;
        if (Camera is not { } camera)
        {
            canvas?.Clear(SKColors.Black);
            return;
        }
        var view = camera.View;
        // A picture that comes nearer for a moment goes back to the usual size.
        if (CameraView.Of(default, screenSize).Tile is var usual && usual != tile) ForgetOtherSizes(usual);
        CanvasSystem.Instance.WorldToScreen = new Matrix3x2(view.Tile, 0, 0, view.Tile, -view.Left, view.Top + screenSize.Height);
        View.Draw(canvas, view, App.Current.Time.Time);
    }

    /// <summary>Makes the pictures of a map on the thread that loads it, so that nobody waits on arrival.</summary>
    public void Prepare(string map)
    {
        var scene = Maps.Load(map);
        if (App.Current.Services.Find<IScreen>() is not { Canvas: not null } screen) return;
        using var ahead = new WorldView();
        using var stage = new MapStage(ahead, Art, People, Sprites, scene, scene.Rooms[0], static _ => true);
        ahead.Prepare((Camera?.View ?? CameraView.Of(default, screen.Size, CameraView.UsualSize)).Tile);
    }

    void DrawFrame()
    {
        if (App.Current.Services.Find<IScreen>() is not { } screen) return;
        // A window may change its size while nobody sees it, or the world in it.
        ScreenSize = screen.Size;
        if (CanvasSystem.Instance.ShowsWorld()) Draw(screen.Canvas, screen.Size);
    }

    void ForgetOtherSizes(int wanted)
    {
        var isFirst = tile == 0;
        tile = wanted;
        if (isFirst) return;
        Art.KeepOnly(static (path, _) => !path.StartsWith("world/", StringComparison.Ordinal));
        if (sprites.IsValueCreated) Sprites.KeepOnly(wanted);
    }

    public void Dispose() => View.Dispose();

    internal void Add(WorldCamera camera) => cameras.Add(camera);

    internal void Remove(WorldCamera camera) => cameras.Remove(camera);
}
