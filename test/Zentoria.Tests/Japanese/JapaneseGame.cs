using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Japanese;

/// <summary>An application with the game's content and scripted devices, on a screen nobody sees.</summary>
sealed class JapaneseGame : IDisposable
{
    readonly OffscreenWindow screen;

    public JapaneseGame()
    {
        App.PrepareForTest();
        screen = (OffscreenWindow)App.Services.Get<IScreen>();
        Content = new ContentLibrary(ContentFolder.Find(), typeof(Kana).Assembly, SpareBlocks.Assembly, typeof(App).Assembly);
        App.Services.Add(Content);
        Devices = new TestDevices(InputSystem.Instance);
        SceneObject.Instantiate(Content.Get<Template>("managers/input"));
        Canvas = RectObjects.Create("Canvas");
        Canvas.AddComponent<UICanvas>();
        App.Scenes.Active.Add(Canvas);
    }

    public App App { get; } = new();
    public ContentLibrary Content { get; }
    public TestDevices Devices { get; }
    public SceneObject Canvas { get; }

    public SceneObject Show(string template)
    {
        var made = SceneObject.Instantiate(Content.Get<Template>(template), Canvas);
        Frames(2);
        return made;
    }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            screen.Canvas.Clear(new SKColor(0xFF2F4B7C));
            App.RunFrame(1 / 60.0);
        }
    }

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds * 60));

    /// <summary>An object beneath another one by its name, or by its parent's and its own: <c>Info/Romaji</c>.</summary>
    public static SceneObject Find(SceneObject root, string path)
    {
        var names = path.Split('/');
        return Below(root).FirstOrDefault(x => x.Name == names[^1] && (names.Length == 1 || x.Parent?.Name == names[0]))
            ?? throw new InvalidOperationException($"{root.Name} has no {path}.");
    }

    static IEnumerable<SceneObject> Below(SceneObject root) => root.Children.SelectMany(Below).Prepend(root);

    public static Vector2 CenterOf(SceneObject one) => one.Rect().WorldCenter;

    public void Click(SceneObject one)
    {
        Devices.Click(CenterOf(one));
        Frames();
    }

    /// <summary>Presses the mouse there and holds it.</summary>
    public void Press(Vector2 place)
    {
        MoveTo(place);
        Devices.Press(Devices.Mouse.LeftButton);
        Frames();
    }

    public void MoveTo(Vector2 place)
    {
        Devices.MoveTo(place);
        Frames();
    }

    public void Release()
    {
        Devices.Release(Devices.Mouse.LeftButton);
        Frames();
    }

    /// <summary>Types key by key.</summary>
    public void Type(string text)
    {
        foreach (var letter in text)
        {
            Devices.Type(letter.ToString());
            Seconds(.1);
        }
    }

    /// <summary>Keeps what is on the screen as a file to look at.</summary>
    public void Save(string name)
    {
        var folder = Path.Combine(Path.GetDirectoryName(Content.Folder)!, "artifacts", "interface");
        Directory.CreateDirectory(folder);
        using var image = screen.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }

    public void Dispose() => App.Dispose();
}
