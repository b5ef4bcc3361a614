using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

/// <summary>An application with a screen, scripted devices and one canvas whose units are pixels.</summary>
sealed class Stage : IDisposable
{
    readonly App app = new();
    readonly OffscreenWindow screen;

    public Stage(int width = 1920, int height = 1080)
    {
        screen = new OffscreenWindow(width, height) { IsSeen = true };
        app.Services.Add<IScreen>(screen);
        app.Services.Add<IClipboard>(Clipboard);
        Devices = new TestDevices(InputSystem.Instance);
        Root = RectObjects.Create("Canvas");
        Root.AddComponent<UICanvas>();
        app.Scenes.Active.Add(Root);
    }

    public SceneObject Root { get; }
    public TestDevices Devices { get; }
    public MemoryClipboard Clipboard { get; } = new();
    public App App => app;

    public T Add<T>(string rect, SceneObject? parent = null) where T : Component, new() =>
        (parent ?? Root).AddRect(typeof(T).Name, rect).AddComponent<T>();

    public void Frames(int count = 1, float seconds = 1 / 60f)
    {
        for (var i = 0; i < count; i++)
        {
            screen.Canvas.Clear(new SKColor(0xFFF0E6D2));
            app.RunFrame(seconds);
        }
    }

    public void Resize(int width, int height)
    {
        screen.Resize(width, height);
        Frames();
    }

    public void Click(Component on)
    {
        Devices.Click(CenterOf(on));
        Frames();
    }

    public static Vector2 CenterOf(Component on) => on.Object.Rect().WorldCenter;

    public SKColor PixelAt(Vector2 place)
    {
        using var image = screen.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelColor((int)place.X, image.Height - 1 - (int)place.Y);
    }

    /// <summary>Keeps what is on the screen as a file to look at.</summary>
    public void Save(string name)
    {
        var folder = Path.Combine(Path.GetDirectoryName(Engine.Content.ContentFolder.Find())!, "artifacts", "interface");
        Directory.CreateDirectory(folder);
        using var image = screen.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }

    public void Dispose()
    {
        app.Dispose();
        screen.Dispose();
    }
}
