using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Interface;

/// <summary>The interface without a window: the game's own content, scripted devices and one canvas to put things on.</summary>
class Stage : TestStage
{
    public Stage(int width = 1920, int height = 1080) : base(width, height)
    {
        Background = new SKColor(0xFFB7C896);
        App.Services.Add(Content = new ContentLibrary(ContentFolder.Find(), typeof(GameText).Assembly, SpareBlocks.Assembly));
        Canvas = RectObjects.Create("Canvas");
        Canvas.AddComponent<UICanvas>();
        App.Scenes.Active.Add(Canvas);
    }

    public ContentLibrary Content { get; }
    public SceneObject Canvas { get; }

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
        var made = SceneObject.Instantiate(Asset<Template>(template), parent ?? Canvas);
        Assert.Empty(Content.Problems);
        return made;
    }

    public void Click(SceneObject target) => Click(target.Rect().ToScreen(target.Rect().Rect.Center));

    /// <summary>Keeps what is on the screen as a file to look at.</summary>
    public void Save(string name) => Screenshot($"{name}-{Screen.Size.Height}");
}

static class SceneObjectExtensions
{
    /// <summary>The object of this name, seen or not.</summary>
    public static SceneObject FindBelow(this SceneObject root, string name) =>
        Below(root).FirstOrDefault(x => x.Name == name) ?? throw new ArgumentException($"{root.Name} has no '{name}'.");

    static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(Below).Prepend(at);
}
