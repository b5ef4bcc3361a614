using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Interface;

/// <summary>The interface without a window: the game's own content, scripted devices and one canvas to put things on.</summary>
sealed class Stage : IDisposable
{
    const float frameSeconds = 1 / 60f;

    readonly OffscreenWindow screen;

    public Stage(int width = 1920, int height = 1080)
    {
        App.PrepareForTest();
        screen = new OffscreenWindow(width, height);
        App.Services.Add<IScreen>(screen);
        App.Services.Add(Content = new ContentLibrary(ContentFolder.Find(), typeof(GameText).Assembly, SpareBlocks.Assembly));
        Devices = new TestDevices(InputSystem.Instance);
        Canvas = RectObjects.Create("Canvas");
        Canvas.AddComponent<UICanvas>();
        App.Scenes.Active.Add(Canvas);
    }

    public App App { get; } = new();
    public ContentLibrary Content { get; }
    public TestDevices Devices { get; }
    public SceneObject Canvas { get; }
    public OffscreenWindow Screen => screen;

    /// <summary>A new object on the canvas; it wakes with the last of its components.</summary>
    public SceneObject Add(string name, string rect, params Component[] components)
    {
        var made = RectObjects.Create(name, rect);
        foreach (var component in components) made.AddComponent(component);
        made.SetParent(Canvas);
        return made;
    }

    public SceneObject Show(string template, SceneObject? parent = null)
    {
        var made = SceneObject.Instantiate(Content.Get<Template>(template), parent ?? Canvas);
        Assert.Empty(Content.Problems);
        return made;
    }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            screen.Canvas.Clear(new SKColor(0xFFB7C896));
            App.RunFrame(frameSeconds);
        }
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds / frameSeconds));

    public void Click(SceneObject target) => Click(target.Rect().ToScreen(target.Rect().Rect.Center));

    public void Click(Vector2 place)
    {
        Devices.Click(place);
        Frames();
    }

    /// <summary>Keeps what is on the screen as a file to look at.</summary>
    public void Save(string name)
    {
        var folder = Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "artifacts", "interface");
        Directory.CreateDirectory(folder);
        using var image = screen.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, $"{name}-{screen.Size.Height}.png"));
        data.SaveTo(file);
    }

    public void Dispose()
    {
        App.Dispose();
        screen.Dispose();
    }
}

static class SceneObjectExtensions
{
    /// <summary>The object of this name, seen or not.</summary>
    public static SceneObject FindBelow(this SceneObject root, string name) =>
        Below(root).FirstOrDefault(x => x.Name == name) ?? throw new ArgumentException($"{root.Name} has no '{name}'.");

    static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(Below).Prepend(at);
}
